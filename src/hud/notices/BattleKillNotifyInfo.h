#pragma once

// One death, as the list of kills and the result show it: who, whom and with what; or, where nobody did it, a sentence.
//
//     Lent<BattleKillNotifyInfo> info(SmartReferencePool::Fetch<BattleKillNotifyInfo>());
//     info->Adapt(*Models().FightScenePM()->result);
//     cell->SetInfo(std::move(info));

#include "engine/ui/Sprite.h"
#include "protocol/Messages.h"
#include "ui/notify/NotifyCellInfo.h"

namespace varno {

struct BroadCastCtx;
struct FakePlayer;

class BattleKillNotifyInfo final : public NotifyCellInfo {
public:
    // Empty for nobody.
    struct Side {
        std::string name;
        Shared<Sprite> flag;
        Color color{1, 1, 1};
    };

    void Adapt(const pb::KillReportDTO& report);
    // The player's own end.
    void Adapt(const pb::FightResultDTO& result);
    // Among invented players, with the weapon of a real one. False while nobody has any.
    bool Adapt(const BroadCastCtx& kill, const FakePlayer* attacker, const FakePlayer* victim);

    void OnRelease() override;

    Side origin, target;
    // Or the sign of what killed in its place.
    Shared<Sprite> weaponSprite;
    bool showsHead = false;
    // Nobody did it: notifyStr tells how he died, and origin is the victim too.
    bool isSentence = false;

private:
    struct Kill {
        pb::KillByType type;
        bool isHead;
        int32_t weaponId;
    };
    void Adapt(Kill kill, Side killer, Side victim);
};

} // namespace varno
