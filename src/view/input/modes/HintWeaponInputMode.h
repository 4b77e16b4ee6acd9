#pragma once

// For what flies in a bow: while it is pressed, a line shows the way that the shot would take. With automatic fire the
// line is always there, and the weapon goes off when it touches an enemy.

#include "battle/projectile/GrenedePath.h"
#include "core/events/Subscriptions.h"
#include "view/input/modes/PressUpInputMode.h"

namespace varno {

class HintWeaponInputMode : public PressUpInputMode {
public:
    HintWeaponInputMode();

    void Freeze() override;
    void Update(float deltaTime) override;

protected:
    void UpdateWeaponSystem() override;
    void Down() override;
    void Up() override;
    void Cancel() override;
    void Reset() override;

    virtual Vec3 GetShootEuler() const;
    virtual void ShowLine() const;
    void ShowLine(EParabolaType type, float endRadius) const;
    static void HideLine();

private:
    bool needHint = false;
    Subscriptions subscriptions;
};

} // namespace varno
