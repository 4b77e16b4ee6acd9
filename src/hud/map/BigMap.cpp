/*
 * Lets the player zoom, drag and mark the picture of the land, and keeps the line to safety up to
 * date while the map is open. Wheel and pinch both move the slider, whose change event applies the
 * zoom. Zooming and dragging end in ShowFrom, which keeps the window covered and remembers the
 * land fraction in its middle. A click is turned into a land fraction and sent as the host's mark,
 * unless the jump planner is enabled.
 */
#include "hud/map/BigMap.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/EHideFlagType.h"
#include "core/events/EventID.h"
#include "core/events/StatisticsEvents.h"
#include "engine/platform/Input.h"
#include "engine/ui/control/Slider.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "hud/HudEvents.h"
#include "hud/map/LineCircle.h"
#include "hud/map/MapGeometry.h"
#include "hud/map/marks/BattleAirDropSignalWidget.h"
#include "hud/map/marks/SignalMarkCollection.h"
#include "hud/map/parachute/AutoParachuteUI.h"
#include "protocol/ClientEnums.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/UIWindowManager.h"
#include "ui/touch/UIEventListener.h"

#include <array>

namespace varno {

DESCRIBE(BigMap, BattleMap) {}

namespace {

void TellBigMapOpened(bool isOpen) {
    EventManager::instance().BroadCast(EventID::Battle_Widget_HideFlag, EHideFlagType::BigMapOpened, isOpen);
}

// Without a host nothing is sent. The last argument is where the mini-map's alarm passes its
// angle; a mark made here has none.
void SendMapSignal(Vec2 posScale) {
    if (const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity()) {
        JovCommoncmd::SendMark(*host, ESignalBtnType::MapSignal, posScale, 0);
    }
}

} // namespace

bool BigMap::Init() {
    // Goes first, as the lines below use config and mapTrans, which this class does not set
    // itself.
    BattleMap::Init();
    scaleSlider = Widget<Slider>(EWidget::ScaleSlider);
    lineTrans = Widget<Rectangle>(EWidget::SafeLine);
    // In titan mode, or where a widget is absent, autoParachute stays null, and so its uses test
    // for that.
    if (!JovUtility::IsTitanMode() && OptionalWidget(EWidget::AirLine) && OptionalWidget(EWidget::AutoParachutePanel)) {
        const Ref<AirLineWidget> airLine = AddWidget<AirLineWidget>(EWidget::AirLine, config->scale2Canvas);
        autoParachute = AddWidget<AutoParachuteUI>(EWidget::AutoParachutePanel, *airLine,
                                                   *Widget(EWidget::AutoParachuteTexts), Object());
    }
    // Who comes back to a match may have jumped before.
    Widget(EWidget::MapGuide)->SetActive(JovUtility::IsVarnoMode() && Models().FightScenePM()->isHostPlayerSpawned);
    OnClick(EWidget::ReturnBtn, EventID::BattleMap_BigMap_Close);
    const Ref<UIDragEventListener> picture = UIDragEventListener::Get(&mapTrans->Object());
    picture->SetEvent(UIEventType::Drag, this, &BigMap::OnMapDrag);
    picture->SetEvent(UIEventType::PointerClick, this, &BigMap::OnMapClick);
    // curOffset begins at one half, so a picture 1000 units wide starts with its origin at -500,
    // the land's middle in the window's.
    ShowFrom(-config->initSize * curOffset);
    return true;
}

void BigMap::RegisterListener() {
    BattleMap::RegisterListener();
    Listen(scaleSlider->changed, &BigMap::OnScaleSliderValueChanged);
    Listen(EventID::BattleMap_BigMap_Open, &BigMap::OnBigMapOpened);
    Listen(EventID::BattleMap_BigMap_Close, &BigMap::OnBigMapClosed);
    // Or he would be reborn behind it.
    Listen(EventID::Actor_Dead, [this](int32_t uid) {
        if (uid == JovUtility::GetHostPlayerId() && IsActive()) OnBigMapClosed();
    });
    Listen(EventID::EVT_PARACHUTE, [this] { Widget(EWidget::MapGuide)->SetActive(true); });
    Listen(EventID::BattleMap_ClickableSignal_TryClick, &BigMap::OnSignalTryClick);
}

void BigMap::UpdateMap(Vec2 followed, float) {
    // Comes before the test for an open map, so that the jump plan goes on behind a closed one
    // until the landing.
    if (autoParachute && !autoParachute->HasLanded()) autoParachute->UpdateLogic();
    if (!IsActive()) return;
    Pinch();
    lineTrans->SetAnchoredPosition(followed * config->scale2Canvas);
    PointToSafety(*lineTrans, followed);
}

void BigMap::OnBigMapOpened() {
    SetActive(true);
    EventManager::instance().BroadCast(EventID::EVT_OPEN_BIG_MAP);
    TellBigMapOpened(true);
}

void BigMap::OnBigMapClosed() {
    SetActive(false);
    TellBigMapOpened(false);
}

// ---- Zooming and dragging

void BigMap::OnScaleSliderValueChanged(float value) {
    // Set before ShowFrom, which takes the picture's size from it.
    curScaleValue = value;
    for (const Ref<Rectangle>& layer : {mapTrans, dangerRootTrans, signalRootTrans}) {
        layer->Object().SetLocalScale(Vec3(value));
    }
    // Zooms about the middle of the window: at an offset of 0.5 a picture of 1000 units has its
    // origin at -500, and at a zoom of 2 it has it at -1000.
    ShowFrom(-config->initSize * value * curOffset);

    // What is drawn on the map keeps its size.
    markCollection->SetScale(1 / value);
    if (airDropMarkPool) airDropMarkPool->SetScale(1 / value);
    outerPoiCircle->SetWidthScale(1 / value);
    innerPoiCircle->SetWidthScale(1 / value);
    // The line's length is a distance on the land and grows with the picture; only its thickness
    // is held.
    lineTrans->Object().SetLocalScale({1, 1 / value, 1});
    if (autoParachute) Widget<AirLineWidget>(EWidget::AirLine)->SetScale(1 / value);
}

void BigMap::OnWheel(PointerEvent& event) {
    constexpr float zoomOfNotch = 1.2f;
    // A factor for each notch, not a step: two notches lead from 1 to 1.44, and two back lead to 1
    // again.
    scaleSlider->SetValue(scaleSlider->Value() * std::pow(zoomOfNotch, event.wheel.y));
}

void BigMap::Pinch() {
    // A zoom step needs a distance from this frame and from the last, so the first frame of a
    // pinch merely records one.
    const std::optional<float> before = std::exchange(fingerDist, DistanceOfTwoFingers());
    // Stays set when one of the two fingers lifts, and falls once no touch is left. OnMapClick
    // relies on this.
    wasPinched = fingerDist || (wasPinched && !Input::Touches().empty());
    if (!before || !fingerDist) return;
    // Fingers that part by 200 pixels on a screen 2000 wide move the slider by a tenth of its
    // range.
    const float partOfScreen = (*fingerDist - *before) / static_cast<float>(TheScreen().size.width);
    scaleSlider->SetValue(scaleSlider->Value() + (scaleSlider->Maximum() - scaleSlider->Minimum()) * partOfScreen);
}

// Has a value just when exactly two fingers are down inside the window. A third one there ends the
// pinch; fingers elsewhere on the screen do not count.
std::optional<float> BigMap::DistanceOfTwoFingers() const {
    std::array<Vec2, 2> fingers{};
    size_t count = 0;
    for (const Touch& touch : Input::Touches()) {
        if (touch.phase == Touch::Phase::Ended) continue;
        if (!maskTrans->ContainsScreenPoint(touch.position, UIWindowManager::instance().m_uiCamera)) continue;
        if (count == fingers.size()) return {};
        fingers[count++] = touch.position;
    }
    if (count < fingers.size()) return {};
    return glm::distance(fingers[0], fingers[1]);
}

void BigMap::OnMapDrag(UIEvent* event) {
    // With two fingers down the movement belongs to Pinch, and dragging as well would pull the
    // picture from under it.
    if (Input::Touches().size() != 1) return;
    // In the window's units, so that the place under the finger stays there at every zoom and on every screen.
    const PointerEvent& finger = *event->m_eventData;
    const std::optional<Vec2> from = maskTrans->ScreenToLocal(finger.position - finger.movement, finger.camera),
                              to = maskTrans->ScreenToLocal(finger.position, finger.camera);
    if (from && to) ShowFrom(mapTrans->AnchoredPosition() + *to - *from);
}

// Takes the wish for an origin and corrects it to one that leaves no gap in the window. The offset
// is then derived from the corrected origin, so that the next zoom starts from what is really
// shown: an origin of -300 at a size of 1000 is the fraction 0.3. An empty picture keeps the old
// offset, as there is nothing to divide by.
void BigMap::ShowFrom(Vec2 origin) {
    const Vec2 size = config->initSize * curScaleValue;
    origin = CoveringWindow(origin, size);
    MovePicture(origin);
    if (size.x > 0 && size.y > 0) curOffset = -origin / size;
}

// ---- The host's own mark

void BigMap::OnMapClick(UIEvent* event) {
    // The finger that rested while the other one pinched has marked nothing.
    if (wasPinched || !MayMark()) return;
    // The result is in the picture's own units, before zoom, so dividing by the unzoomed size
    // gives the land fraction: (250, 500) on a picture of 1000 is (0.25, 0.5).
    const std::optional<Vec2> local = mapTrans->ScreenToLocal(event->m_eventData->position, event->m_eventData->camera);
    if (!local) return;
    EventManager::instance().BroadCast(EventID::EVT_MARK_ON_MAP);
    SendMapSignal(*local / mapTrans->Size());
}

void BigMap::OnSignalTryClick() {
    // A click on the mark itself takes it off the map again.
    if (MayMark()) SendMapSignal(WithdrawnMark);
}

// Not a mere question: a refusal also shows the player the planner's message, so ask only when he
// is really trying to mark.
bool BigMap::MayMark() {
    if (!autoParachute || !autoParachute->IsEnabled()) return true;
    autoParachute->ShowCannotMarkSignal();
    return false;
}

} // namespace varno
