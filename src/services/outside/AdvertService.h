#pragma once

// Videos that the player is paid for watching.

#include "services/outside/OutsideService.h"

#include <string>

namespace varno {

class AdvertService : public OutsideService<AdvertService, class AdvertStandIn> {
public:
    virtual void Start(const std::string& appId) = 0;
    virtual void LoadVideo(const std::string& unitId) = 0;
    virtual bool IsVideoLoaded() const = 0;
    // Uses the loaded one up.
    virtual void ShowVideo() = 0;

    Delegate<std::string> onFailedToLoad;
    // It was watched to its end. Comes before onClosed.
    Delegate<> onRewarded;
    Delegate<> onClosed;
};

// Its video is a card that counts down.
class AdvertStandIn final : public AdvertService {
public:
    void Start(const std::string& appId) override;
    void LoadVideo(const std::string& unitId) override;
    bool IsVideoLoaded() const override { return loaded; }
    void ShowVideo() override;

    bool failsToLoad = false;

private:
    void OnLoadEnded();
    void OnCardEnded(bool watched);

    bool loaded = false;
};

} // namespace varno
