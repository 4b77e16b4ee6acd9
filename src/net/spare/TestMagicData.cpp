#include "net/spare/TestMagicData.h"

#include "engine/base/Log.h"
#include "engine/object/GameObject.h"
#include "engine/time/Random.h"
#include "protocol/JovCrypt.h"

#include <algorithm>

namespace varno {

DESCRIBE(TestMagicData, Component) {}

void TestMagicData::OnFirstFrame() {
    constexpr int32_t rounds = 10'000;
    constexpr std::string_view mEncryptStr =
        "model: Characters/marlo_battle, scale: 1.0, faces: 1436, bones: 19, shadow: spot, animation: "
        "AnimatorControllerMan, slots: [Hip, LeftHand, RightHand, LeftBack, RightBack, Backpack, HeadMid], v2";
    std::vector<uint8_t> bytes;
    for (int32_t round = 0; round < rounds; ++round) {
        bytes.assign(mEncryptStr.begin(), mEncryptStr.end());
        const auto factors = JovCrypt::FactorsOf(static_cast<uint32_t>(Random::Shared().Int(0, INT32_MAX)));
        JovCrypt::Encode(bytes, factors);
        JovCrypt::Decode(bytes, factors);
        if (std::ranges::equal(bytes, mEncryptStr)) Log::Info("True");
    }
}

} // namespace varno
