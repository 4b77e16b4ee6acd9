#pragma once

// Offers more silver for a match, if the player watches a video.

#include "core/time/Scheduler.h"
#include "protocol/Messages.h"
#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class BattleRewardPop final : public UIBase<BattleRewardPop> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::BattleRewardPath;
    enum class EWidget { Close, CoinNum, UpDesc, AdvBtn };
    // What the player's advFightRewardCash2 says once the video is paid for.
    static constexpr int32_t granted = -1;

    // Makes the server's offer and notes it in `extra`, or shows that `extra` was granted.
    static void SetOpenPanel(int32_t silver, int32_t& extra, pb::AdvRewardType type);
    static void OpenPanel(int32_t silver, pb::AdvRewardType type);
    // Whether a video is paid for in this match, also after a restart. The server's word alone may be of the match
    // before: with a lost link of the lobby, the next offer comes later than its result.
    static bool IsPaid();
    static void RememberPaid();
    // What a video adds to so much silver. Once it is granted the server no longer says so.
    static int32_t WorthOfVideo(int32_t silver, pb::AdvRewardType type);
    // Appears when what was earned could be read, unless there is no video.
    void SetNum(int32_t silver, int32_t percent, pb::AdvRewardType type);

private:
    void SetUIObject() override;
    void AppearLater();
    void Appear();
    void WatchVideo();

    pb::AdvRewardType advType{};
    ScheduledEvent appearance = 0;
    bool wasAway = false; // from the result, when it last wanted to appear
};

} // namespace varno
