#include "lobby/shell/topbar/WifiPanel.h"

#include "net/session/JovLobbyClient.h"

namespace varno {

DESCRIBE(WifiPanel, UIComponent) {}

void WifiPanel::SetUIObject() {
    CallEvery(REFRESS_TIME, REFRESS_TIME, [this] { Refress(); });
}

void WifiPanel::Refress() {
    const JovLobbyClient& link = JovLobbyClient::instance();
    // Without a link the ping is 0, which would look like the best of all.
    const EWidget state = link.IsConnected() ? StateOf(link.ping()) : EWidget::Low;
    for (const EWidget icon : {EWidget::High, EWidget::Mid, EWidget::Low}) Widget(icon)->SetActive(icon == state);
}

} // namespace varno
