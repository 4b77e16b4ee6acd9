// The way to the day's tasks, with a dot while a reward waits there.
#pragma once

#include "ui/UIComponent.h"

namespace varno {

class EventBtn final : public UIComponent {
public:
    enum class EWidget { RedPoint };

    static void OnEventBtnClicked();

private:
    bool Init() override;
    void RegisterListener() override;
    void UpdateWidget();
};

} // namespace varno
