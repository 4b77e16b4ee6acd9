#include "battle/house/JovHouseManager.h"

#include "battle/house/JovHouseWrapper.h"
#include "core/settings/GameSettings.h"
#include "engine/picture/Camera.h"

namespace varno {

DESCRIBE(JovHouseManager, Component) {}

void JovHouseManager::AddHouse(JovHouseWrapper& house) { mHouseWrappers.emplace_back(&house); }

void JovHouseManager::QualitySetting() {
    struct Level {
        float nearLimit, farLimit;
        size_t housesAtOnce;
    };
    static constexpr Level levels[] = {{40000, 250000, 50}, {32000, 200000, 40}, {24000, 150000, 30}};
    const auto quality = static_cast<size_t>(GameSettings::instance().Quality());
    if (quality >= std::size(levels)) return;
    nearLimit = levels[quality].nearLimit;
    farLimit = levels[quality].farLimit;
    miIteratorNum = levels[quality].housesAtOnce;
}

void JovHouseManager::BeginCull() {
    EndCull();
    QualitySetting();
    CallEvery(0.1f, 0.1f, [this] { CullHouse(); });
}

void JovHouseManager::CullHouse() {
    const Ref<Camera> camera = Camera::Main();
    if (!camera || mHouseWrappers.empty()) return;
    for (size_t i = 0; i < miIteratorNum; ++i) {
        if (const auto& house = mHouseWrappers[miHouseIndex]) HandleCullHouse(*house, camera->Object().Position());
        miHouseIndex = (miHouseIndex + 1) % mHouseWrappers.size();
    }
}

void JovHouseManager::HandleCullHouse(JovHouseWrapper& house, Vec3 eye) const {
    constexpr float mfTorlence = 10, highInTheSky = 150;
    const Vec3 way = house.Object().Position() - eye;
    const float squared = way.x * way.x + way.z * way.z;
    // Whoever looks down from the sky is choosing a village to land in.
    const bool isSeenFromAbove = way.y < -highInTheSky;
    if (squared < nearLimit - mfTorlence) {
        house.SetLod(JovHouseWrapper::E_LOD1);
    } else if (squared >= farLimit - mfTorlence && !isSeenFromAbove) {
        house.SetLod(JovHouseWrapper::E_LOD_COUNT);
    } else if (squared > nearLimit + mfTorlence || house.Lod() == JovHouseWrapper::E_LOD_COUNT) {
        house.SetLod(JovHouseWrapper::E_LOD2);
    }
}

} // namespace varno
