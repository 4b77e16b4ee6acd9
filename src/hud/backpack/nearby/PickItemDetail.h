#pragma once

// The line under the name of a nearby thing, which differs with its kind.

#include "ui/UIComponent.h"

namespace varno {

struct PickItemInfo;

class PickItemDetail : public UIComponent {
public:
    virtual void Show(const PickItemInfo& info) = 0;
};

// Of ammunition and supplies.
class PickCountDetail final : public PickItemDetail {
public:
    enum class EWidget { CountText };
    void Show(const PickItemInfo& info) override;
};

// Each of its slots is the mark for one accessory.
class PickWeaponDetail final : public PickItemDetail {
public:
    void Show(const PickItemInfo& info) override;
};

// Compares it with what he wears.
class PickEquipmentDetail final : public PickItemDetail {
public:
    enum class EWidget { CurNameText, UpRoot, DownRoot };
    void Show(const PickItemInfo& info) override;
};

} // namespace varno
