#include "lobby/shell/notices/MarqueeInfo.h"

#include "core/text/FormatText.h"
#include "core/text/TextParts.h"
#include "data/StaticDataManager.h"

#include "common_generated.h"
#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {
namespace {
// The notices that announce winners. Their parameters are pairs of a name and a nation.
constexpr int32_t winMarqueeIdList[] = {33003, 33004, 33005};
} // namespace

std::optional<MarqueeInfo> MarqueeInfo::Adapt(const pb::MarqueeDTO& message) {
    MarqueeInfo info{.priority = message.priority(),
                     .textStr = message.content(),
                     .count = std::max(message.popupcount(), 1),
                     .type = message.popuptype()};
    if (message.istemplate()) {
        const StaticDataManager& data = StaticDataManager::instance();
        const Row<fbs::NoticeInfo> notice = data.noticeInfoMap.Get(message.rid());
        info.textStr = data.GetLocalizationText(notice ? notice->Text() : message.rid());
        if (notice && info.priority < 1) info.priority = notice->Priority();
    }

    const auto& params = message.params();
    if (std::ranges::count(winMarqueeIdList, message.rid()) > 0) {
        for (int32_t i = 0; i + 1 < params.size(); i += 2) {
            if (const auto nation = ReadInteger<int32_t>(params[i + 1]))
                info.playerInfoList.push_back({params[i], *nation});
        }
    } else if (!params.empty()) {
        std::optional<std::string> text =
            TryFormatText(info.textStr, std::vector<TextValue>(params.begin(), params.end()));
        if (!text) return {};
        info.textStr = *std::move(text);
    }
    return info;
}

} // namespace varno
