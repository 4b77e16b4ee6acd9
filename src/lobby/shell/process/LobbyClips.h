#pragma once

// What may be due when the player comes into the lobby. LobbyState says which of these run, and in what order.

#include "lobby/shell/process/SequenceProcess.h"
#include "protocol/Messages.h"

namespace varno {

class UpLevelPanel;

// A match of the player's is still running. Who goes back to it leaves the lobby; only giving it up ends the step.
class ReconnectProcessClip final : public BaseProcessClip {
public:
    ReconnectProcessClip();
    bool CanStart() override { return willOpen; }
    void OnStartClip() override;

private:
    bool willOpen = false;
};

// The player has asked for another match on the result screen.
class RematchProcessClip final : public BaseProcessClip {
public:
    RematchProcessClip();
    bool CanStart() override { return needRematch; }
    void OnStartClip() override;

private:
    bool needRematch = false;
    pb::FightMode fightMode{};
};

// Today's reward for signing in, offered once. Who closes it unsigned is spared the later steps too.
class SignProcessClip final : public BaseProcessClip {
public:
    SignProcessClip();
    bool CanStart() override;
    void OnStartClip() override;

private:
    bool hasOpened = false;
};

// A beginner is asked, once, what to play. It never ends: the steps after it wait for the next visit.
class ModeProcessClip final : public BaseProcessClip {
public:
    bool CanStart() override;
    void OnStartClip() override;

private:
    bool isFirstOpen = true;
};

// A level was gained during the match.
class LevelProcessClip final : public BaseProcessClip {
public:
    LevelProcessClip();
    bool CanStart() override;
    void OnStartClip() override;

private:
    Ref<UpLevelPanel> panel;
};

// Shows a new titan pilot the weapon that the titan has been given.
class FirstGainWeaponProcessClip final : public BaseProcessClip {
public:
    FirstGainWeaponProcessClip();
    bool CanStart() override { return needOpen; }
    void OnStartClip() override;

private:
    bool needOpen = false;
    int32_t playerUid;
};

// Offers the titan tutorial, once.
class GuideRequestProcessClip final : public BaseProcessClip {
public:
    GuideRequestProcessClip();
    bool CanStart() override { return !hasOpened; }
    void OnStartClip() override;

private:
    bool hasOpened = false;
};

} // namespace varno
