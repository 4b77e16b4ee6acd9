#pragma once

// Who logs in next. The login screen says so, and the server when it switches to another account.

#include "protocol/ClientEnums.h"

#include <string>

namespace varno {

struct SessionState {
    // Without waiting for a touch, when the login state is entered.
    static inline bool AutoLogin = false;
    // The bound account; none for a guest. Its id is a credential.
    static inline E_SDK_TYPE SdkType = E_SDK_TYPE::E_NONE;
    static inline std::string SdkID;
};

} // namespace varno
