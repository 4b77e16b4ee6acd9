/*
 * Keeps the tabs, the pages and the showroom's model in step with one titan, held in info, and one
 * page, held in showType. TitanInfoShow takes in a new titan and SetOpenPanel a new page. A
 * touched tab arrives twice: first as TitanDescShowToggle, on which the model may shoot, then as
 * TitanDescShowReally, on which the page changes.
 */
#include "economy/shop/titans/TitanShowRootComponent.h"

#include "economy/shop/model/TitanItem.h"
#include "economy/shop/titans/TitanDescToggleGroup.h"
#include "economy/shop/titans/TitanPages.h"
#include "economy/showroom/ShopDisplayCamera.h"
#include "economy/showroom/TitanShowComponent.h"
#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(TitanShowRootComponent, UIComponent) {}

void TitanShowRootComponent::SetUIObject() {
    toggle = AddWidget<TitanDescToggleGroup>(EWidget::ChoostList);
    titanInfo = AddWidget<TitanInfoPanel>(EWidget::TitanInfo);
    titanWeapon = AddWidget<TitanWeaponInfoPanel>(EWidget::WeaponInfo);
    titanSpSkill = AddWidget<TitanSpSkillPanel>(EWidget::SpSkill);
    titanHitDamage = AddWidget<TitanHitDamagePanel>(EWidget::HitDamage);
}

void TitanShowRootComponent::RegisterListener() {
    Listen(EventID::TitanInfoShow, &TitanShowRootComponent::TitanInfoShow);
    Listen(EventID::TitanDescShowToggle, &TitanShowRootComponent::SetAnima);
    Listen(EventID::TitanDescShowReally, [this](int32_t page) { SetOpenPanel(static_cast<TitanShowType>(page)); });
}

void TitanShowRootComponent::TitanInfoShow(const Shared<ShopItemBase>& item) {
    // Compared before info is replaced. The same titan sent again keeps its pose and does not
    // restart its animation.
    const bool isNew = !info || info->GetUniqueID() != item->GetUniqueID();
    // An item that is not a titan leaves info null, which the methods below check for.
    info = std::dynamic_pointer_cast<TitanItem>(item);
    if (const Ref<TitanShowComponent> model = isNew ? SetTitanAnimaObj() : nullptr) {
        model->PlaySelectAnima();
        // Turns the model straight again, since SetAnima may have left it turned for shooting.
        model->Object().SetLocalEuler({});
    }
}

void TitanShowRootComponent::SetOpenPanel(TitanShowType page) {
    using enum TitanShowType;
    showType = page;
    // Uses Mark because SetSelected would broadcast TitanDescShowReally again and lead back here.
    toggle->Mark(static_cast<int32_t>(page));
    // HitDamage keeps the info page on along with its own.
    titanInfo->SetActive(page == TitanInfo || page == HitDamage);
    titanWeapon->SetActive(page == WeaponInfo);
    titanHitDamage->SetActive(page == HitDamage);
    // Must follow the change of showType, from which the model's material is chosen.
    SetTitanAnimaObj();
    SetSkillShow();
}

// The skill's tab is the last of the group: with a count of 4 it has index 3. It is there just for
// titans with a skill title.
void TitanShowRootComponent::SetSkillShow(const TitanItem& titan) {
    const int32_t last = toggle->GetGroupCount() - 1;
    titan.SkillTitle != 0 ? toggle->AddNewToggleCell(last) : toggle->RemoveToggleCell(last);
    SetSkillShow();
}

void TitanShowRootComponent::SetSkillShow() {
    // A titan without a skill keeps the page hidden even while showType is SpSkill. Before a titan
    // has come, the page may show.
    titanSpSkill->SetActive(showType == TitanShowType::SpSkill && (!info || info->SkillTitle != 0));
}

void TitanShowRootComponent::SetAnima(int32_t toggleIndex) {
    constexpr float firingYaw = 135; // past the player, into the depth
    // The model shoots for the info tab alone, and not before there is a titan.
    if (static_cast<TitanShowType>(toggleIndex) != TitanShowType::TitanInfo || !info) return;
    const Ref<TitanShowComponent> model = ShopDisplayCamera::GetTitanNotUseDic(info->GetUniqueID());
    if (!model) return;
    model->PlayShootAnima();
    // A model that cannot shoot now keeps the direction it had.
    if (!model->IsCanotPlayShoot()) model->Object().SetLocalEuler({0, firingYaw, 0});
}

// Asks GetTitan just when GetTitanNotUseDic finds nothing. The result can be empty, so callers
// must check it.
Ref<TitanShowComponent> TitanShowRootComponent::SetTitanAnimaObj() const {
    using enum TitanShowComponent::EState;
    if (!info) return {};
    Ref<TitanShowComponent> model = ShopDisplayCamera::GetTitanNotUseDic(info->GetUniqueID());
    if (!model) model = ShopDisplayCamera::GetTitan(info->GetUniqueID());
    // Set on each call, so that leaving HitDamage brings the normal look back.
    if (model) model->SetJovMaterial(showType == TitanShowType::HitDamage ? Weakness : Normal);
    return model;
}

} // namespace varno
