#pragma once

// What the game's rays can hit. A mask has a bit for each layer of the scenes.

#include <array>
#include <cstdint>

namespace varno {

enum class ELayerMaskType {
    CameraObstruct,
    CameraHit,
    RemoteHit,
    EnemyHit,
    RemoteAccurateHit,
    ObjectHit,
    LockHit,
    TitanPick,
    Shootable,
    LockCheck,
    Count
};

class LayerMaskCache {
public:
    static constexpr uint32_t GetLayerMask(ELayerMaskType type) { return masks.at(static_cast<size_t>(type)); }

private:
    static constexpr std::array<uint32_t, static_cast<size_t>(ELayerMaskType::Count)> masks{
        0x10004301, 0x14204301, 0x18004301, 0x00200000, 0x10404301,
        0x10004301, 0x14806301, 0x20000000, 0x04200000, 0x14006301,
    };
};

} // namespace varno
