/*
 * Plans the host's jump and carries it out. The start of the flight fixes the route and the
 * proposed spot, and a button picks that spot or his own mark through Toggle and Choose. While
 * something is chosen, UpdateLogic follows the plane until the jump is due and then the parachute
 * until it is over the target. The parachute events switch between these two phases, and the
 * InputHandler hears of each step through setAutoParaState. Landing ends the plan and hides
 * everything.
 */
#include "hud/map/parachute/AutoParachuteUI.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "core/events/EventID.h"
#include "core/events/StatisticsEvents.h"
#include "core/objects/DelayHide.h"
#include "data/StaticDataManager.h"
#include "engine/ui/Image.h"
#include "game/commands/JovCommoncmd.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "game/world/JovAirPlane.h"
#include "game/world/JovGameplayFramework.h"
#include "hud/HudEvents.h"
#include "hud/map/MapGeometry.h"
#include "hud/map/marks/Sighting.h"
#include "protocol/models/VarnoScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/text/LocalizationText.h"
#include "ui/touch/UIEvent.h"
#include "view/input/InputHandler.h"

#include "battle_generated.h"

namespace varno {

DESCRIBE(AutoParachuteUI, UIComponent) {}

namespace {

enum PlannerText : int32_t {
    MarkIsSet = 16093,
    MarkIsMissing = 16094,
    FlyThere = 16096,
    CancelChoice = 16097,
    StopPlanner = 16099,
    OpenPlanner = 16101,
    CannotMark = 18084,
    MarkFirst = 18086,
    CannotSteer = 18087
};

// The sum of their ids is the same on every device of a team, and so is the spot.
std::optional<Vec2> GenerateRecommandPos(const FlightRoute& route) {
    // Without this model no spot is proposed, and Init's panel later shows no recommended item.
    if (!Models().FightPlayerPM()) return {};
    std::vector<Vec2> spots;
    for (const auto& row : StaticDataManager::instance().RecommendSpotList()) spots.emplace_back(row->X(), row->Y());
    const int32_t host = JovUtility::GetHostPlayerId();
    int64_t sum = host;
    // The host is counted once, whether or not the list holds him: host 7 with the list 7, 9, 12
    // gives 28, and so does host 9 with 7, 12.
    for (const int32_t member : JovUtility::GetTeamMemberIdList(host)) sum += member == host ? 0 : member;
    return route.Recommend(spots, static_cast<uint64_t>(sum));
}

void setAutoParaState(EAutoParaState state) {
    EventManager::instance().BroadCast(EventID::AutoParachute_State_Changed, state);
}

void broadcastUIEvent(Event<UIEvent*> id) {
    // Held only until the broadcast returns, so a listener must not keep the pointer.
    const Lent<UIEvent> event(SmartReferencePool::Fetch<UIEvent>());
    EventManager::instance().BroadCast(id, event.get());
}

std::optional<Vec2> GroundOfHost() {
    const Ref<JovAbstractPlayer> host = Sighting::Embodied(JovUtility::GetHostPlayerId());
    if (!host) return {};
    return GroundOf(host->cachedTrans()->Position());
}

// May be null, so it is tested before each use.
const Ref<JovAirPlane>& ThePlane() { return JovGameplayFramework::instance().m_airplane; }

} // namespace

void AutoParachuteUI::Initialize(const Ref<UIWindow>& window, AirLineWidget& line, GameObject& texts,
                                 GameObject& bigMap) {
    // These must be set before the base is initialized, because Init already uses the texts.
    airLine = &line;
    objParachuteTexts = &texts;
    objBigMap = &bigMap;
    UIComponent::Initialize(window);
}

bool AutoParachuteUI::Init() {
    setAutoParaState(EAutoParaState::e_None);
    OnClick(Object().Child("Item_recommend/Btn"), &AutoParachuteUI::OnBtn_EnablePara_Recommend);
    OnClick(Object().Child("Item_self/Btn"), &AutoParachuteUI::OnBtn_EnablePara_Self);
    OnClick(objParachuteTexts->Child("OpenAutoParaBtn"), &AutoParachuteUI::OnBtn_OpenParachuteBig);
    // The texts are not part of this object, so they are hidden and shown separately from it.
    objParachuteTexts->SetActive(false);
    SetActive(false);
    return true;
}

void AutoParachuteUI::RegisterListener() {
    Listen(EventID::AutoParachute_Show_Warn, [this] { ShowMessage(CannotSteer); });
    Listen(EventID::EVT_PARACHUTE, &AutoParachuteUI::OnParachuteBegin);
    Listen(EventID::EVT_PARACHUTE_LANDED, &AutoParachuteUI::OnParachuteEnd);
    Listen(EventID::EVT_AIRPLANE_BEGINFLY, &AutoParachuteUI::OnAirplaneBeginFly);
    Listen(EventID::BattleMap_ClickableSignal_Draw, &AutoParachuteUI::OnSignalDraw);
}

void AutoParachuteUI::UpdateLogic() {
    // The texts are refreshed even when nothing is chosen, since they also offer the choice.
    if (IsEnabled()) inParachute ? UpdateInParachute() : UpdateInAirplane();
    if (objParachuteTexts->Active()) UpdateText();
}

// ---- Choosing

void AutoParachuteUI::OnAirplaneBeginFly(Vec3 start, Vec3 end, Vec3 forceJump) {
    // The recommendation is worked out from the route, so the route has to be set first.
    route = {GroundOf(start), GroundOf(end), GroundOf(forceJump)};
    world_RecommandPos = GenerateRecommandPos(route);
    airLine->ShowRoute(route, world_RecommandPos);
    Object().Child("Item_recommend")->SetActive(world_RecommandPos.has_value());
    SetActive(true);
    objParachuteTexts->SetActive(true);
}

// Keeps the host's own mark as a possible target. The event for a set location goes out even
// during a plan, but the stored mark is frozen then, so moving it does not redirect a jump that is
// under way.
void AutoParachuteUI::OnSignalDraw(int32_t playerId, Vec2 posScale) {
    if (playerId != JovUtility::GetHostPlayerId()) return;
    if (!IsWithdrawn(posScale)) EventManager::instance().BroadCast(EventID::EVT_PARACHUTE_LOCATION_SET);
    if (IsEnabled()) return;
    if (IsWithdrawn(posScale)) return world_PlayerChoosePos.reset();

    // The event carries a fraction of the land: 0.25 is a quarter of SceneLandSize, in metres.
    world_PlayerChoosePos = posScale * GlobalDefine::SceneLandSize;
    if (const auto color = JovUtility::GetColorOfPlace(JovUtility::GetPlaceInTeam(playerId)))
        Widget<Image>(Object().Child("Item_self/Icon"))->SetColor(*color);
}

void AutoParachuteUI::OnBtn_EnablePara_Recommend() {
    // A target can be chosen only before the jump; in the air the plan can just be stopped.
    if (inParachute || !world_RecommandPos) return;
    Toggle(E_AUTO_TYPE::E_RECOMMEND, *world_RecommandPos, EventID::EVT_AUTO_NAVI_RECOMMEND_SPOT,
           EventID::EVT_CANCEL_NAVI_RECOMMEND_SPOT);
}

void AutoParachuteUI::OnBtn_EnablePara_Self() {
    if (inParachute) return;
    if (!world_PlayerChoosePos) return ShowMessage(MarkFirst);
    Toggle(E_AUTO_TYPE::E_CUSTOM, *world_PlayerChoosePos, EventID::EVT_AUTO_NAVI_CUSTOM_SPOT,
           EventID::EVT_CANCEL_NAVI_CUSTOM_SPOT);
}

// One button with two meanings: it stops a plan that runs, and otherwise opens the big map to make
// one. Under the parachute without a plan it does nothing.
void AutoParachuteUI::OnBtn_OpenParachuteBig() {
    if (IsEnabled()) {
        EventManager::instance().BroadCast(EventID::EVT_CANCEL_AUTO_NAVI_AFTER_PARACHUTING);
        Choose(E_AUTO_TYPE::E_NONE);
    } else if (!inParachute) {
        broadcastUIEvent(EventID::BattleMap_BigMap_Open);
    }
}

void AutoParachuteUI::Toggle(E_AUTO_TYPE type, Vec2 target, Event<> chosen, Event<> cancelled) {
    // Has to be read before Choose overwrites eAutoType. Pressing the chosen button again cancels;
    // pressing the other one moves the plan over and reports only the new choice.
    const bool wasChosen = eAutoType == type;
    world_TargetPos = target;
    Choose(wasChosen ? E_AUTO_TYPE::E_NONE : type);
    EventManager::instance().BroadCast(wasChosen ? cancelled : chosen);
}

// The one place that changes eAutoType, so that listeners hear of each change. Choosing E_NONE
// also stops the steering and clears the drawn plan and the message, which is why landing and both
// ways to cancel go through here.
void AutoParachuteUI::Choose(E_AUTO_TYPE type) {
    eAutoType = type;
    EventManager::instance().BroadCast(EventID::AutoParachute_Enable_Changed, IsEnabled());
    if (IsEnabled()) return;
    setAutoParaState(EAutoParaState::e_None);
    airLine->HidePlan();
    objParachuteTexts->Child("Text_up")->SetActive(false);
}

// ---- The jump

void AutoParachuteUI::UpdateInAirplane() {
    if (!ThePlane()) return;
    // Compared with the jump distance along the route. For a target 1200 m along, the marker stays
    // at 1200 and the jump is asked for once more than 1200 m are flown. A target behind the start
    // gives a distance below the flown one, so it is due at once.
    const float flown = glm::distance(GroundOf(ThePlane()->Object().Position()), route.start);
    const float jump = route.JumpDistance(world_TargetPos, flown);
    airLine->ShowJump(route.At(jump));
    airLine->ShowGlide(route.At(jump), world_TargetPos);
    if (flown > jump) DoAutoParachute();
}

// Once a second, until he is out.
void AutoParachuteUI::DoAutoParachute() {
    constexpr int32_t betweenRequests = 1000, method = 1;
    // While the scene does not allow jumping, nothing is sent and the next update tries again.
    if (!Models().VarnoScenePM() || !Models().VarnoScenePM()->allowParachute) return;
    // The second ground coordinate becomes z, as height is y in the world.
    ThePlane()->EnableAutoParachute(true, {world_TargetPos.x, 0, world_TargetPos.y});
    if (m_parachuteSendTimer.ElapsedTime() >= betweenRequests) {
        // Reset before the host is looked up, so a missing host also waits for the next second.
        m_parachuteSendTimer.Reset();
        if (const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity())
            JovCommoncmd::SendParachute(*host, method, false);
    }
    m_parachuteSendTimer.Start();
    broadcastUIEvent(EventID::BattleMap_BigMap_Close);
}

void AutoParachuteUI::OnParachuteBegin() {
    inParachute = true;
    // If the host has no body at this moment, the earlier value is kept.
    world_JumpPos = GroundOfHost().value_or(world_JumpPos);
    airLine->HideRoute();
    // The panel goes, but the texts stay, so the plan can still be stopped in the air.
    SetActive(false);
    if (IsEnabled()) setAutoParaState(EAutoParaState::e_Move_XZ);
}

void AutoParachuteUI::UpdateInParachute() {
    constexpr float s_parachute_begin_drop = 70; // the dive carries him so much farther
    const std::optional<Vec2> host = GroundOfHost();
    if (!host || autoPara_TargetPos_Arrive) return;
    airLine->ShowGlide(*host, world_TargetPos);
    // Both distances are measured from the jump, so gliding past the target also counts as
    // arrival. With a target 900 m away, the sideways flight ends after more than 830 m.
    if (glm::distance(world_JumpPos, *host) + s_parachute_begin_drop <= glm::distance(world_JumpPos, world_TargetPos))
        return;
    // Makes the change to e_Move_Y happen once, as later updates return early.
    autoPara_TargetPos_Arrive = true;
    airLine->HidePlan();
    setAutoParaState(EAutoParaState::e_Move_Y);
}

void AutoParachuteUI::OnParachuteEnd() {
    inParachute = false;
    autoPara_Land = true;
    // Tells the listeners that the plan is over and stops the steering, even if nothing was
    // chosen.
    Choose(E_AUTO_TYPE::E_NONE);
    SetActive(false);
    airLine->SetActive(false);
    objParachuteTexts->SetActive(false);
    if (ThePlane()) ThePlane()->EnableAutoParachute(false, {});
    if (const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity()) JovCommoncmdExtend::SendRush(*host, false);
}

// ---- What it says

void AutoParachuteUI::UpdateText() {
    ShowText(Object().Child("Item_self/Tip"), world_PlayerChoosePos ? MarkIsSet : MarkIsMissing);
    ShowChoice("Item_self/Btn", E_AUTO_TYPE::E_CUSTOM, world_PlayerChoosePos.has_value());
    ShowChoice("Item_recommend/Btn", E_AUTO_TYPE::E_RECOMMEND, true);

    const Ref<GameObject> bigBtn = objParachuteTexts->Child("OpenAutoParaBtn");
    // Hidden while the big map is open, and under the parachute without a plan, when pressing it
    // would do nothing.
    bigBtn->SetActive(!objBigMap->Active() && (IsEnabled() || !inParachute));
    ShowText(bigBtn->Child("Label"), IsEnabled() ? StopPlanner : OpenPlanner);
    bigBtn->Child("Text2")->SetActive(IsEnabled());
    objParachuteTexts->Child("Text_down")->SetActive(IsEnabled() && objBigMap->Active());
}

void AutoParachuteUI::ShowChoice(std::string_view button, E_AUTO_TYPE type, bool isPossible) {
    constexpr Color open{0.24f, 0.49f, 1}, grey{0.27f, 0.33f, 0.48f}, chosen{0.94f, 0.38f, 0.42f};
    const Ref<GameObject> object = Object().Child(button);
    // Being chosen wins over being possible, so the button that cancels is never grey.
    Widget<Image>(object)->SetColor(eAutoType == type ? chosen : isPossible ? open : grey);
    ShowText(object->Child("Label"), eAutoType == type ? CancelChoice : FlyThere);
}

void AutoParachuteUI::ShowText(const Ref<GameObject>& text, int32_t id) {
    const Ref<LocalizationText> words = Widget<LocalizationText>(text);
    // UpdateText comes here at each update, so the id is set only when it differs.
    if (words->Id() != id) words->SetId(id);
}

void AutoParachuteUI::ShowCannotMarkSignal() { ShowMessage(CannotMark); }

void AutoParachuteUI::ShowMessage(int32_t id) {
    constexpr float seconds = 2;
    // All messages share this object, so a new one replaces the words of the last.
    const Ref<GameObject> message = objParachuteTexts->Child("Text_up");
    ShowText(message->Child("Label"), id);
    message->GetOrAdd<DelayHide>()->Enable(seconds);
}

} // namespace varno
