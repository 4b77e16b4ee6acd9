/*
 * Shows and hides the parts of the tutorial's overlay as guide events ask for them. Init fills the
 * template with the closing page, three text boxes and the script; from then on the script
 * broadcasts and the panel's listeners switch children on and off. Touches go back as GuideToNext,
 * and both ways out end in LeaveTheTutorial, one of them after a question.
 */
#include "hud/guide/FirstGuidePanel.h"

#include "core/events/EventManager.h"
#include "data/UISpriteUtility.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/states/GameManager.h"
#include "hud/guide/GuideTextBox.h"
#include "hud/guide/TutorialScript.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/ShowOnlyChild.h"
#include "ui/window/MessageBox.h"

namespace varno {

namespace {

void LeaveTheTutorial() {
    // Announced before the state changes, since TutorialScript ends the fight on this event.
    EventManager::instance().BroadCast(EventID::GuideReturn);
    GameManager::instance().ChangeState(EStateType::LobbyState);
}

void AskToLeaveTheTutorial() {
    constexpr int32_t reallyLeaveText = 80075;
    MessageBox::Show(MessageBox::notice, reallyLeaveText, EMsgBtnType::Confirm, &LeaveTheTutorial, EMsgBtnType::Cancel,
                     {});
}

} // namespace

// The closing page, in place of a match's result.
class DummySettlementPanel final : public UIComponent {
public:
    enum class EWidget { FlagImage, NameText, ReturnBtn };

private:
    bool Init() override {
        Widget<Image>(EWidget::FlagImage)->SetSprite(UISpriteUtility::GetNationSprite(Models().PlayerPM()->nation));
        Widget<Text>(EWidget::NameText)->SetString(Models().PlayerPM()->nickname);
        OnClick(EWidget::ReturnBtn, &LeaveTheTutorial);
        return true;
    }
};

DESCRIBE(DummySettlementPanel, UIComponent) {}
DESCRIBE(FirstGuidePanel, UIComponent) {}

bool FirstGuidePanel::Init() {
    AddWidget<DummySettlementPanel>(EWidget::LastGuide);
    OnClick(EWidget::FirstGuide, EventID::GuideToNext);
    // The number is the place a box answers to; a text sent to another place is ignored by it.
    AddWidget<GuideTextBox>(EWidget::TextBox, 0);
    AddWidget<GuideTextBox>(EWidget::TextBox2, 1);
    AddWidget<GuideTextBox>(EWidget::TextBox3, 2);
    OnClick(EWidget::ReturnBtn, &AskToLeaveTheTutorial);
    AddWidget<TutorialScript>(EWidget::Script);
    return true;
}

void FirstGuidePanel::RegisterListener() {
    Listen(EventID::GuideReset, &FirstGuidePanel::Reset);
    Listen(EventID::GuideByPanel, &FirstGuidePanel::ShowPage);
    Listen(EventID::GuideByArrow, [this](int32_t index) { ShowOnlyChild(*Widget(EWidget::ArrowInventory), index); });
    Listen(EventID::GuideByCircle, [this](int32_t index) { ShowOnlyChild(*Widget(EWidget::CircleInventory), index); });
    Listen(EventID::GuideByArea, [this](int32_t shown) { ShowByBits(EWidget::TouchInventory, shown); });
    // A set bit lifts a mask, so the bits are turned round before they are shown. For the mask at
    // child 2 the script sends ~4, which becomes 4 again here and shows that child alone; for a
    // step without a mask it sends ~0, and all are hidden.
    Listen(EventID::GuideByMask, [this](int32_t lifted) { ShowByBits(EWidget::MaskInventory, ~lifted); });
}

void FirstGuidePanel::ShowPage(int32_t page) {
    // Only switches on. The first page goes with Reset, the last one stays.
    Widget(page == 0 ? EWidget::FirstGuide : EWidget::LastGuide)->SetActive(true);
}

void FirstGuidePanel::ShowByBits(EWidget inventory, int32_t bits) {
    GameObject& parent = *Widget(inventory);
    // Bit i belongs to child i: 5 shows children 0 and 2 and hides the others. The remainder is
    // taken before the shift, which keeps the shift below the width of the number.
    for (int32_t i = 0; i < parent.ChildCount(); ++i) parent.ChildAt(i).SetActive(bits >> i % 32 & 1);
}

// The masks stay as they are.
void FirstGuidePanel::Reset() {
    Widget(EWidget::FirstGuide)->SetActive(false);
    for (const EWidget inventory : {EWidget::ArrowInventory, EWidget::CircleInventory, EWidget::TouchInventory}) {
        ShowByBits(inventory, 0);
    }
}

} // namespace varno
