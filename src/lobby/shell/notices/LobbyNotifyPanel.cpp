#include "lobby/shell/notices/LobbyNotifyPanel.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "ui/notify/NotifyWidget.h"
#include "ui/notify/PlateNotifyCell.h"

namespace varno {
namespace {

class LobbyNotifyWidget final : public NotifyWidget<PlateNotifyCell> {
    void RegisterListener() override {
        Listen(EventID::LobbyStrNotify, [this](const std::string& text) { Notify(text); });
        Listen(EventID::LobbyIdNotify,
               [this](int32_t id) { Notify(StaticDataManager::instance().GetLocalizationText(id)); });
    }
};

DESCRIBE(LobbyNotifyWidget, NotifyQueue) {}

} // namespace

DESCRIBE(LobbyNotifyPanel, UIComponent) {}

bool LobbyNotifyPanel::Init() {
    AddWidget<LobbyNotifyWidget>(EWidget::NotifyWidget);
    return true;
}

} // namespace varno
