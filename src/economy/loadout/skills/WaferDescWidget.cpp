/*
 * Shows a card with a skill's name and description next to the pressed widget, on one event, and
 * hides it on another. Show sets the texts, then the height that follows from them, then the
 * position.
 */
#include "economy/loadout/skills/WaferDescWidget.h"

#include "data/StaticDataManager.h"
#include "economy/chips/tips/TipPlace.h"
#include "economy/loadout/items/TFPilotSkill.h"
#include "economy/loadout/items/TitanSkillInfo.h"
#include "lobby/LobbyEvents.h"
#include "ui/text/LocalizationText.h"
#include "ui/touch/UIEvent.h"
#include "ui/widget/TextDisplayWidget.h"

namespace varno {

DESCRIBE(WaferDescWidget, UIComponent) {}

bool WaferDescWidget::Init() {
    nameText = Widget<LocalizationText>(EWidget::NameText);
    descWidget = AddWidget<TextDisplayWidget>(EWidget::DescText);
    // Measured once, before Show changes the height. With 80 here, a text of 40 gives a card of
    // 120 and a following text of 20 gives 100, so heights do not add up from press to press.
    initHeight = Widget<Rectangle>(Object())->Height();
    return true;
}

void WaferDescWidget::RegisterListener() {
    Listen(EventID::WaferSkill_Info_Show, &WaferDescWidget::Show);
    Listen(EventID::WaferSkill_Info_Hide, &WaferDescWidget::Hide);
}

void WaferDescWidget::Show(const Shared<TFItemSuper>& skill, UIEvent* press) {
    if (!skill) return;
    nameText->SetId(skill->title);
    if (const auto* ofPilot = dynamic_cast<const TFPilotSkill*>(skill.get())) {
        descWidget->SetText(StaticDataManager::instance().GetLocalizationText(ofPilot->desc));
    } else if (const auto* ofTitan = dynamic_cast<const TitanSkillInfo*>(skill.get())) {
        descWidget->SetText(ofTitan->textList);
    }
    SetActive(true);

    Rectangle& card = *Widget<Rectangle>(Object());
    card.SetHeight(initHeight + Widget<Text>(EWidget::DescText)->PreferredHeight());
    const GameObject& pressed = *press->m_widget;
    // The card is moved by half the pressed widget's size, for a widget of 100 by 60 by 50 and 30.
    TipPlace::MoveTo(card, TipPlace::PointOf(pressed, card) - pressed.Get<Rectangle>()->Size() / 2.0f);
}

} // namespace varno
