#include "lobby/login/ServerCell.h"

#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(ServerCell, UICell) {}

bool ServerCell::Init() {
    nameText = Widget<Text>(EWidget::NameText);
    OnClick(Object(), [this] { EventManager::instance().BroadCast(EventID::LoginPanel_ServerCell_Selected, info); });
    return true;
}

void ServerCell::SetCell(const ListItem& item) {
    info = item.Record<ServerCellInfo>();
    nameText->SetString(info->nameStr);
}

} // namespace varno
