#pragma once

// The phone's own account for games, to which a player can bind his.

#include "services/outside/OutsideService.h"
#include "services/outside/StandIns.h"

namespace varno {

class GameServices : public OutsideService<GameServices, class GameServicesStandIn> {
public:
    // What the game wants to know of whoever signs in.
    struct Config {
        bool email = false;
        bool idToken = false;
        bool serverAuthCode = false;
    };

    virtual void Start(const Config& config) = 0;
    // A silent one asks the player nothing.
    virtual void SignIn(bool silent, const Callback<bool>& answer) = 0;
    virtual void SignOut() = 0;
    // Empty unless somebody is signed in.
    virtual std::string UserId() const = 0;
};

class GameServicesStandIn final : public GameServices {
public:
    void Start(const Config&) override { StandIns::Note("game services", "start"); }
    void SignIn(bool silent, const Callback<bool>& answer) override {
        StandIns::Note("game services", silent ? "sign in silently" : "sign in");
        StandIns::AnswerLater({this, [this, answer] { answer(signedIn = !playerCancels); }});
    }
    void SignOut() override {
        StandIns::Note("game services", "sign out");
        signedIn = false;
    }
    std::string UserId() const override { return signedIn ? StandIns::AccountId("game services") : ""; }

    bool playerCancels = false;

private:
    bool signedIn = false;
};

} // namespace varno
