#pragma once

// The row of prizes that runs past during a roll, without anything that is drawn. It speeds up, spins until it is told
// what was won, and glides to a stop with that in the middle of its window, between the best of the pool.
//
// It has only as many entries as fill the window, and one more: whenever one has left, the next comes in and the row
// jumps back by a cell.

#include "economy/chips/gacha/WaferGacyaContext.h"

#include <deque>

namespace varno {

class WaferRollStrip {
public:
    enum class ERollProcess { None, Ready, Acc, Keep, Deacc };
    struct Geometry {
        float windowWidth = 0;
        float cellWidth = 0;
        float spacing = 0;
    };

    WaferRollStrip() = default;
    explicit WaferRollStrip(Geometry geometry);

    // The pool has its best first. Without any entry, or without a size, the strip stands still.
    void Start(const WaferGacyaItems& pool);
    void StopOn(const Shared<WaferGacyaItemInfo>& won);
    // For the rest of this roll.
    void Hurry();
    // It moves on slowly, on the way to nothing.
    void Drift();

    // Once a frame. True when the entries are others afterwards.
    bool Step(float frameTime);

    ERollProcess Process() const { return curProcess; }
    bool IsRolling() const { return curProcess != ERollProcess::None && curProcess != ERollProcess::Ready; }
    // From left to right, and where the first of them begins in the window.
    const WaferGacyaItems& Entries() const { return displayInfoList; }
    float X() const { return x; }

private:
    struct GacyaContext {
        float dampCoe = 0;
        size_t deaccRollLoopCount = 0; // cells that pass while it slows down
        float keepLoopTime = 0;        // at full speed, at least
    };
    static const GacyaContext Slow, Fast;

    float MoveOffset() const { return geometry.cellWidth + geometry.spacing; }
    const Shared<WaferGacyaItemInfo>& Draw(size_t amongFirst) const;
    void AddNewDisplay();
    size_t HighCount() const;
    void AddNewHigh(const Shared<WaferGacyaItemInfo>& won);

    void Accelerate();
    void BeginDeacc();
    void Ease(float frameTime);
    bool WrapAround();

    Geometry geometry;
    size_t cellCount = 0;
    WaferGacyaItems libItemList;
    WaferGacyaItems displayInfoList;
    // The prize and its neighbours, until it slows down; from then on all that is still to come in.
    WaferGacyaItems stopItemList;
    std::deque<Shared<WaferGacyaItemInfo>> deaccInfoList;

    GacyaContext gacyaContext;
    ERollProcess curProcess = ERollProcess::None;
    float curTime = 0;
    float x = 0;
    // To the left, since this phase began: how far it has come, how far it has to, and how fast it is.
    float travelled = 0;
    float deltaDist = 0;
    float curSpeed = 0;
};

} // namespace varno
