// What the figures of people do with their arms.
#include "battle/handler/JovEntityHandler.h"

#include "engine/animation/Animator.h"

#include "support/Armed.h"

namespace varno {
namespace {

struct Figures : Armed {
    static bool Does(std::string_view state) {
        const auto& animator = Host().entityHandler()->ActorModel()->Get<engine::Animator>();
        return animator->PlayingOn(state.starts_with("Base") ? 0 : 1).state == engine::AnimatorHash(state);
    }
};

TEST_F(Figures, StopBandagingWhenTheyAreDisturbed) {
    Draw(rifle, "give the player 3 of 15001 \n hurt the player by 60");
    for (const auto disturbance : {"touch ProgressBar/CancelBtn", "touch ShootBtn"}) {
        Play("strike h \n wait 1");
        EXPECT_TRUE(Does("UpperBody.Aid") && Does("Base.Kneel"));
        Play(std::string(disturbance) + "\n wait 1 \n expect no ProgressBar");
        EXPECT_FALSE(Does("UpperBody.Aid") || Does("Base.Kneel")) << disturbance;
    }
}

} // namespace
} // namespace varno
