/*
 * Fetches the service list and the announcement side by side, each with one fallback, and lets the
 * player go on by the confirm button. The list is stored in StaticDataManager and sent out as an
 * event; its status decides whether that button shows and which announcement text is used.
 * Meanwhile OnFrame counts down and at the end enables both refresh and confirm. Confirming checks
 * the version, unless bFetchLoginDataFail is set, and then starts the ping that LoginPanel takes
 * its address from.
 */
#include "lobby/login/NoticePanel.h"

#include "core/settings/GameSettings.h"
#include "core/system/SystemUtility.h"
#include "data/StaticDataManager.h"
#include "economy_generated.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/platform/WebPage.h"
#include "engine/time/Time.h"
#include "lobby/LobbyEvents.h"
#include "net/session/CheckPing.h"
#include "net/session/JovLobbyClient.h"
#include "net/session/JovVersion.h"
#include "net/session/SessionTexts.h"
#include "protocol/ParseMessage.h"
#include "services/Analytics.h"
#include "ui/window/MessageBox.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(NoticePanel, UIComponent) {}

namespace {

constexpr float downloadTimeout = 5; // seconds
// File hosts count from the year 1, the clock from 1970.
constexpr int64_t ticksBefore1970 = 621'355'968'000'000'000;

// Empty when the document has come. Else it is in the log too.
std::string DownloadError(const engine::HttpReply& reply) {
    const bool answered = reply.end == engine::HttpReply::End::Finished;
    if (answered && reply.status == 200) return {};
    // A reply with status 404 gives "HTTP 404". Without a finished answer the text is the
    // transport's own.
    std::string error = answered ? fmt::format("HTTP {}", reply.status) : reply.error;
    // Callers take an empty text for success, so a failure without words gets the name of how it
    // ended.
    if (error.empty()) error = EnumName(reply.end);
    Log::Error("{}", error);
    return error;
}

bool ReadDocument(const engine::HttpReply& reply, google::protobuf::Message& document) {
    return ParseMessage({reinterpret_cast<const char*>(reply.body.data()), reply.body.size()}, document);
}

// Each language has its own document, named by its number in I18NType. WebRequest adds the time
// stamp behind it.
std::string AnnouncementAddress(I18NType language) {
    return fmt::format("{}/{}", TextOf(StaticDataManager::instance().GetGameConfig()->AnnouncementUrl()),
                       static_cast<int32_t>(language));
}

// The list knows best where the version is that it asks for.
void GotoUpdate() {
    const ServiceList& list = StaticDataManager::instance().ServiceListDTO();
    // The client's own way to update is taken if there is no list, no app id in it, or the page
    // doesn't open. The game quits only once the page is open.
    if (!list || list->googleplayappid().empty() || !engine::WebPage::Open(list->googleplayappid()))
        return JovLobbyClient::GotoUpdate();
    engine::Loop::Quit();
}

// False also when there is no list, or when its version hasn't exactly three parts; the confirm
// button then asks for an update.
bool CheckVersion() {
    const ServiceList& list = StaticDataManager::instance().ServiceListDTO();
    return list && list->version_size() == 3 &&
           JovVersion::instance().VersionCompare(list->version(0), list->version(1), list->version(2));
}

} // namespace

bool NoticePanel::Init() {
    noticeText = Widget<Text>(EWidget::NoticeText);
    confirmBtn = Widget(EWidget::ConfirmBtn);
    refreshBtn = Widget<Button>(EWidget::RefreshBtn);
    refreshText = Widget<Text>(EWidget::Seconds);
    refreshImage = Widget<Graphic>(EWidget::Pic);
    confirmBtn->SetActive(false);
    OnClick(EWidget::ConfirmBtn, EventID::NoticePanel_ConfirmBtn_Clicked);
    OnClick(EWidget::RefreshBtn, EventID::NoticePanel_RefreshBtn_Clicked);
    OnClick(EWidget::FacebookBtn, EventID::NoticePanel_FacebookBtn_Clicked);

    timeStamp = fmt::format("?p={}", ticksBefore1970 + Time::UtcTicks());
    StaticDataManager::instance().ResetServerlistDTO();
    StartDownloads();
    return true;
}

void NoticePanel::RegisterListener() {
    Listen(EventID::NoticePanel_ConfirmBtn_Clicked, &NoticePanel::OnConfirmBtnClicked);
    Listen(EventID::NoticePanel_RefreshBtn_Clicked, &NoticePanel::OnRefreshBtnClicked);
    Listen(EventID::NoticePanel_FacebookBtn_Clicked, [] { engine::WebPage::Open(SystemUtility::officalSite()); });
}

// The download routines write to the widgets when they resume, so they end together with the
// listeners.
void NoticePanel::RemoveListener() { engine::Routines::Stop(*this); }

void NoticePanel::StartDownloads() {
    // E_COUNT is the state in which OnFrame counts, so this restarts the ten seconds. Refreshing
    // stays disabled until they are over.
    meRefreshState = E_REFRESH_STATE::E_COUNT;
    fTime = fTick;
    noticeText->SetString("");
    SetRefreshBtnEnable(false);
    StartRoutine(GetLoginCDNServer());
    StartRoutine(GetAnnouncementCDNServer());
}

engine::HttpRequest NoticePanel::WebRequest(std::string_view url) const {
    return {.url = std::string(url) + timeStamp, .connectTimeout = downloadTimeout, .timeout = downloadTimeout};
}

// Tries the main address, then the backup. Only when both fail does it go on with the list already
// held.
Routine NoticePanel::GetLoginCDNServer() {
    const Row<fbs::GameConfig> config = StaticDataManager::instance().GetGameConfig();
    const std::string error = TakeServiceList(co_await engine::HttpFetch(WebRequest(TextOf(config->LoginUrl()))));
    if (error.empty()) co_return;
    Log::Warning("First Login CDN Error: {}", error);
    const engine::HttpReply backup = co_await engine::HttpFetch(WebRequest(TextOf(config->BackuploginUrl())));
    if (!TakeServiceList(backup).empty()) UseHeldServiceList();
}

std::string NoticePanel::TakeServiceList(const engine::HttpReply& reply) {
    if (std::string error = DownloadError(reply); !error.empty()) return error;
    Log::Info("Parse ServerList!");
    const ServiceList list = MakeShared<pb::ServiceListDTO>();
    if (!ReadDocument(reply, *list)) return "parse pb error! CDN data maybe broken!";

    // Stored before the event goes out, so that listeners and CheckVersion find the same list.
    StaticDataManager::instance().SetServiceListDTO(list);
    mStatus = list->gamestatus();
    EventManager::instance().BroadCast(EventID::NoticePanel_ServerList_Updated, list);
    // Open shows the button and maintenance hides it. Any other status leaves it as it is.
    if (mStatus == pb::OPEN || mStatus == pb::MAINTAIN) confirmBtn->SetActive(mStatus == pb::OPEN);
    // From here on there is a version to check against, even if an earlier try had failed.
    bFetchLoginDataFail = false;
    return {};
}

// Lets the player on without a fresh list: the confirm button shows, and its version check is
// skipped.
void NoticePanel::UseHeldServiceList() {
    bFetchLoginDataFail = true;
    Analytics::Event("CDNFAIL");
    EventManager::instance().BroadCast(EventID::NoticePanel_ServerList_Updated,
                                       StaticDataManager::instance().ServiceListDTO());
    confirmBtn->SetActive(true);
}

// Asks for the player's language first and for English if that fails. If both fail, fixed texts
// take the announcement's place.
Routine NoticePanel::GetAnnouncementCDNServer() {
    const I18NType language = GameSettings::instance().Language();
    const engine::HttpReply reply = co_await engine::HttpFetch(WebRequest(AnnouncementAddress(language)));
    const std::string error = DownloadError(reply);
    if (error.empty()) co_return ShowAnnouncement(reply);
    Log::Warning("First Announce CDN Error: {}", error);
    const engine::HttpReply english = co_await engine::HttpFetch(WebRequest(AnnouncementAddress(I18NType::English)));
    if (DownloadError(english).empty()) co_return ShowAnnouncement(english);
    ShowByStatus("Network Error Code 402.", "Server is maintaining. Please Wait a moment.");
}

void NoticePanel::ShowAnnouncement(const engine::HttpReply& reply) {
    pb::AnnouncementDTO announcement;
    if (!ReadDocument(reply, announcement)) return noticeText->SetString("Network Error Code 403.");
    ShowByStatus(announcement.login(), announcement.maintain());
}

// The status comes from the service list, not from the announcement. With a status that is neither
// of the two, the text stays as it was.
void NoticePanel::ShowByStatus(std::string_view whenOpen, std::string_view inMaintenance) {
    if (mStatus == pb::OPEN) noticeText->SetString(whenOpen);
    if (mStatus == pb::MAINTAIN) noticeText->SetString(inMaintenance);
}

void NoticePanel::OnFrame() {
    if (meRefreshState != E_REFRESH_STATE::E_COUNT) return;
    if (fTime > 0.001f) {
        fTime -= Time::Delta();
        // The last step can take the time below zero, so it is cut off at 0 before it is shown.
        return refreshText->SetString(std::to_string(ToInteger<int32_t>(std::max(fTime, 0.f))));
    }
    meRefreshState = E_REFRESH_STATE::E_IDLE;
    SetRefreshBtnEnable(true);
    refreshText->SetString("");
    // The time is up, so the player may go on whatever the downloads have brought. A list that
    // arrives later still sets the button and the flag anew.
    confirmBtn->SetActive(true);
    bFetchLoginDataFail = true;
}

void NoticePanel::SetRefreshBtnEnable(bool enabled) {
    refreshBtn->SetInteractable(enabled);
    // Turns white at once when enabled, and fades to grey in a tenth of a second when disabled.
    refreshImage->CrossFade(enabled ? Color{1, 1, 1, 1} : Color{0.5f, 0.5f, 0.5f, 1}, enabled ? 0 : 0.1f);
}

void NoticePanel::OnRefreshBtnClicked() {
    if (meRefreshState == E_REFRESH_STATE::E_IDLE) StartDownloads();
}

void NoticePanel::OnConfirmBtnClicked() {
    // A failed check keeps the panel open, so no ping starts until the player gets past it.
    if (!bFetchLoginDataFail && !CheckVersion()) {
        MessageBox::Show(SessionText::ServerNotice, SessionText::UpdateNeeded, EMsgBtnType::Confirm, &GotoUpdate);
        return;
    }
    SetActive(false);
    // Clears the callback of an earlier ping, so that this one doesn't call it.
    CheckPing::instance().checkPingCB = {};
    CheckPing::instance().AutoPing();
}

} // namespace varno
