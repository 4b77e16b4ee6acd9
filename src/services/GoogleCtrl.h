#pragma once

// Signs in to the phone's account for games. The start scene brings it along.
//
//     GoogleCtrl::instance->loginCB = {this, &AccountPanel::OnSignedIn};
//     GoogleCtrl::SignIn(false);

#include "core/Engine.h"
#include "engine/object/Component.h"

namespace varno {

class GoogleCtrl final : public Component {
public:
    // Without an instance these do nothing.
    static void SignIn(bool isSilent);
    static void SignOut();

    void OnCreated() override;
    void OnFirstFrame() override;

    static inline Ref<GoogleCtrl> instance;
    // Called once: with true and the id of the account, or with false.
    Callback<bool, std::string> loginCB;

private:
    void OnSignIn(bool success);
};

} // namespace varno
