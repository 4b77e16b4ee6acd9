#pragma once

// Finds the nearest zone: all are pinged at once, and the first to answer is chosen. A check always takes one second.
//
//     CheckPing::instance().checkPingCB = {this, &NoticePanel::OnZoneChosen};
//     CheckPing::instance().AutoPing();

#include "core/MonoSingleton.h"
#include "protocol/Messages.h"

#include <string>
#include <vector>

namespace varno {

class CheckPing final : public MonoSingleton<CheckPing> {
public:
    enum class E_STATE { E_INIT, E_CHECKING, E_FINISH, E_TIMEOUT };
    static constexpr float noAnswer = 1000;

    // A zone.
    struct CheckPingCtx {
        int32_t miIndex = 0; // in the list of services
        std::string msUrl;   // its login address
        std::string msZone;
        float mfTime = noAnswer; // milliseconds
    };

    // Checks the zones in the list of services; nothing without a list.
    void AutoPing();
    // Checks the zones it has. With `reset`, "US" is the chosen one until another answers.
    void StartCheckPing(bool reset);
    void StartCheckPingEx();
    // Looks for a better zone when the battle was slow. Milliseconds.
    void CheckPingAfterBattle(float ping);
    static bool NeedCheckPing() { return true; }
    E_STATE State() const { return meState; }
    bool IsEnd() const { return meState == E_STATE::E_FINISH || meState == E_STATE::E_TIMEOUT; }

    void AddPingCtx(int32_t index, std::string url, std::string zone);
    // Empty when no zone has this name.
    std::string GetPingCtxUrl(std::string_view zone) const;
    static pb::ZoneType Zone2Type(const std::string& zone);

    // The player's setting: the address that answered first, the last time that one did.
    static const std::string& GetLoginIP();
    static void SetLoginIP(const std::string& address);
    static void CleanSetting();

    void OnFrame() override;

    std::vector<Shared<CheckPingCtx>> mPingCtxs;
    // The chosen zone: where to log in, and where to ask for matches. The player may choose the latter.
    std::string msFastUrl;
    pb::ZoneType meFastZone{};
    // At the end of each check, with or without an answer.
    Callback<> checkPingCB;

private:
    Routine Ping(Shared<CheckPingCtx> zone);

    E_STATE meState = E_STATE::E_INIT;
    float mfTime = 0; // seconds since the check began
    bool mbGetFastPing = false;
};

} // namespace varno
