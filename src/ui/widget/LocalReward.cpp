#include "ui/widget/LocalReward.h"

#include "core/values/CommonExtension.h"

namespace varno {

Color LocalReward::GetQualityColor() const {
    const Color* color = TryGetValue(GlobalDefine::qualityColors, quality);
    return color ? *color : GlobalDefine::qualityColors.front();
}

} // namespace varno
