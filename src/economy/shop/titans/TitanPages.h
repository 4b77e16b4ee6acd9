#pragma once

// The four pages about a titan in the shop. Each takes every titan that is shown, whether it is open or not.

#include "ui/UIComponent.h"

namespace varno {

class TitanItem;

class TitanPage : public UIComponent {
protected:
    bool Init() override;
    void RegisterListener() override;
    virtual void TitanInfoShow(const TitanItem& titan) = 0;
};

class TitanInfoPanel final : public TitanPage {
public:
    enum class EWidget { Attack, Defend, Protect, Speed };

private:
    void TitanInfoShow(const TitanItem& titan) override;
};

class TitanHitDamagePanel final : public TitanPage {
public:
    enum class EWidget { HitPoint };

private:
    void TitanInfoShow(const TitanItem& titan) override;
};

class TitanWeaponInfoPanel final : public TitanPage {
public:
    enum class EWidget { NameText, Attack, ShootSpeed, FillSpeed, Special, SpecialDesc };

private:
    void TitanInfoShow(const TitanItem& titan) override;
};

class TitanSpSkillPanel final : public TitanPage {
public:
    enum class EWidget { Name, Desc, Image };

private:
    void TitanInfoShow(const TitanItem& titan) override;
};

} // namespace varno
