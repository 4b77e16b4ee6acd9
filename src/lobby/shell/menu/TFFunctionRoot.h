#pragma once

#include "lobby/shell/menu/TFFunctionPanel.h"

namespace varno {

// The buttons on the lobby's root panel that open the menu, and the way in for all others, who broadcast.
class TFFunctionRoot final : public UIBase<TFFunctionRoot> {
public:
    enum class EWidget { Setting, Support, FaceBook, GooglePlay };

    static void ReallyOpen(FunctionType page);

private:
    void SetUIObject() override;
    void RegisterListener() override;
};

} // namespace varno
