#include "proxymodel/MessageListener.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "protocol/models/GameSystemPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"
#include "ui/window/WaitingPanel.h"

#include "common_generated.h"
#include "economy_generated.h"
#include "message_pb.pb.h"

namespace varno {

namespace {

// The screen is locked while he waits, so it was the last thing that he has asked for.
void StopWaiting() {
    using enum WaitingID;
    for (const WaitingID request :
         {WaitShopPay, WaitChestPay, WaitSignReward, WaitReceiveQuest, WaitReceiveDailyReward, WaitReceiveWeeklyReward,
          WaitRankData, WaferCompose, PreparedBuy, ExchangeSend, UpgradeSend, UpgradeFinish, UpgradeSpeed}) {
        WaitingPanel::TryClose(request);
    }
}

} // namespace

void MessageListener::Init() {
    subscriptions.Listen(duskmoray::ProxyModelIndex::GameSystemPM_status, this, &MessageListener::OnMsgUpdate);
    // What came of it stands in the models.
    subscriptions.Listen(EventID::Lobby_Reconnected, this, [] { StopWaiting(); });
}

void MessageListener::OnMsgUpdate() {
    const int32_t status = ProxyModelManager::instance().duskmorayProxyModelHandler().GameSystemPM()->status;
    const StaticDataManager& data = StaticDataManager::instance();
    // These two are for the lobby's main panel.
    const Row mapping = data.GetGameConfig()->ErrorMapping();
    if (status == mapping->FightIsNotLasted() || status == mapping->TeammateBattle()) return;

    const Row<fbs::ErrorInfo> error = data.errorInfoMap.Get(status);
    if (!error || error->Type() != static_cast<int32_t>(EErrorType::MessageBox)) return;
    StopWaiting();
    EventManager::instance().BroadCast(EventID::MsgBox_MessageListener_Opened, status);
    MessageBox::Show(MessageBox::notice, error->TextId(), EMsgBtnType::Confirm,
                     {this, [status] {
                          EventManager::instance().BroadCast(EventID::MsgBox_MessgeListener_ConfirmBtn_Clicked, status);
                      }});
}

} // namespace varno
