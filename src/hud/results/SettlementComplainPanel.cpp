#include "hud/results/SettlementComplainPanel.h"

#include "core/events/EventManager.h"
#include "engine/ui/Text.h"
#include "game/utility/Fighters.h"
#include "hud/results/SceneId.h"
#include "net/session/JovLobbyClient.h"
#include "net/session/requests/MatchRequests.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/widget/MultiToggle.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(SettlementComplainPanel, UIComponent) {}

bool SettlementComplainPanel::Init() {
    for (GameObject* reason : Widget(EWidget::Grid)->Children()) {
        if (std::ssize(toggles) < pb::ReportType_ARRAYSIZE) toggles.push_back(AddWidget<MultiToggle>(*reason));
    }
    OnClick(EWidget::ConfirmBtn, &SettlementComplainPanel::Confirm);
    OnClick(EWidget::CancelBtn, [this] { SetActive(false); });
    SetActive(false);
    return true;
}

void SettlementComplainPanel::RegisterListener() {
    Listen(EventID::SettlementPanel_ComplainPanel_RequestOpen, &SettlementComplainPanel::Show);
}

void SettlementComplainPanel::Show(int32_t uid) {
    playerId = uid;
    const Shared<RemoteFightPlayerPM> player = JovUtility::GetPlayerPm(uid);
    Widget<Text>(EWidget::NameText)->SetString(player ? player->nickname : "");
    for (const Ref<MultiToggle>& toggle : toggles) toggle->SetValue(0);
    SetActive(true);
}

void SettlementComplainPanel::Confirm() {
    int32_t reasons = 0;
    for (size_t type = 0; type < toggles.size(); ++type) reasons |= (toggles[type]->Value() == 1) << type;
    if (reasons == 0 || !JovLobbyClient::instance().IsConnected()) return;
    ReportPlayer(playerId, reasons, Models().FightPlayerPM()->uid, Models().FightScenePM()->sceneUId,
                 RunningSceneId().value_or(0));
    EventManager::instance().BroadCast(EventID::SettlementPanel_Complain_Successfully, playerId);
    SetActive(false);
}

} // namespace varno
