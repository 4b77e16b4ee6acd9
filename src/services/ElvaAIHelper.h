#pragma once

// Opens the customer support. Where there is none, nothing happens.

#include "core/Singleton.h"

namespace varno {

class ElvaAIHelper final : public Singleton<ElvaAIHelper> {
public:
    void OpenFaqs();
    // A conversation.
    void OpenElva();

private:
    void Init() override;

    bool hasClient = false;
};

} // namespace varno
