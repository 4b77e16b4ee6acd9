#pragma once

#include "ui/UIComponent.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

// Shows the titan's new weapon, and invites the player to try it in a match.
class FirstGainWeaponGuideDialog final : public UIComponent {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::FirstGainWeaponPath;
    enum class EWidget { ReturnBtn, NameText, WeaponIcon, GotoBtn };

    // What is no item ends the dialog.
    void SetWeapon(int32_t rid);

private:
    bool Init() override;
    void Dismiss();
    void GoToMatch();
};

} // namespace varno
