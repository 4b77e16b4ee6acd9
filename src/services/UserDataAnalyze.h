#pragma once

// Who comes back on the second, third and seventh day? Reported by what the player chose about the tutorial, and by the
// modes that he has played.

#include "core/MonoSingleton.h"
#include "core/events/Subscriptions.h"

namespace varno {

class UserDataAnalyze final : public MonoSingleton<UserDataAnalyze> {
public:
    // When the login screen opens.
    void InitData();
    // When the player starts from there.
    void UpdateTutorial();
    void UpdatePlayMode();

    // Only the first choice counts.
    void SkipToturial(bool bTrue);
    void PlayMode(bool bTitan);

    void TrackEvent(const std::string& name);

private:
    // A tag as it is stored: one of these, plus 1 once decided, plus 10 for each step of the days that were reported.
    enum Tag : int32_t {
        NoChoice = 100000,
        Skipped = 101000,
        Entered = 102000,
        NoBattle = 200000,
        OnlyTitan = 201000,
        OnlyVarno = 202000,
        Both = 203000
    };

    void Init() override;
    void ReportDay(int32_t& tag, std::string_view key);

    Subscriptions subscriptions;
    int32_t miTutorialTag = NoChoice;
    int32_t miModeTag = NoBattle;
    int32_t miNowDay = 0;
};

} // namespace varno
