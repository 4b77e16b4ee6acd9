/*
 * Fills one line of the kill list from its info, either as killer, weapon and victim or as one
 * sentence. A sentence takes the killer's name slot, and the victim's slots are emptied.
 */
#include "hud/notices/BattleKillNotifyCell.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "hud/notices/BattleKillNotifyInfo.h"

namespace varno {

DESCRIBE(BattleKillNotifyCell, NotifyCell) {}

void BattleKillNotifyCell::OnInfoUpdate() {
    // The cast throws for any other kind of info, so this cell may be queued only with kills.
    const auto& kill = dynamic_cast<const BattleKillNotifyInfo&>(*Info());
    ShowPicture(EWidget::OriginFlagImage, kill.origin.flag);
    ShowName(EWidget::OriginNameText, kill.isSentence ? kill.notifyStr : kill.origin.name, kill.origin.color);
    ShowPicture(EWidget::WeaponImage, kill.weaponSprite);
    Widget(EWidget::HeadObj)->SetActive(kill.showsHead);
    ShowPicture(EWidget::TargetFlagImage, kill.isSentence ? nullptr : kill.target.flag);
    ShowName(EWidget::TargetNameText, kill.isSentence ? std::string_view() : kill.target.name, kill.target.color);
}

void BattleKillNotifyCell::ShowName(EWidget slot, std::string_view name, Color color) {
    Text& text = *Widget<Text>(slot);
    text.SetString(name);
    text.SetColor(color);
    // An empty name switches its object off, which is how a sentence clears the target.
    text.Object().SetActive(!name.empty());
}

void BattleKillNotifyCell::ShowPicture(EWidget slot, const Shared<Sprite>& sprite) {
    Image& image = *Widget<Image>(slot);
    image.SetSprite(sprite);
    image.Object().SetActive(static_cast<bool>(sprite));
}

} // namespace varno
