// Counts down to the next day's tasks, in the lobby and in matches, and then asks the server for them. When a day ends
// is the server's business alone.
#pragma once

#include "core/Singleton.h"
#include "core/events/Subscriptions.h"

namespace varno {

class DailyTimeSystem final : public Singleton<DailyTimeSystem> {
public:
    // Seconds.
    double LeftTime() const { return leftTime; }
    void UpdateLogic(float deltaTime);

private:
    void Init() override;
    void UnInit() override { subscriptions.Clear(); }
    void OnDailyTimeUpdate();

    Subscriptions subscriptions;
    // A float as large as a day can't take off one frame.
    double leftTime = 0;
    bool isStart = false;
};

} // namespace varno
