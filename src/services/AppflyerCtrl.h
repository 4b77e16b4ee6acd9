#pragma once

// Reports to the attribution service that knows events by name. When, and what with, stands in Funnel.h.

#include "core/MonoSingleton.h"

namespace varno {

class AppflyerCtrl final : public MonoSingleton<AppflyerCtrl> {
public:
    static constexpr const char* EVENT_CREATECHARA = "CREATE_CHARACTER";
    static constexpr const char* EVENT_STARTMATCH = "START_MATCH";
    static constexpr const char* EVENT_LOADINGSTART = "LOADING_START";
    static constexpr const char* EVENT_FIRSTLOADINGSTART = "FIRST_LOADING_START";
    static constexpr const char* EVENT_LOADINGEND = "LOADING_END";
    static constexpr const char* EVENT_FIRSTLOADINGEND = "FIRST_LOADING_END";
    static constexpr const char* EVENT_BATTLESTART = "BATTLE_START";
    static constexpr const char* EVENT_BATTLEEND = "BATTLE_END";
    static constexpr const char* EVENT_SECONDDAY = "SECONDDAY_LOGIN";

    void TrackEvent(const std::string& name);
    void TrackEvent(const std::string& name, const std::string& value);
    // "BATTLE_START1" to "BATTLE_START10", and the same of the ends.
    void EventBattleStartCount() { TrackBattle(EVENT_BATTLESTART); }
    void EventBattleEndCount() { TrackBattle(EVENT_BATTLEEND); }
    void SecondDayLogin();

private:
    void Init() override;
    void TrackBattle(const std::string& name);
};

} // namespace varno
