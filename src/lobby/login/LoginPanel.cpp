/*
 * Runs the title screen, from the choice of a zone to the login. The zone list begins with one
 * fixed entry and grows when NoticePanel announces the service list; the choice is saved by id and
 * found again by UpdateLast. The start button and LoginByItself both end in DoLogin, which takes
 * the address from CheckPing and the account from LoginState.
 */
#include "lobby/login/LoginPanel.h"

#include "battle/item/ItemDataManager.h"
#include "core/settings/SettingManager.h"
#include "core/system/Deployment.h"
#include "engine/base/Log.h"
#include "lobby/LobbyEvents.h"
#include "lobby/account/SupportPanel.h"
#include "lobby/login/LoginState.h"
#include "lobby/login/SelectServBtn.h"
#include "lobby/login/ServerCell.h"
#include "net/session/CheckPing.h"
#include "net/session/JovVersion.h"
#include "net/session/LoginModel.h"
#include "net/session/SdkPref.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/Funnel.h"
#include "services/UserDataAnalyze.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/window/WaitingPanel.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(LoginPanel, UIComponent) {}

namespace {

// Real zones are numbered by their place in the service list: the first gets 6, the third 8. The
// fixed entry has -1, so it can't collide with them.
constexpr int32_t noZoneId = -1, firstZoneId = 6;

// The fastest zone found by ping comes first, then the American one, and last the address that the
// deployment gives.
std::string LoginAddress() {
    const CheckPing& ping = CheckPing::instance();
    if (!ping.msFastUrl.empty()) return ping.msFastUrl;
    const std::string inAmerica = ping.GetPingCtxUrl("US");
    return inAmerica.empty() ? Deployment::Get("login") : inAmerica;
}

} // namespace

bool LoginPanel::Init() {
    servGridAdapter = AddGrid<ServerCell>(EWidget::ServerGrid);
    selectServBtn = AddWidget<SelectServBtn>(EWidget::SelectServBtn);
    selectServBtn->SetActive(false);
    OnClick(EWidget::StartBtn, &LoginPanel::OnStartBtnClick);
    OnClick(EWidget::HelpBtn, [] { OpenScreen<SupportPanel>(); });
    Widget<Text>(EWidget::VersionText)->SetString(JovVersion::instance().GetString());

    servInfoList = {MakeShared<ServerCellInfo>(noZoneId, "Auto")};
    // Comes before UpdateLast, which selects nothing when the saved id is not in the list. DoLogin
    // reads the selection without a check.
    Select(servInfoList.front());
    UpdateLast();

    if (LoginState::AutoLogin) StartRoutine(LoginByItself());
    UserDataAnalyze::instance().InitData();
    return true;
}

void LoginPanel::RegisterListener() {
    Listen(EventID::LoginPanel_SelectServBtn_Clicked, [this] { ShowServerList(!servGridAdapter->IsActive()); });
    Listen(EventID::LoginPanel_ServerCell_Selected, &LoginPanel::OnServerCellClicked);
    Listen(EventID::NoticePanel_ServerList_Updated, &LoginPanel::OnServerListUpdate);
    Listen(ProxyModelIndex::PlayerPM_createCharacterTrigger, [this] { SetActive(false); });
}

void LoginPanel::OnServerListUpdate(const Shared<pb::ServiceListDTO>& list) {
    // Keeps the fixed first entry and drops the zones of an earlier list, so a second update
    // doesn't double them.
    servInfoList.resize(1);
    int32_t id = firstZoneId;
    for (const pb::GameZoneDTO& zone : list->zones())
        servInfoList.push_back(MakeShared<ServerCellInfo>(id++, zone.zonename()));
    UpdateLast();
}

// Redraws the list and selects the entry with the saved id. If none has it, the selection stays as
// it was.
void LoginPanel::UpdateLast() {
    servGridAdapter->Refresh(servInfoList);
    const int32_t last = SettingManager::instance().GetInt(ESettingType::ServerId);
    for (const Shared<ServerCellInfo>& info : servInfoList) {
        if (info->id == last) Select(info);
    }
}

void LoginPanel::Select(const Shared<ServerCellInfo>& info) {
    selectServCellInfo = info;
    selectServBtn->SetName(info->nameStr);
}

void LoginPanel::OnServerCellClicked(const Shared<ServerCellInfo>& info) {
    Select(info);
    ShowServerList(false);
}

void LoginPanel::ShowServerList(bool shown) {
    servGridAdapter->SetActive(shown);
    selectServBtn->SetOpen(shown);
}

void LoginPanel::OnStartBtnClick() {
    DoLogin(true);
    UserDataAnalyze::instance().UpdateTutorial();
    UserDataAnalyze::instance().UpdatePlayMode();
}

Routine LoginPanel::LoginByItself() {
    // The old link has only been told to close, and no login is taken until it has.
    do {
        // Asks again each second while the old link closes, and waits at least one second even if
        // it is already offline.
        WaitingPanel::TryOpen(WaitingID::Login);
        co_await Seconds(1);
    } while (LoginModel::instance().State() != ELoginState::E_LOGIN_ST_OFFLINE);
    DoLogin(false);
}

void LoginPanel::DoLogin(bool useUUID) {
    SettingManager::instance().SetInt(ESettingType::ServerId, selectServCellInfo->id, false);
    SettingManager::instance().Save();

    LoginModel& login = LoginModel::instance();
    // The address must be set before either login call below.
    login.ServerUrl = LoginAddress();
    Log::Info("Server IP: {} Zone:{}", login.ServerUrl, EnumName(CheckPing::instance().meFastZone));

    // Empties both when no outside account is remembered.
    if (useUUID) JovUtility::LoadSDKPref(LoginState::SdkType, LoginState::SdkID);
    // With useUUID the id has just been loaded, otherwise it is what LoginState already held. An
    // empty one means a guest.
    if (LoginState::SdkID.empty())
        login.Login();
    else
        login.LoginSDK();
    Funnel::LoginAttempted();
    ItemDataManager::CreateInstance();
}

} // namespace varno
