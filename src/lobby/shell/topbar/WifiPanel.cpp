#include "lobby/shell/topbar/WifiPanel.h"

#include "net/session/JovLobbyClient.h"

namespace varno {

DESCRIBE(WifiPanel, UIComponent) {}

void WifiPanel::SetUIObject() {
    CallEvery(REFRESS_TIME, REFRESS_TIME, [this] { Refress(); });
}

void WifiPanel::Refress() {
    const EWidget state = StateOf(JovLobbyClient::instance().ping());
    for (const EWidget icon : {EWidget::High, EWidget::Mid, EWidget::Low}) Widget(icon)->SetActive(icon == state);
}

} // namespace varno
