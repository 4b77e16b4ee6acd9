#pragma once

// Asks before a chip of worth is chosen to be fed to another. It is opened by WaferCompose_Warn and answers with
// WaferCompose_Warn_Reply.

#include "ui/UIComponent.h"

namespace varno {

class MultiToggle;

enum class EWaferComposeWarnType : int32_t { None, Quality, Level };

class WaferComposeWarnDialog final : public UIComponent {
public:
    enum class EWidget { ConfirmBtn, CancelBtn, QualityRoot, LevelRoot, Toggle };

    // As if the player had said no. Nothing happens while it is closed.
    void Cancel();

private:
    bool Init() override;
    void RegisterListener() override;
    void OnWarn(EWaferComposeWarnType type);
    void Reply(bool isConfirmed, bool skip);

    // Not to be asked again.
    Ref<MultiToggle> toggle;
    EWaferComposeWarnType warnType = EWaferComposeWarnType::None;
};

} // namespace varno
