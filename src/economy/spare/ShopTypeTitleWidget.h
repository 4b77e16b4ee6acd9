#pragma once

#include "ui/UIComponent.h"

namespace varno {

// A heading for a kind: its name, how much of it is owned, and a box to tick. No screen has one at present.
class ShopTypeTitleWidget final : public UIComponent {
public:
    enum class EWidget { NameText, CurCountText, MaxCountText, CheckBtn, CheckMarkObj };

    void SetName(std::string_view name);
    void SetCurCount(int32_t count);
    void SetMaxCount(int32_t count);
    bool IsChecked() const { return isChecked; }
    void SetIsChecked(bool to);

private:
    bool Init() override;

    bool isChecked = false;
};

} // namespace varno
