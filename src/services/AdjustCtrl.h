#pragma once

// Reports to the attribution service that knows events by token. When, and what with, stands in Funnel.h.

#include "core/MonoSingleton.h"
#include "services/outside/TokenAttributionService.h"

namespace varno {

class AdjustCtrl final : public MonoSingleton<AdjustCtrl> {
public:
    // Tokens belong to our account with the service, so each is a setting of the deployment.
    struct Token {
        std::string_view setting;
    };
    static constexpr Token EVENT_CREATECHARA{"tokenCreateCharacter"};
    static constexpr Token EVENT_STARTMATCH{"tokenStartMatch"};
    static constexpr Token EVENT_LOADINGSTART{"tokenLoadingStart"};
    static constexpr Token EVENT_FIRSTLOADINGSTART{"tokenFirstLoadingStart"};
    static constexpr Token EVENT_LOADINGEND{"tokenLoadingEnd"};
    static constexpr Token EVENT_FIRSTLOADINGEND{"tokenFirstLoadingEnd"};
    static constexpr Token EVENT_BATTLESTART{"tokenBattleStart"};
    static constexpr Token EVENT_BATTLEEND{"tokenBattleEnd"};
    static constexpr Token EVENT_SECONDDAY{"tokenSecondDay"};

    void TrackEvent(Token token);
    // Each of a player's first ten battles has two tokens of its own.
    void EventBattleStartCount();
    void EventBattleEndCount();
    void SecondDayLogin();

    void EnableTrack(bool on);
    std::string GetAdid() const;
    // Asks for the advertising id, and answers what it knows so far.
    std::string GetDeviceIdentifier();

private:
    void Init() override;
    void TrackBattle(std::string_view listSetting);
    void LogReport(const TokenAttributionService::Report& report);

    std::string deviceIdentifier;
};

} // namespace varno
