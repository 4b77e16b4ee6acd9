#include "hud/results/BattlePlayerInfoWidget.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/objects/MonoExtension.h"
#include "core/text/NumericStringManager.h"
#include "data/UISpriteUtility.h"
#include "game/utility/Fighters.h"
#include "net/session/JovLobbyClient.h"
#include "net/session/SessionTexts.h"
#include "net/session/requests/FriendRequests.h"
#include "ui/widget/WidgetExtension.h"
#include "ui/window/MessageBox.h"

namespace varno {

DESCRIBE(BattlePlayerInfoWidget, UIComponent) { BattlePlayerInfoWidget::Describe(fields); }

void BattlePlayerInfoWidget::Describe(Fields<BattlePlayerInfoWidget>& fields) {
    fields("flagImage", &BattlePlayerInfoWidget::flagImage);
    fields("rankText", &BattlePlayerInfoWidget::rankText);
    fields("nameText", &BattlePlayerInfoWidget::nameText);
    fields("scoreText", &BattlePlayerInfoWidget::scoreText);
    fields("killPlayerText", &BattlePlayerInfoWidget::killPlayerText);
    fields("killTitanText", &BattlePlayerInfoWidget::killTitanText);
    fields("aliveMark", &BattlePlayerInfoWidget::aliveMark);
    fields("deadMark", &BattlePlayerInfoWidget::deadMark);
    fields("titanMark", &BattlePlayerInfoWidget::titanMark);
    fields("mvpMark", &BattlePlayerInfoWidget::mvpMark);
    fields("addFriendBtn", &BattlePlayerInfoWidget::addFriendBtn);
    fields("complainBtn", &BattlePlayerInfoWidget::complainBtn);
}

bool BattlePlayerInfoWidget::Init() {
    stateMarks = {aliveMark, deadMark, titanMark};
    texts = Object().GetAllBelow<Text>();
    if (addFriendBtn) OnClick(addFriendBtn, &BattlePlayerInfoWidget::AddFriend);
    if (complainBtn) {
        OnClick(complainBtn, [this] {
            if (info)
                EventManager::instance().BroadCast(EventID::SettlementPanel_ComplainPanel_RequestOpen, info->playerId);
        });
    }
    return true;
}

void BattlePlayerInfoWidget::RegisterListener() {
    Listen(EventID::SettlementPanel_AddFrinedMode, [this] { ShowButtons(!info || info->canAddFriend.Value(), false); });
    Listen(EventID::SettlementPanel_ComplainMode, [this] { ShowButtons(false, !info || info->canComplain.Value()); });
}

void BattlePlayerInfoWidget::Close() {
    infoSubscriptions.Clear();
    UIComponent::Close();
}

void BattlePlayerInfoWidget::SetPlayer(const Shared<BattlePlayerInfo>& to) {
    if (to == info) return;
    infoSubscriptions.Clear();
    info = to;
    if (!info) return;
    ShowWho();
    ShowNumbers();
    ShowState();
    ShowButtons(info->canAddFriend.Value(), info->canComplain.Value());
    RegisterInfoListener();
}

void BattlePlayerInfoWidget::RegisterInfoListener() {
    infoSubscriptions.Listen(info->UpdateTrigger, this, &BattlePlayerInfoWidget::ShowWho);
    for (ListenedValue<int32_t>* number : {&info->rank, &info->score, &info->killPlayerCount, &info->killTitanCount}) {
        infoSubscriptions.Listen(*number, this, &BattlePlayerInfoWidget::ShowNumbers);
    }
    infoSubscriptions.Listen(info->state, this, &BattlePlayerInfoWidget::ShowState);
    infoSubscriptions.Listen(info->canAddFriend, this, [this](bool, bool can) { SetActiveSafely(addFriendBtn, can); });
    infoSubscriptions.Listen(info->canComplain, this, [this](bool, bool can) { SetActiveSafely(complainBtn, can); });
}

void BattlePlayerInfoWidget::ShowWho() {
    const Color yellow{1, 0.92f, 0.016f, 1}, white{1, 1, 1, 1};
    for (const Ref<Text>& text : texts)
        text->SetColor(info->playerId == JovUtility::GetHostPlayerId() ? yellow : white);
    SetSpriteSafely(flagImage, UISpriteUtility::GetNationSprite(info->nationId));
    SetTextSafely(nameText, info->nameStr);
    SetActiveSafely(mvpMark, info->isMvp);
}

void BattlePlayerInfoWidget::ShowNumbers() {
    SetTextSafely(rankText, NumericStringManager::GetNumber(info->rank.Value() + 1));
    SetTextSafely(scoreText, NumericStringManager::GetNumber(info->score.Value()));
    SetTextSafely(killPlayerText, NumericStringManager::GetNumber(info->killPlayerCount.Value()));
    SetTextSafely(killTitanText, NumericStringManager::GetNumber(info->killTitanCount.Value()));
}

void BattlePlayerInfoWidget::ShowState() {
    for (const BattlePlayerInfo::EState state : info->StateEnumerator()) {
        const Ref<GameObject>& his = stateMarks.at(static_cast<size_t>(state));
        if (!his) continue;
        for (const Ref<GameObject>& mark : stateMarks) SetActiveSafely(mark, mark == his);
        return;
    }
}

void BattlePlayerInfoWidget::ShowButtons(bool toAddFriend, bool toComplain) {
    SetActiveSafely(addFriendBtn, toAddFriend);
    SetActiveSafely(complainBtn, toComplain);
}

void BattlePlayerInfoWidget::AddFriend() {
    if (!info || !JovLobbyClient::instance().IsConnected()) return;
    AddInvitation(info->playerId);
    MessageBox::Tell(SessionText::FriendRequestSent);
    EventManager::instance().BroadCast(EventID::EVT_ADD_FRIEND_FROM_FIGHT_RESULT);
    EventManager::instance().BroadCast(EventID::SettlementPanel_AddFriend_Successfully, info->playerId);
}

} // namespace varno
