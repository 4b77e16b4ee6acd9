/*
 * Declares a queue of announcements whose info carries, besides the text, whether the cell shows
 * its background; the cell applies that flag each time its info is updated.
 */
#pragma once

// What concerns everybody: the zone, air drops, the beginning and the end.

#include "battle/EBattleSceneMsgType.h"
#include "core/text/FormatText.h"
#include "ui/notify/NotifyWidget.h"
#include "ui/notify/SimpleNotifyCell.h"

namespace varno {

class AreaCircle;

class BattlePoisonNotifyInfo final : public NotifyCellInfo {
public:
    bool showBg = false;
};

class BattlePoisonNotifyCell final : public SimpleNotifyCell {
public:
    enum class EWidget { NotifyText, DangerBgTrans };

private:
    void OnInfoUpdate() override;
};

class BattlePoisonNotifyWidget final : public NotifyWidget<BattlePoisonNotifyCell, BattlePoisonNotifyInfo> {
    void RegisterListener() override;
    void OnZoneUpdate(const Shared<AreaCircle>& poison, const Shared<AreaCircle>& safe,
                      const Shared<AreaCircle>& preSafe);
    // Says nothing for a type without a text, or once the fight is decided.
    void Announce(EBattleSceneMsgType type);
    void SayTheGoal();
    // Queues the text whatever the state of the fight; the values fill its places.
    void Say(int32_t textId, bool showBg, TextValues values = {});
};

} // namespace varno
