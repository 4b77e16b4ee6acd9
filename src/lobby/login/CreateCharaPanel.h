#pragma once

// Asks a new player for name and sex, then for the nation, and asks the server for that character. When the server
// refuses, its reason is shown in a box and the panel stays.

#include "engine/ui/control/Button.h"
#include "engine/ui/control/InputField.h"
#include "protocol/ClientEnums.h"
#include "ui/UIComponent.h"

namespace varno {

class MultiToggle;

class CreateCharaPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Login/Prefabs/CreateCharaPanel";
    enum class EWidget { MaleToggle, FemaleToggle, NameInput, CreateBtn, HelpBtn, BtnCountry, BtnCountry2 };

    // What was typed, without blanks and no longer than servers take it.
    std::string getNickname() const;

    void OnFrame() override;

private:
    static constexpr float ClickCoolDown = 5;       // seconds
    static constexpr int32_t kMaxNicknameSize = 15; // UTF-16 units

    bool Init() override;
    void RegisterListener() override;

    void ChooseSex(ECharactorSex chosen);
    void OnCreateBtnClicked();
    void OenCountryPanel();
    void FinishInitSet(const std::string& nickname);

    Ref<MultiToggle> maleToggle;
    Ref<MultiToggle> femaleToggle;
    Ref<InputField> nameInput;
    Ref<Button> createBtn;
    ECharactorSex sex = ECharactorSex::Male;
    // Seconds until the create button may be pressed again.
    float curTime = 0;
};

} // namespace varno
