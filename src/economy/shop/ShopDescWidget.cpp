/*
 * Describes what is selected in the shop and steers the camera that displays it. SetItem,
 * SetDescprib and HeroSkillSetPanel each choose which of name, description, buttons and titan part
 * are seen, so the last call decides. Drags over the touch area go to the display camera, which is
 * switched on and off with this widget.
 */
#include "economy/shop/ShopDescWidget.h"

#include "economy/shop/Gender.h"
#include "economy/shop/agents/HeroInfo.h"
#include "economy/shop/agents/HeroPriceComponent.h"
#include "economy/shop/model/TitanItem.h"
#include "economy/shop/titans/TitanShowRootComponent.h"
#include "economy/showroom/ShopDisplayCamera.h"
#include "lobby/LobbyEvents.h"
#include "ui/text/LocalizationText.h"
#include "ui/touch/UIEventListener.h"

namespace varno {

DESCRIBE(ShopDescWidget, UIComponent) {}

bool ShopDescWidget::Init() {
    nameText = Widget<LocalizationText>(EWidget::NameText);
    descText = Widget<LocalizationText>(EWidget::DescText);
    BtnContain = AddWidget<HeroPriceComponent>(EWidget::BtnContain);
    TitanContain = AddWidget<TitanShowRootComponent>(EWidget::TitanContain);

    constexpr float pixelsADegree = 3;
    const Ref<UIDragEventListener> finger = UIDragEventListener::Get(Widget(EWidget::TouchArea));
    finger->SetEvent(UIEventType::PointerDown, this, [](UIEvent*) { ShopDisplayCamera::HandleDown(); });
    // The movement is divided by 3, so a drag of 90 pixels passes on 30.
    finger->SetEvent(UIEventType::Drag, this,
                     [](UIEvent* e) { ShopDisplayCamera::Input(e->m_eventData->movement / pixelsADegree); });
    finger->SetEvent(UIEventType::PointerUp, this, [](UIEvent*) { ShopDisplayCamera::HandleUp(); });
    return true;
}

void ShopDescWidget::RegisterListener() {
    Listen(EventID::HeroSkillSetPanel, &ShopDescWidget::HeroSkillSetPanel);
    Listen(EventID::HeroSelectedUpdate, &ShopDescWidget::RefressUI);
}

void ShopDescWidget::RefressUI(const Shared<HeroInfo>& hero) {
    BtnContain->RefressUI(hero);
    // The buttons take the hero even while hidden, but the camera turns to him only when they
    // show, so that another kind of item stays in view.
    if (BtnContain->IsActive()) ShopDisplayCamera::SetObj(hero->GetUniqueID());
}

void ShopDescWidget::SetActive(bool isActive) {
    ShopDisplayCamera::SetActive(isActive);
    UIComponent::SetActive(isActive);
}

void ShopDescWidget::SetItem(const Shared<ShopItemBase>& item) {
    // Null counts as no titan, so the parts can be hidden before the return below.
    const bool isTitan = item && item->type == EShopItemType::Titan;
    nameText->SetActive(item != nullptr);
    descText->SetActive(false);
    BtnContain->SetActive(false);
    TitanContain->SetActive(isTitan);
    if (!item) return;
    nameText->SetId(item->titleId);
    if (isTitan) {
        EventManager::instance().BroadCast(EventID::TitanInfoShow, item);
        // ItemTypeShow still holds the type of the item before. Going from titan to titan keeps
        // the page that is open; coming from another type starts at TitanInfo.
        if (ItemTypeShow != EShopItemType::Titan) TitanContain->SetOpenPanel(TitanShowType::TitanInfo);
        // The cast rests on the type tested above: an item marked Titan has to be a TitanItem.
        TitanContain->SetSkillShow(static_cast<const TitanItem&>(*item));
    }
    // Set last, because the test above needs the old value. A null item returns earlier and leaves
    // it as it was.
    ItemTypeShow = item->type;
}

void ShopDescWidget::SetDescprib(int32_t textId) {
    nameText->SetActive(false);
    descText->SetActive(true);
    descText->SetId(textId);
    BtnContain->SetActive(false);
    TitanContain->SetActive(false);
}

void ShopDescWidget::HeroSkillSetPanel(bool isShown) {
    if (isShown) SetDescprib(0);
    // Must follow SetDescprib, which hides the buttons. When isShown is false only the buttons
    // change.
    BtnContain->SetActive(isShown);
}

void ShopDescWidget::SetAvatar(int32_t rid, bool forward) {
    // The figure follows the equipped agent's gender, not the item's.
    ShopDisplayCamera::SetAvatar(rid, JovUtility::LocalPlayerGender());
    ShopDisplayCamera::SetRotate(forward ? 180 : 0);
}

void ShopDescWidget::SetParachute(int32_t baseRid, int32_t patternRid) {
    ShopDisplayCamera::SetParachute(baseRid, patternRid);
}

} // namespace varno
