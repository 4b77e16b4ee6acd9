/*
 * Signs the player in and out through one surviving component. The first to be created takes the
 * static instance and outlives scene changes; it alone starts the service. The static calls go
 * through it, and OnSignIn passes the outcome to loginCB, which has to be set before SignIn.
 */
#include "services/GoogleCtrl.h"

#include "engine/base/Log.h"
#include "engine/object/GameObject.h"
#include "services/outside/GameServices.h"

namespace varno {

DESCRIBE(GoogleCtrl, Component) {}

void GoogleCtrl::OnCreated() {
    // A later copy leaves a living instance alone; one that is about to be destroyed is replaced.
    if (instance && !instance->Doomed()) return;
    instance = this;
    Object().KeepAcrossScenes();
}

void GoogleCtrl::OnFirstFrame() {
    if (instance.Get() == this) GameServices::Get().Start({.email = true, .idToken = true, .serverAuthCode = true});
}

void GoogleCtrl::SignIn(bool isSilent) {
    if (!instance) return;
    Log::Warning("Signing in to the game services, silently: {}", isSilent);
    GameServices::Get().SignIn(isSilent, {instance.Get(), &GoogleCtrl::OnSignIn});
}

void GoogleCtrl::OnSignIn(bool success) {
    if (!success) Log::Info("The sign-in to the game services has failed");
    // Taken out first: it may begin the next sign-in.
    std::exchange(loginCB, {})(success, success ? GameServices::Get().UserId() : "");
}

void GoogleCtrl::SignOut() {
    // An empty user id means that nobody is signed in.
    if (instance && !GameServices::Get().UserId().empty()) GameServices::Get().SignOut();
}

} // namespace varno
