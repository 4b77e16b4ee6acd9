#pragma once

// The news of the day, in front of the title screen. While the player reads them it fetches the list of services; its
// confirm button checks the game's version against that and has the fastest zone found.
//
// A server that is silent locks nobody out: after ten seconds the player may go on, whatever has come.

#include "engine/net/Http.h"
#include "engine/ui/Text.h"
#include "engine/ui/control/Button.h"
#include "protocol/Messages.h"
#include "ui/UIComponent.h"

namespace varno {

class NoticePanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Login/Prefabs/NoticePanel";
    enum class EWidget { NoticeText, ConfirmBtn, RefreshBtn, FacebookBtn, Pic, Seconds };

    void OnFrame() override;

private:
    enum class E_REFRESH_STATE { E_COUNT, E_IDLE };
    static constexpr float fTick = 10; // seconds

    bool Init() override;
    void RegisterListener() override;
    void RemoveListener() override;

    void StartDownloads();
    engine::HttpRequest WebRequest(std::string_view url) const;
    Routine GetLoginCDNServer();
    // Empty when the reply was a list; else what is wrong with it.
    std::string TakeServiceList(const engine::HttpReply& reply);
    void UseHeldServiceList();
    Routine GetAnnouncementCDNServer();
    void ShowAnnouncement(const engine::HttpReply& reply);
    void ShowByStatus(std::string_view whenOpen, std::string_view inMaintenance);

    void SetRefreshBtnEnable(bool enabled);
    void OnRefreshBtnClicked();
    void OnConfirmBtnClicked();

    Ref<Text> noticeText;
    Ref<GameObject> confirmBtn;
    Ref<Button> refreshBtn;
    Ref<Text> refreshText;
    Ref<Graphic> refreshImage;

    pb::GameServiceStatus mStatus{};
    E_REFRESH_STATE meRefreshState = E_REFRESH_STATE::E_COUNT;
    float fTime = fTick;
    // Ends every address, to get past the caches on the way.
    std::string timeStamp;
    // There is no version to check against.
    bool bFetchLoginDataFail = false;
};

} // namespace varno
