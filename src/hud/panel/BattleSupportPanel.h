#pragma once

// Help during a match: a report of what is wrong and where, and the way to give up.

#include "ui/UIBase.h"

namespace engine {
class Button;
class InputField;
class Text;
} // namespace engine

namespace varno {

class LocalizationText;
class MultiToggle;

class BattleSupportPanel final : public UIBase<BattleSupportPanel>, public IUpdatable {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Common/Prefabs/BattleSupportBox";
    static constexpr Event openedBy = EventID::BattleSupportPanel_Opened;
    enum class EWidget {
        LinkBtn,
        MailBtn,
        ReturnBtn,
        SubmitBtn,
        CanelBtn,
        ToggleStart, // a slot for each reason
        ToggleEnd = 16,
        InputField,
        IdRoot,
        IdText,
        PosRoot,
        XText,
        ZText,
        FAQSBtn,
        SubmitText
    };

    WindowKind KindOfWindow() const override { return WindowKind::OnTop; }
    void OnFrame() override;
    void UpdateFloat(float deltaTime) override;

private:
    static constexpr float IntervalTime = 60;

    void SetUIObject() override;
    void RegisterListener() override;
    void Submit();
    void OnSubmitted();
    void AskToReturn();
    void ReturnToLobby();

    std::vector<Ref<MultiToggle>> toggleList;
    Ref<Text> xText, zText;
    Ref<LocalizationText> submitText;
    bool canSend = true;
    float curTime = 0; // until he may send again
};

} // namespace varno
