#pragma once

// The social network: a player can bind his account to his account there, and share links.

#include "services/outside/OutsideService.h"

#include <optional>
#include <string>

namespace varno {

class SocialService : public OutsideService<SocialService, class SocialStandIn> {
public:
    struct Login {
        bool loggedIn = false;
        std::string userId;
        std::vector<std::string> permissions;
    };
    struct Share {
        // Also when the player has cancelled.
        std::optional<std::string> error;
        std::string postId;
    };
    using Parameters = std::vector<std::pair<std::string, std::string>>;

    // Its own screens cover the game: `onGameShown` says when that begins and ends.
    virtual void Start(const Callback<>& onStarted, const Callback<bool>& onGameShown) = 0;
    virtual bool IsStarted() const = 0;
    virtual void ActivateApp() = 0;
    virtual void LogIn(const std::vector<std::string>& permissions, const Callback<Login>& answer) = 0;
    virtual void LogOut() = 0;
    virtual void ShareLink(const std::string& url, const Callback<Share>& answer) = 0;
    virtual void ReportTutorialCompleted(const Parameters& parameters) = 0;
};

class SocialStandIn final : public SocialService {
public:
    void Start(const Callback<>& onStarted, const Callback<bool>& onGameShown) override;
    bool IsStarted() const override { return started; }
    void ActivateApp() override;
    void LogIn(const std::vector<std::string>& permissions, const Callback<Login>& answer) override;
    void LogOut() override;
    void ShareLink(const std::string& url, const Callback<Share>& answer) override;
    void ReportTutorialCompleted(const Parameters& parameters) override;

    bool playerCancels = false;

private:
    Callback<bool> onGameShown;
    bool started = false;
};

} // namespace varno
