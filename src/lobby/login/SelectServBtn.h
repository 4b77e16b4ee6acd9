#pragma once

#include "engine/ui/Text.h"
#include "ui/UIComponent.h"

namespace varno {

// Names the selected zone, and opens and closes the list of them.
class SelectServBtn final : public UIComponent {
public:
    enum class EWidget { NameText, UpArrow, DownArrow };

    void SetName(std::string_view name) { nameText->SetString(name); }
    void SetOpen(bool open);

private:
    bool Init() override;

    Ref<Text> nameText;
    Ref<GameObject> upArrowObj;
    Ref<GameObject> downArrowObj;
};

} // namespace varno
