#pragma once

// Says what a task chip asks and gives, and how often it has given that, for as long as a finger rests on the chip.

#include "ui/UIComponent.h"

namespace varno {

class CountWidget;
class TextDisplayWidget;

class BattleTaskDescWidget final : public UIComponent {
public:
    enum class EWidget { NameText, Count, DescText };

private:
    bool Init() override;
    void RegisterListener() override;
    void Show(int32_t rid, int32_t level, UIEvent* touch);
    void ShowCount();
    void PlaceBeside(const GameObject& pressed);

    Ref<CountWidget> countWidget;
    Ref<TextDisplayWidget> descWidget;
    int32_t taskRid = 0;
};

} // namespace varno
