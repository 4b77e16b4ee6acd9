/*
 * Draws the map sheet with the zones and marks on it. Init finds the configuration for the current
 * map and derives from it the scale that turns distances in the world into distances on the sheet.
 * Zone events hand over shared circles, which are drawn as rings, and UpdateLogic keeps the map on
 * the camera's target and refreshes the outer ring while it shrinks. Picture, zones and marks are
 * separate layers that have to move together.
 */
#include "hud/map/BattleMap.h"

#include "battle/BattleEvents.h"
#include "battle/zone/AreaCircle.h"
#include "core/events/EventID.h"
#include "data/Row.h"
#include "data/StaticDataManager.h"
#include "data/resource/ResourceManager.h"
#include "engine/picture/GraphicsMemory.h"
#include "engine/ui/Image.h"
#include "game/utility/FightMode.h"
#include "hud/map/LineCircle.h"
#include "hud/map/MapGeometry.h"
#include "hud/map/MapScale.h"
#include "hud/map/marks/BattleAirDropSignalWidget.h"
#include "hud/map/marks/SignalMarkCollection.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/camera/CameraSystem.h"

#include "battle_generated.h"

namespace varno {

DESCRIBE(BattleMap, UIComponent) {}

BattleMapConfig& BattleMap::GetConfig() {
    constexpr int32_t testMap = 100000;
    const int32_t mapId = JovUtility::IsLocalTestSCene() ? testMap : Models().FightScenePM()->mapUrl;
    if (const Row<fbs::MapInfo> row = StaticDataManager::instance().TryGetMapInfo(mapId)) {
        const std::string_view path = TextOf(MapType() == EMapType::MiniMap ? row->MiniMap() : row->BigMap());
        const Shared<const GameObject> prefab = ResourceManager::instance().GetPrefab(path);
        // The prefab only serves as a source; its configuration is copied to this object. A
        // missing row, prefab or component leads to the empty sheet below.
        if (const Ref<BattleMapConfig> found = prefab ? prefab->Get<BattleMapConfig>() : nullptr) {
            return found->CopyTo(Object());
        }
    }
    // Zones and marks are of use on an empty sheet too.
    BattleMapConfig& empty = Object().Add<BattleMapConfig>();
    empty.mapType = MapType();
    // Makes Init take the sheet's size from the mask, as there is no picture to give one.
    empty.fetchParent = true;
    return empty;
}

bool BattleMap::Init() {
    config = &GetConfig();
    mapTrans = Widget<Rectangle>(EWidget::MapBg);
    maskTrans = Widget<Rectangle>(EWidget::Mask);
    // Has to come before the scale, which is worked out from initSize.
    if (config->fetchParent) config->initSize = maskTrans->Size();
    config->halfMaskSize = maskTrans->Size() / 2.f;
    // Sheet units for one unit of the world. If the sheet were 2000 wide and the land 4000, this
    // would be 0.5, and a radius of 300 would be drawn as 150. The width alone decides it, for
    // both axes.
    config->scale2Canvas = config->initSize.x / GlobalDefine::SceneLandSize.x;
    mapTrans->SetSize(config->initSize);
    Widget<Image>(EWidget::MapBg)->SetSprite(config->mapSprite);
    // The big one opens in the midst of a fight.
    if (config->mapSprite) GraphicsMemory::Expect(config->mapSprite->texture);

    dangerRootTrans = Widget<Rectangle>(EWidget::DangerRoot);
    outerPoiCircle = AddWidget<LineCircle>(EWidget::OuterPoi);
    innerPoiCircle = AddWidget<LineCircle>(EWidget::InnerPoi);
    bombTrans = Widget<Rectangle>(EWidget::BombCircle);
    signalRootTrans = Widget<Rectangle>(EWidget::SignalRoot);
    // The marks and scales are handed the configuration, so they are added after its sizes and
    // scale are filled in.
    markCollection = AddWidget<SignalMarkCollection>(EWidget::SignalRoot, MarkSheet{.mapConfig = config});
    // Not every map template has the air drop mark or the scales, so each is looked for first.
    if (OptionalWidget(EWidget::AirDropMark)) {
        airDropMarkPool = AddWidget<BattleAirDropSignalWidget>(EWidget::AirDropMark, config);
    }
    if (OptionalWidget(EWidget::HorzScale)) AddWidget<MapScale>(EWidget::HorzScale, EAxis::Horizontal, *config);
    if (OptionalWidget(EWidget::VertScale)) AddWidget<MapScale>(EWidget::VertScale, EAxis::Vertical, *config);
    return true;
}

void BattleMap::RegisterListener() {
    Listen(EventID::AreaCircle_Poison_Update, &BattleMap::OnAreaCirclePoisonUpdate);
    Listen(EventID::AreaCircle_Poison_StartFlagUpdate, &BattleMap::OnAreaCirclePoisonStartFlagUpdate);
    Listen(EventID::AreaCircle_Poison_Init, &BattleMap::OnAreaCirclePoisonInit);
    Listen(EventID::AreaCircle_Bomb_Update, &BattleMap::OnAreaCircleBombUpdate);
}

// Asks for the zones' present state, so that the map need not wait for their next change.
void BattleMap::OnEndOfInit() { EventManager::instance().BroadCast(EventID::AreaCircle_RequestUpdate); }

void BattleMap::UpdateLogic(float deltaTime) {
    const Ref<GameObject> followed = CameraSystem::instance().AttachedTarget();
    if (!followed) return;
    UpdateMap(GroundOf(followed->Position()), deltaTime);
    updateTime -= deltaTime;
    // The picture follows the target at every call, but the ring is refreshed only at intervals.
    // While the map is hidden the time runs on below zero, so the ring is refreshed at the first
    // call after it is shown.
    if (updateTime >= 0 || !IsActive()) return;
    updateTime = updateInterval;
    // The ring holds only the radius and position it was last given, so a shrinking circle must be
    // read again.
    if (isStartShrink) SyncFromCircle(*outerPoiCircle, poisonCircle);
}

// ---- The picture

Vec2 BattleMap::CoveringWindow(Vec2 origin, Vec2 pictureSize) const {
    // Keeps the picture's edges outside the mask, with origin as its lower corner seen from the
    // mask's centre. For half a mask of 100 and a picture of 1000, origin stays between -900 and
    // -100. For a picture smaller than the mask the outer min wins, and it is laid against the
    // lower corner.
    return glm::min(glm::max(origin, config->halfMaskSize - pictureSize), -config->halfMaskSize);
}

void BattleMap::MovePicture(Vec2 origin) {
    // Zones and marks are placed relative to their own roots, so a layer left behind would show
    // them at the wrong spot on the picture.
    for (const Ref<Rectangle>& layer : {mapTrans, dangerRootTrans, signalRootTrans}) layer->SetAnchoredPosition(origin);
}

// ---- The zones

void BattleMap::OnAreaCirclePoisonUpdate(Shared<AreaCircle> poison, Shared<AreaCircle> safe, Shared<AreaCircle> pre) {
    poisonCircle = std::move(poison);
    safeCircle = std::move(safe);
    preCircle = std::move(pre);
    SyncFromCircle(*outerPoiCircle, poisonCircle);
    SyncFromCircle(*innerPoiCircle, safeCircle);
}

// Clears the poison and safe circles, which hides both rings, but hands preCircle back so that it
// is kept.
void BattleMap::OnAreaCirclePoisonInit() { OnAreaCirclePoisonUpdate({}, {}, preCircle); }

void BattleMap::SyncFromCircle(LineCircle& ring, const Shared<AreaCircle>& circle) const {
    // An empty circle means that there is no such zone now, and its ring is hidden.
    ring.SetActive(static_cast<bool>(circle));
    if (!circle) return;
    ring.SetRadius(circle->radius * config->scale2Canvas);
    ring.Object().SetLocalPosition({circle->position * config->scale2Canvas, 0});
}

void BattleMap::OnAreaCircleBombUpdate(Shared<AreaCircle> bomb) {
    bombTrans->Object().SetActive(static_cast<bool>(bomb));
    if (!bomb) return;
    // The size is a diameter: a radius of 50 at a scale of 0.5 gives a width of 50.
    bombTrans->SetSize(Vec2(2 * bomb->radius * config->scale2Canvas));
    bombTrans->SetAnchoredPosition(bomb->position * config->scale2Canvas);
}

void BattleMap::PointToSafety(Rectangle& line, Vec2 followed) const {
    // Needs both circles, so there is no line before a safe zone is known. The distance is
    // compared in world units, and standing exactly on the edge counts as inside.
    const bool isOutside =
        safeCircle && poisonCircle && glm::distance(followed, safeCircle->position) > safeCircle->radius;
    line.Object().SetActive(isOutside);
    // The line spans from the followed target to the centre of the safe circle, not to its edge.
    if (isOutside) StretchLine(line, (safeCircle->position - followed) * config->scale2Canvas);
}

} // namespace varno
