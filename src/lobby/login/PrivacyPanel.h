#pragma once

// The privacy terms, to which players in Europe must agree before the lobby opens. Later they may read them again, and
// withdraw; then they are logged in anew and asked once more.

#include "engine/ui/control/Button.h"
#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class PrivacyPanel final : public UIBase<PrivacyPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::privacyPath;
    enum class EWidget {
        TermsText,
        CancelBtn,
        ConfirmContain,
        AgeBtn,
        ConfirmBtn,
        CloseBtn,
        PopContain,
        PopCancelBtn,
        PopConfirmBtn,
        TitleText,
        AgreeBtn
    };

    static bool IsFromEurope();
    // Shows it as fits the player's consent, but only to players in Europe.
    static void OpenPravicyCheck(const Ref<PrivacyPanel>& panel);
    // One who has agreed can withdraw or close; all others can only agree.
    void SetOpenType(bool isConfirm);

private:
    void SetUIObject() override;
    void RegisterListener() override;

    void InitData();
    void Tick(bool& box);
    void ClickPopConfirm();
    void UnpdateGDRP();

    Ref<GameObject> popContain;
    Ref<Button> agreeBtn;
    bool isAgeOK = false;
    bool isConfirmOK = false;
};

} // namespace varno
