/*
 * Moves x to the left step by step and trades entries whenever a cell has left. A roll goes
 * through Acc, Keep, Deacc and None: Keep lasts until StopOn has filled stopItemList, and
 * BeginDeacc then moves that list to the end of deaccInfoList, from which the last entries come
 * in. Ready is the slow drift outside a roll. Start comes first, then StopOn once, and Hurry at
 * any moment of the roll.
 */
#include "economy/chips/gacha/WaferRollStrip.h"

#include "engine/math/Math.h"
#include "engine/time/Random.h"

#include <algorithm>
#include <cmath>

namespace varno {

namespace {

// Until it slows down it goes by frames and not by the clock, so a slow phone skips no prize.
constexpr float stripStep = 0.033f;
constexpr float accTime = 1.5f;
constexpr float defaultSpeed = 250, maxSpeed = 3000;
constexpr float dampEpsilon = 1;
// Beyond so many draws that were repeated to avoid showing a prize twice, any will do.
constexpr int32_t loopMaxCount = 5;

bool Holds(const WaferGacyaItems& items, const Shared<WaferGacyaItemInfo>& item) {
    return std::ranges::find(items, item) != items.end();
}

} // namespace

const WaferRollStrip::GacyaContext WaferRollStrip::Slow{.dampCoe = 1, .deaccRollLoopCount = 40, .keepLoopTime = 2};
const WaferRollStrip::GacyaContext WaferRollStrip::Fast{
    .dampCoe = 0.5f, .deaccRollLoopCount = 15, .keepLoopTime = 0.1f};

WaferRollStrip::WaferRollStrip(Geometry geometry) : geometry(geometry) {
    if (geometry.windowWidth <= 0 || geometry.cellWidth < 1 || MoveOffset() < 1) return;
    // A window of 1000 and cells of 200 give 5 cells and the spare one.
    cellCount = static_cast<size_t>(ToInteger(std::ceil(geometry.windowWidth / geometry.cellWidth))) + 1;
}

// The entries on display and x are kept, so a roll carries on from where the strip stood.
void WaferRollStrip::Start(const WaferGacyaItems& pool) {
    stopItemList.clear();
    deaccInfoList.clear();
    curProcess = ERollProcess::None;
    if (pool.empty() || cellCount == 0) return;
    libItemList = pool;
    while (displayInfoList.size() < cellCount) AddNewDisplay();
    gacyaContext = Slow;
    curProcess = ERollProcess::Acc;
    curTime = travelled = 0;
}

void WaferRollStrip::StopOn(const Shared<WaferGacyaItemInfo>& won) {
    // Each call adds two good entries, and the prize then goes in as the second: a, b, c, d
    // becomes a, prize, b, c, d.
    AddNewHigh(won);
    AddNewHigh(won);
    stopItemList.insert(stopItemList.begin() + 1, won);
}

// The number of cells is fixed when Deacc begins, so a touch after that only shortens the glide
// through dampCoe.
void WaferRollStrip::Hurry() { gacyaContext = Fast; }

void WaferRollStrip::Drift() { curProcess = displayInfoList.empty() ? ERollProcess::None : ERollProcess::Ready; }

const Shared<WaferGacyaItemInfo>& WaferRollStrip::Draw(size_t amongFirst) const {
    return libItemList.at(static_cast<size_t>(Random::Shared().Int(0, static_cast<int32_t>(amongFirst))));
}

void WaferRollStrip::AddNewDisplay() {
    Shared<WaferGacyaItemInfo> drawn = Draw(libItemList.size());
    for (int32_t i = 0; i <= loopMaxCount && Holds(displayInfoList, drawn); ++i) drawn = Draw(libItemList.size());
    displayInfoList.push_back(drawn);
}

// Of the best qualities, as many of them as make more than one entry.
size_t WaferRollStrip::HighCount() const {
    // This relies on the best coming first: qualities 5, 4, 4, 3 give 3, and 5, 5, 4 give 2.
    size_t count = std::min<size_t>(2, libItemList.size());
    while (count < libItemList.size() && libItemList[count]->quality == libItemList[count - 1]->quality) ++count;
    return count;
}

void WaferRollStrip::AddNewHigh(const Shared<WaferGacyaItemInfo>& won) {
    for (int32_t added = 0, rejected = 0; added < 2;) {
        const Shared<WaferGacyaItemInfo>& drawn = Draw(HighCount());
        // Both entries share six rejections; after those even the prize may become its own
        // neighbour, as it must in a pool of one.
        if (rejected <= loopMaxCount && (drawn == won || Holds(stopItemList, drawn))) {
            ++rejected;
        } else {
            stopItemList.push_back(drawn);
            ++added;
        }
    }
}

bool WaferRollStrip::Step(float frameTime) {
    curTime += stripStep;
    switch (curProcess) {
    case ERollProcess::None:
        return false;
    case ERollProcess::Ready:
        x -= defaultSpeed * stripStep;
        break;
    case ERollProcess::Acc:
        Accelerate();
        break;
    case ERollProcess::Keep:
        x -= maxSpeed * stripStep;
        if (curTime > gacyaContext.keepLoopTime && !stopItemList.empty()) BeginDeacc();
        break;
    case ERollProcess::Deacc:
        Ease(frameTime);
        break;
    }
    return WrapAround();
}

void WaferRollStrip::Accelerate() {
    // At 1.5 seconds this is 375 + 2062.5 = 2437.5 units. It is the whole way since the start, so
    // x moves only by what was added since the last step.
    const float way = defaultSpeed * curTime + curTime * curTime * (maxSpeed - defaultSpeed) / accTime / 2;
    x -= way - std::exchange(travelled, way);
    if (curTime <= accTime) return;
    // The time beyond accTime already counts for Keep.
    curTime -= accTime;
    curProcess = ERollProcess::Keep;
}

void WaferRollStrip::BeginDeacc() {
    curProcess = ERollProcess::Deacc;
    // A window so wide that the prize would have to be in it already makes the way longer.
    const size_t cells = std::max(gacyaContext.deaccRollLoopCount, displayInfoList.size() + 2);
    // With 6 entries shown and 40 cells, 32 random ones come in first, then a neighbour, and the
    // prize is the fortieth. So 39.5 cells lead to about its middle, and half the window is taken
    // off to bring it to the centre.
    deltaDist = (static_cast<float>(cells) - 0.5f) * MoveOffset() + x - geometry.windowWidth / 2 - 2 * geometry.spacing;
    travelled = 0;
    curSpeed = maxSpeed;
    for (size_t i = displayInfoList.size() + 2; i < cells; ++i) deaccInfoList.push_back(Draw(libItemList.size()));
    deaccInfoList.insert(deaccInfoList.end(), stopItemList.begin(), stopItemList.end());
    stopItemList.clear();
}

void WaferRollStrip::Ease(float frameTime) {
    const float way = SmoothDamp(travelled, deltaDist, curSpeed, gacyaContext.dampCoe, frameTime, maxSpeed);
    x -= way - std::exchange(travelled, way);
    if (std::abs(deltaDist - way) < dampEpsilon) curProcess = ERollProcess::None;
}

bool WaferRollStrip::WrapAround() {
    const bool wraps = x < -MoveOffset();
    // A long step may pass several cells: at 100 a cell, -330 becomes -30 and three entries are
    // traded.
    for (; x < -MoveOffset(); x += MoveOffset()) {
        displayInfoList.erase(displayInfoList.begin());
        // A drift ignores what a broken-off roll has left in deaccInfoList; the next Start clears
        // it.
        if (curProcess == ERollProcess::Ready || deaccInfoList.empty()) {
            AddNewDisplay();
        } else {
            displayInfoList.push_back(deaccInfoList.front());
            deaccInfoList.pop_front();
        }
    }
    return wraps;
}

} // namespace varno
