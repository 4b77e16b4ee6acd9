#pragma once

// Keeps one rewarded video loaded, plays it, and asks for the reward that the player has watched it for.
//
//     AdmobCtrl::instance().advGetType = pb::ADV_TITAN_SUPPLY;
//     AdmobCtrl::instance().PlayRewardVideo();

#include "core/Hooks.h"
#include "core/MonoSingleton.h"
#include "protocol/Messages.h"

namespace varno {

struct AdvertHooks {
    // Shortens the upgrade that runs.
    Hook<void()> SendAdvUpgrade{"SendAdvUpgrade"};
};

class AdmobCtrl final : public MonoSingleton<AdmobCtrl> {
public:
    // The first one is there some four seconds after the first question, and the next not before the last is paid.
    bool IsRewardVideoReady() const;
    // Without a video there is no reward, and the caller is not told.
    void PlayRewardVideo();

    // Read when the reward comes.
    pb::AdvRewardType advGetType{};

private:
    enum class E_STATE { E_INIT, E_STARTLOAD, E_LOADING, E_READY, E_PLAYING, E_LOADFAIL };

    void Init() override;
    void Poll();
    void TakeLoadedVideo();
    void OnFailedToLoad(const std::string& message);
    void OnRewarded();
    void OnClosed();

    E_STATE meState = E_STATE::E_INIT;
    int32_t iCurrentTime = 0; // failures in a row
    double fNextLoadTime = 0;
};

} // namespace varno
