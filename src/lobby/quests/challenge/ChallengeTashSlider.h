// The player's activity in the challenge, along a bar with a mark for nothing and one for each of five chests.
#pragma once

#include "ui/UIBase.h"

namespace varno {

class ChallengeTaskCountCell final : public UIBase<ChallengeTaskCountCell> {
public:
    enum class EWidget { HighLight, NumText };

    void Show(int32_t threshold, int32_t activity);
};

class ChallengeTashSlider final : public UIBase<ChallengeTashSlider> {
public:
    enum class EWidget { CircleOne, CircleTwo, CircleThree, CircleFour, CircleFive, CircleSix, TotalNum };

    void Refress() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;

    std::vector<Ref<ChallengeTaskCountCell>> cell;
};

} // namespace varno
