#pragma once

// Short notices that pass over whatever the lobby shows. Any screen raises one:
//
//     EventManager::instance().BroadCast(EventID::LobbyIdNotify, textId);   // or LobbyStrNotify with the text itself

#include "ui/UIComponent.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class LobbyNotifyPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::LobbyNotifyPanelPath;
    enum class EWidget { NotifyWidget };

    WindowKind KindOfWindow() const override { return WindowKind::OnTop; }

private:
    bool Init() override;
};

} // namespace varno
