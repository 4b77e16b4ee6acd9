#pragma once

// The page of an activity: its chests, or the ring of one of them. It only shows. The servers know no roll, so nothing
// is paid or won.

#include "ui/UIComponent.h"

namespace varno {

class GacyaPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Lobby/Prefabs/GacyaPanel";
    enum class EWidget { EventWidget, RoolWidget, ReturnBtn };

    // GacyaPanel_ShowEvent then says which activity.
    static void OpenPanel();

private:
    bool Init() override;
};

} // namespace varno
