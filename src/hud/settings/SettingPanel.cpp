/*
 * Puts the settings sections into one window, for battle or for the lobby, and shows or hides it
 * on events. Save and the confirmed reset run through pages, which holds the sensibility, language
 * and automatic sections; ModifySetPanel and the volume section are added outside it and so are
 * reached by neither. A section that is hidden but in pages is still saved and reset.
 */
#include "hud/settings/SettingPanel.h"

#include "core/events/EventManager.h"
#include "game/utility/FightMode.h"
#include "hud/layout/ModifySetPanel.h"
#include "hud/settings/SettingPages.h"
#include "hud/talk/YouMePanel.h"
#include "net/session/SessionHooks.h"
#include "ui/UIWindowManager.h"
#include "ui/window/MessageBox.h"

namespace varno {

namespace {
constexpr int32_t resetQuestionId = 18013;
} // namespace

DESCRIBE(SettingPanel, UIComponent) {}

Ref<SettingPanel> SettingPanel::CreateWindow(EType type) {
    UIWindowManager& manager = UIWindowManager::instance();
    const Ref<SettingPanel> panel = manager.AddMainComponent<SettingPanel>(
        manager.CreateWindow(type == EType::Battle ? BattleWindowPath : LobbyWindowPath, false));
    if (!panel) return nullptr;
    // Set only after the component is made, so Init cannot go by the type.
    panel->settingPanelType = type;
    // In the lobby the mode is that of some match before, and says nothing about the next one.
    if (type == EType::Battle && JovUtility::IsVarnoMode()) panel->Widget(EWidget::AutoRoot)->SetActive(false);
    return panel;
}

bool SettingPanel::Init() {
    pages = {AddWidget<SensibilitySetPanel>(EWidget::SensibilityRoot), AddWidget<SyetemSetPanel>(EWidget::LanguageRoot),
             AddWidget<AutoSetPanel>(EWidget::AutoRoot)};
    AddWidget<ModifySetPanel>(EWidget::ModifyRoot);
    AddWidget<VolumeSetPanel>(EWidget::VolumeRoot)->SetActive(YouMePanel::IsVoiceOpen);
    OnClick(EWidget::ResetBtn, &SettingPanel::AskToReset);
    // The window may lack a return button, so it is looked up as optional before a handler is tied
    // to it.
    if (OptionalWidget(EWidget::ReturnBtn)) OnClick(EWidget::ReturnBtn, EventID::SettingPanel_Closed);
    SetActive(false);
    return true;
}

void SettingPanel::RegisterListener() {
    Listen(EventID::SettingPanel_Opened, &SettingPanel::OnOpened);
    Listen(EventID::SettingPanel_Closed, &SettingPanel::OnClosed);
}

void SettingPanel::OnOpened() {
    // Asked before SetActive, so that a second open event on a visible panel does not set the
    // panel type again.
    if (!Object().Active() && settingPanelType == EType::Lobby) SetPanelType(PanelType::SecondaryPanel);
    SetActive(true);
}

void SettingPanel::OnClosed() {
    if (settingPanelType == EType::Lobby) Hooks<SessionHooks>().ReturnPanel(*this);
    SetActive(false);
}

void SettingPanel::AskToReset() {
    // Nothing is reset unless Confirm is chosen; Cancel has an empty callback.
    MessageBox::Show(MessageBox::notice, resetQuestionId, EMsgBtnType::Confirm, {this, &SettingPanel::ResetValue},
                     EMsgBtnType::Cancel, {});
}

void SettingPanel::Save() {
    for (const Ref<SettingPage>& page : pages) page->SaveValue();
}

void SettingPanel::ResetValue() {
    for (const Ref<SettingPage>& page : pages) page->ResetValue();
}

} // namespace varno
