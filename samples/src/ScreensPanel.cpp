/*
 * Opens a gallery panel whose buttons try out the message box, the waiting panel and the change of
 * language. ScreensOpener creates the shared windows first, then opens ScreensPanel, and drives
 * the window manager each frame. The panel ties its buttons to actions in SetUIObject; the answers
 * to a message box come back through OnYes and OnNo and end up in answerText.
 */
#include "core/settings/GameSettings.h"
#include "core/settings/SettingManager.h"
#include "engine/time/Time.h"
#include "ui/text/LocalizationText.h"
#include "ui/window/ExceptTouchPanel.h"
#include "ui/window/MessageBox.h"
#include "ui/window/WaitingPanel.h"

namespace varno {
namespace {

// Has a button for each screen that the whole game shares.
class ScreensPanel final : public UIBase<ScreensPanel> {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Gallery/Prefabs/ScreensPanel";
    enum class EWidget { AskBtn, QueueBtn, WaitBtn, LanguageBtn, AnswerText };

protected:
    void SetUIObject() override {
        answerText = Widget<LocalizationText>(EWidget::AnswerText);
        OnClick(EWidget::AskBtn, [this] { Ask(1); });
        OnClick(EWidget::QueueBtn, [this] {
            // Asks 3, 2 and 1 without waiting for an answer, so one click requests three boxes.
            for (int32_t question = 3; question > 0; --question) Ask(question);
        });
        OnClick(EWidget::WaitBtn, [this] {
            WaitingPanel::TryOpen(WaitingID::WaitingPanel);
            // The same id as in TryOpen, so that the panel opened above is the one that closes.
            CallLater(3, [] { WaitingPanel::TryClose(WaitingID::WaitingPanel); });
        });
        OnClick(EWidget::LanguageBtn, [] {
            const I18NType now = GameSettings::instance().Language();
            // Goes round: English, German, French, and from French or anything else back to
            // English.
            const I18NType next = now == I18NType::English  ? I18NType::German
                                  : now == I18NType::German ? I18NType::French
                                                            : I18NType::English;
            SettingManager::instance().SetEnum(ESettingType::Language, next, false);
        });
    }

private:
    void Ask(int32_t question) {
        MessageBox::Show(MessageBox::notice, 990006, EMsgBtnType::No, {this, &ScreensPanel::OnNo}, EMsgBtnType::Yes,
                         {this, &ScreensPanel::OnYes}, {int64_t(question)});
    }
    void OnYes() { answerText->SetId(990007); }
    void OnNo() { answerText->SetId(990008); }

    Ref<LocalizationText> answerText;
};
DESCRIBE(ScreensPanel, UIComponent) {}

class ScreensOpener final : public Component {
public:
    void OnFirstFrame() override {
        MessageBox::CreateWindow();
        WaitingPanel::CreateWindow();
        ExceptTouchPanel::CreateWindow();
        OpenScreen<ScreensPanel>();
    }
    void OnFrame() override { UIWindowManager::instance().Update(Time::Delta()); }
};
DESCRIBE(ScreensOpener, Component) {}

} // namespace
} // namespace varno
