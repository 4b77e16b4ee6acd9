/*
 * Draws one stronghold's letter, owner colour and capture ring. Two events feed it: a new owner
 * goes into a one-place cache, and new progress starts the ring moving from where it stands.
 * UpdateFloat advances the ring and, once it rests, lets the cached owner through to the colours,
 * the stronghold's light and OnStateChanged.
 */
#include "hud/strongholds/BattleStrongholdCell.h"

#include "battle/stronghold/JovStrongholdManager.h"
#include "core/events/EventManager.h"
#include "engine/ui/Text.h"

namespace varno {

DESCRIBE(BattleStrongholdCell, UIComponent) {}

namespace {

constexpr Color OfBytes(float red, float green, float blue) { return {red / 255, green / 255, blue / 255, 1}; }

constexpr Color defaultColor = OfBytes(188, 188, 188), hostColor = OfBytes(43, 113, 251),
                enemyColor = OfBytes(250, 0, 0);
constexpr Color hostFillColor = OfBytes(89, 161, 228), enemyFillColor = OfBytes(228, 89, 89);

} // namespace

bool BattleStrongholdCell::Init() {
    fillImage = Widget<Image>(EWidget::FillImage);
    topImage = Widget<Image>(EWidget::TopImage);
    topImage->SetColor(defaultColor);
    fillImage->SetFillAmount(0);
    return true;
}

void BattleStrongholdCell::RegisterListener() {
    Listen(EventID::StrongholdOccupationState_Changed, [this](int32_t uid, int32_t teamIndex) {
        if (uid == id) CacheState(teamIndex);
    });
    Listen(EventID::StrongholdState_Changed, [this](int32_t uid, int32_t teamIndex, float progress) {
        if (uid == id) SetFill(teamIndex, progress);
    });
}

// The letter wraps after Z, so index 26 is A again. For an unknown uid the letter is still set,
// but colour and ring stay as they were.
void BattleStrongholdCell::Set(int32_t uid, int32_t index) {
    id = uid;
    Widget<Text>(EWidget::LabelText)->SetString(std::string(1, static_cast<char>('A' + index % 26)));
    context = JovStrongholdManager::instance().TryGetValue(uid);
    if (!context) return;
    CacheState(context->state());
    SetFill(context->TeamIndex(), context->Progress());
}

void BattleStrongholdCell::SetFill(int32_t teamIndex, float progress) {
    // A negative team leaves the fill colour alone, so a ring that empties keeps its last one.
    if (teamIndex >= 0)
        fillImage->SetColor(AdaptCampType(teamIndex) == ECampType::Host ? hostFillColor : enemyFillColor);
    // The ring will not come to rest at its lowest, where the old owner lost it.
    const bool turnsRound = progress > fillLerp.TargetValue() && fillLerp.CurValue() > fillLerp.TargetValue();
    // For example, the ring is at 0.2 on its way down to 0.1 when 0.3 arrives: it would turn
    // upwards without resting, so the waiting owner is shown now.
    if (turnsRound) ApplyCache();
    // Starting from the visible amount avoids a jump when the last move is unfinished. NaN or
    // infinite progress counts as 0.
    fillLerp.Start(EStaticLerpMode::Linear, fillImage->FillAmount(), std::isfinite(progress) ? progress : 0, 1);
}

void BattleStrongholdCell::UpdateFloat(float deltaTime) {
    if (!fillLerp.IsStart()) return ApplyCache();
    fillLerp.Update(deltaTime);
    fillImage->SetFillAmount(fillLerp.CurValue());
}

void BattleStrongholdCell::CacheState(int32_t teamIndex) {
    // If an owner still waits when the next arrives, he is painted at once, but OnStateChanged is
    // not raised for him.
    if (cachedState) SetColorByTeamIndex(*cachedState);
    cachedState = teamIndex;
}

void BattleStrongholdCell::ApplyCache() {
    // Emptied before the delegate runs, so a cached owner is announced once, though UpdateFloat
    // calls this on each update at rest.
    const std::optional<int32_t> owner = std::exchange(cachedState, std::nullopt);
    if (!owner) return;
    SetColorByTeamIndex(*owner);
    OnStateChanged(AdaptCampType(*owner));
}

void BattleStrongholdCell::SetColorByTeamIndex(int32_t teamIndex) {
    const ECampType camp = AdaptCampType(teamIndex);
    topImage->SetColor(camp == ECampType::Host ? hostColor : camp == ECampType::Enemy ? enemyColor : defaultColor);
    if (context) context->SetLightColor(camp);
}

} // namespace varno
