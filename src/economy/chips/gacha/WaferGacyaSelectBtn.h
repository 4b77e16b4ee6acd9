#pragma once

// Rolls once or many times, for the price that it shows.

#include "ui/UIComponent.h"

namespace varno {

struct WaferGacyaSelectBtnInfo;

class WaferGacyaSelectBtn final : public UIComponent {
public:
    enum class EWidget { Text, Icon, Count };

    void SetInfo(const Shared<WaferGacyaSelectBtnInfo>& info);
    // Asks the server, and sets the strip going without waiting for the answer.
    static void Roll(const Shared<WaferGacyaSelectBtnInfo>& info);

private:
    bool Init() override;
    void OnClicked();

    Shared<WaferGacyaSelectBtnInfo> btnInfo;
};

} // namespace varno
