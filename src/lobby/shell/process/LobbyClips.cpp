#include "lobby/shell/process/LobbyClips.h"

#include "core/events/EventManager.h"
#include "hud/results/FirstWeapon.h"
#include "lobby/guide/GuideRequestPanel.h"
#include "lobby/match/LobbyPanelNew.h"
#include "lobby/match/ModeChoosePanel.h"
#include "lobby/quests/sign/SignPanel.h"
#include "lobby/shell/process/FirstGainWeaponGuideDialog.h"
#include "lobby/shell/rewards/UpLevelPanel.h"
#include "net/session/JovLobbyClient.h"
#include "protocol/models/PilotPM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

ReconnectProcessClip::ReconnectProcessClip() {
    subscriptions.Listen(EventID::ReconnectDialog_WillOpen, this, [this] { willOpen = true; });
    subscriptions.Listen(EventID::ReconnectDialog_Canceled, this, [this] { End(); });
}

void ReconnectProcessClip::OnStartClip() {
    willOpen = false;
    LobbyPanelNew::MarkReconnection();
}

RematchProcessClip::RematchProcessClip() {
    subscriptions.Listen(EventID::Rematch_Request, this, [this](pb::FightMode mode) {
        needRematch = true;
        fightMode = mode;
    });
}

void RematchProcessClip::OnStartClip() {
    needRematch = false;
    EventManager::instance().BroadCast(EventID::ReallyMatchStart, fightMode);
    End();
}

SignProcessClip::SignProcessClip() {
    subscriptions.Listen(EventID::SignPanel_Sign, this, [this] { End(); });
}

bool SignProcessClip::CanStart() { return !hasOpened && SignPanel::GetLeftSeconds() < 0; }

void SignProcessClip::OnStartClip() {
    hasOpened = true;
    OpenScreen<SignPanel>();
}

bool ModeProcessClip::CanStart() {
    const Shared<PlayerPM>& player = Models().PlayerPM();
    return isFirstOpen && player->level <= 0 && player->dialog1Toggle;
}

void ModeProcessClip::OnStartClip() {
    isFirstOpen = false;
    OpenScreen<ModeChoosePanel>();
}

LevelProcessClip::LevelProcessClip() {
    subscriptions.Listen(EventID::LevelPanelInit, this, [this] { panel = CreateScreen<UpLevelPanel>(); });
    subscriptions.Listen(EventID::LevelChangePanelClose, this, [this] {
        panel = nullptr;
        End();
    });
}

bool LevelProcessClip::CanStart() { return panel && panel->GetCanOpen(); }

void LevelProcessClip::OnStartClip() { EventManager::instance().BroadCast(EventID::LevelChangePanelOpen); }

FirstGainWeaponProcessClip::FirstGainWeaponProcessClip() : playerUid(JovLobbyClient::instance().sessionUid()) {
    subscriptions.Listen(ProxyModelIndex::PilotPM_newPlayer2thTitanFightTrigger, this, [this] { needOpen = true; });
    subscriptions.Listen(ProxyModelIndex::PilotPM, this, [this](const ProxyModelUpdateEvent& wholePilot) {
        // Or somebody has signed in to an older account.
        const int32_t now = JovLobbyClient::instance().sessionUid();
        if (std::exchange(playerUid, now) == now && BringsFirstWeapon(wholePilot)) needOpen = true;
    });
    subscriptions.Listen(EventID::FirstGainWeaponDialogEnd, this, [this] { End(); });
}

void FirstGainWeaponProcessClip::OnStartClip() {
    needOpen = false;
    const Shared<PilotPM> pilot = Models().PilotPM();
    const Shared<PilotTitanPM> titan = pilot->titans.Get(pilot->activeTitan);
    const Shared<PilotTitanFirearmPM> firearm = titan ? pilot->titanFirearms.Get(titan->firearmSlot1) : nullptr;
    if (!firearm) return End();
    OpenScreen<FirstGainWeaponGuideDialog>()->SetWeapon(firearm->rid);
}

GuideRequestProcessClip::GuideRequestProcessClip() {
    subscriptions.Listen(EventID::GuideRequestPanel_Closed, this, [this] { End(); });
}

void GuideRequestProcessClip::OnStartClip() {
    hasOpened = true;
    OpenScreen<GuideRequestPanel>();
}

} // namespace varno
