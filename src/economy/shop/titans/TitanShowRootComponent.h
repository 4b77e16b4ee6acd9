#pragma once

// The pages about the titan in the shop's preview, and what the model does for each: it arrives when it is new, fires
// for its scores and points out its weak spot.

#include "ui/UIBase.h"

namespace varno {

class ShopItemBase;
class TitanDescToggleGroup;
class TitanItem;
class TitanShowComponent;

// In the order of their tabs.
enum class TitanShowType : int32_t { TitanInfo, HitDamage, WeaponInfo, SpSkill };

class TitanShowRootComponent final : public UIBase<TitanShowRootComponent> {
public:
    enum class EWidget { ChoostList, TitanInfo, WeaponInfo, SpSkill, HitDamage };

    void SetOpenPanel(TitanShowType page);
    // A titan without a special skill has neither its tab nor its page.
    void SetSkillShow(const TitanItem& titan);

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void TitanInfoShow(const Shared<ShopItemBase>& item);
    void SetSkillShow();
    void SetAnima(int32_t toggleIndex);
    // In the colours of the open page. None when there is no such model.
    Ref<TitanShowComponent> SetTitanAnimaObj() const;

    Ref<TitanDescToggleGroup> toggle;
    Ref<UIComponent> titanInfo;
    Ref<UIComponent> titanWeapon;
    Ref<UIComponent> titanSpSkill;
    Ref<UIComponent> titanHitDamage;
    TitanShowType showType = TitanShowType::TitanInfo;
    Shared<TitanItem> info;
};

} // namespace varno
