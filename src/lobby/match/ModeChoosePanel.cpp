/*
 * Opens as a popup on its event; either choice first closes it in the same way as a press on the
 * background, and then leaves the match to LobbyPanelNew.
 */
#include "lobby/match/ModeChoosePanel.h"

#include "lobby/match/LobbyPanelNew.h"
#include "lobby/shell/ReturnPanelContainer.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(ModeChoosePanel, UIComponent) {}

void ModeChoosePanel::SetUIObject() {
    OnClick(EWidget::Block, &ModeChoosePanel::ClickBg);
    OnClick(EWidget::VarNoBtn, &ModeChoosePanel::ClickVarNo);
    OnClick(EWidget::TitanBtn, &ModeChoosePanel::ClickTitan);
    SetActive(false);
}

void ModeChoosePanel::RegisterListener() { Listen(openedBy, &ModeChoosePanel::ModeChooseOpen); }

void ModeChoosePanel::ModeChooseOpen() {
    // Skipped while the panel is up, so that a repeated event doesn't set the type again.
    if (!IsActive()) SetPanelType(PanelType::PopupPanel);
    SetActive(true);
}

void ModeChoosePanel::ClickBg() { ReturnPanelContainer::ReturnAndHide(*this); }

void ModeChoosePanel::ClickVarNo() {
    ClickBg();
    LobbyPanelNew::JumpToLobbyAndFightVarNo(pb::TEAM_4);
}

void ModeChoosePanel::ClickTitan() {
    ClickBg();
    LobbyPanelNew::JumpToLobbyAndFightTitan();
}

} // namespace varno
