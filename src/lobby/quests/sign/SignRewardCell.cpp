/*
 * Displays one day's reward and broadcasts SignPanel_Sign on a click, provided that the owner has
 * allowed clicking. Filling the cell withdraws that permission, so the owner gives it again
 * afterwards through SetCanClick.
 */
#include "lobby/quests/sign/SignRewardCell.h"

#include "core/events/EventManager.h"
#include "engine/ui/Text.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/ItemIcon.h"
#include "ui/widget/UIImage.h"

namespace varno {

DESCRIBE(SignRewardCell, UIComponent) {}

bool SignRewardCell::Init() {
    OnClick(Object(), [this] {
        if (canClick) EventManager::instance().BroadCast(EventID::SignPanel_Sign);
    });
    return true;
}

void SignRewardCell::SetCell(const SignRewardInfo& info) {
    Widget<LocalizationText>(EWidget::NameText)->SetId(info.nameId);
    SetSpriteByItemRid(Widget<UIImage>(EWidget::Icon), info.dropId);
    SetSpriteByItemRid(Widget<Image>(EWidget::SolidIcon), info.dropId);
    Widget<Text>(EWidget::CountText)->SetString(std::to_string(info.count));
    SetCanClick(false);
}

void SignRewardCell::SetCanClick(bool can) {
    // Flag and light change together, so a lit cell is one that answers a click.
    canClick = can;
    Widget(EWidget::Light)->SetActive(can);
}

} // namespace varno
