#pragma once

// Shows the silver of a match, and beside it what the video has added.

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class DoubleRewardPop final : public UIBase<DoubleRewardPop> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::DoubleRewardPath;
    enum class EWidget { Close, CoinLeft, CoinRight, ConfirmBtn };

    void SetNum(int32_t left, int32_t right);

private:
    void SetUIObject() override;
};

} // namespace varno
