/*
 * Gathers sex, name and nation for a new character and sends them to the server. The create button
 * goes straight to FinishInitSet where the nation could be chosen beforehand; otherwise it opens
 * SelectCountry, whose event FlagHasSelected leads to the same FinishInitSet. The cool-down in
 * curTime joins two methods: a click starts it, and OnFrame counts it down and keeps the button
 * disabled meanwhile.
 */
#include "lobby/login/CreateCharaPanel.h"

#include "core/settings/SettingManager.h"
#include "core/system/SystemUtility.h"
#include "core/text/TextUnits.h"
#include "core/values/GlobalDefine.h"
#include "engine/time/Time.h"
#include "lobby/LobbyEvents.h"
#include "lobby/account/SupportPanel.h"
#include "lobby/login/FlagCell.h"
#include "lobby/login/SelectCountry.h"
#include "net/session/requests/AccountRequests.h"
#include "services/Funnel.h"
#include "ui/Screens.h"
#include "ui/widget/MultiToggle.h"

namespace varno {

DESCRIBE(CreateCharaPanel, UIComponent) {}

bool CreateCharaPanel::Init() {
    maleToggle = AddWidget<MultiToggle>(EWidget::MaleToggle);
    femaleToggle = AddWidget<MultiToggle>(EWidget::FemaleToggle);
    nameInput = Widget<InputField>(EWidget::NameInput);
    createBtn = Widget<Button>(EWidget::CreateBtn);
    OnClick(EWidget::CreateBtn, &CreateCharaPanel::OnCreateBtnClicked);
    OnClick(EWidget::HelpBtn, [] { OpenScreen<SupportPanel>(); });
    OnClick(EWidget::BtnCountry, &CreateCharaPanel::OenCountryPanel);
    OnClick(EWidget::BtnCountry2, &CreateCharaPanel::OenCountryPanel);
    // Both toggles are set from sex, so exactly one of them is on at the start.
    maleToggle->SetValue(sex == ECharactorSex::Male);
    femaleToggle->SetValue(sex == ECharactorSex::Female);
    return true;
}

void CreateCharaPanel::RegisterListener() {
    // The toggles end with the panel, and their listeners with them.
    maleToggle->RegisterListener({this, [this](int32_t, int32_t on) {
                                      // Only switching on counts. ChooseSex sets the other toggle
                                      // to 0, and if that is reported here too, it must not choose
                                      // again.
                                      if (on) ChooseSex(ECharactorSex::Male);
                                  }});
    femaleToggle->RegisterListener({this, [this](int32_t, int32_t on) {
                                        if (on) ChooseSex(ECharactorSex::Female);
                                    }});
    Listen(EventID::CreateCharaPanel_Closed, [this] { SetActive(false); });
    Listen(EventID::FlagHasSelected, [this] { FinishInitSet(getNickname()); });
}

void CreateCharaPanel::ChooseSex(ECharactorSex chosen) {
    sex = chosen;
    (sex == ECharactorSex::Male ? femaleToggle : maleToggle)->SetValue(0);
}

std::string CreateCharaPanel::getNickname() const {
    std::string nickname = TrimText(nameInput->Text());
    // Blanks within the name go as well, so "Red Fox" becomes "RedFox". They are removed before
    // the cut and so use up none of the permitted length.
    std::erase_if(nickname, [](char c) { return c == ' ' || c == '\t' || c == '\r' || c == '\n'; });
    return CutText(nickname, kMaxNicknameSize);
}

void CreateCharaPanel::OnFrame() {
    // The time stops at exactly 0, which the comparison below relies on: with 0.01 left and a
    // frame of 0.02, the difference of -0.01 becomes 0.
    curTime = std::max(0.f, curTime - Time::Delta());
    createBtn->SetInteractable(curTime == 0 && !nameInput->Text().empty());
}

void CreateCharaPanel::OnCreateBtnClicked() {
    const std::string nickname = getNickname();
    // The button is enabled by the text as typed, so a name of spaces alone gets this far. It is
    // empty once cleaned, and is dropped without starting the cool-down.
    if (nickname.empty() || curTime > 0) return;
    // Started for both ways below, so a second press within the five seconds neither sends a
    // request nor opens the nations again.
    curTime = ClickCoolDown;
    // A template that shows this button lets the nation be chosen beforehand.
    if (Widget(EWidget::BtnCountry2)->Active())
        FinishInitSet(nickname);
    else
        OenCountryPanel();
}

void CreateCharaPanel::OenCountryPanel() {
    const Ref<SelectCountry> nations = OpenScreen<SelectCountry>();
    nations->ChangeStateAndInit(SelectCountry::States::Create);
}

void CreateCharaPanel::FinishInitSet(const std::string& nickname) {
    GlobalDefine::isFirstLogin = true;
    SettingManager& settings = SettingManager::instance();
    // The guides begin anew with the new character, whatever these settings held before.
    settings.SetEnum(ESettingType::GuideProgress, EGuideProgressType::FirstSceneGuide, true);
    settings.SetBool(ESettingType::SurviveGuideComplete, false, true);
    settings.SetBool(ESettingType::TitanGuideComplete, false, true);

    // The event that a flag was selected carries no nation to this method, so on both ways the
    // choice is read from SelectCountry.
    const int32_t nation = CreateScreen<SelectCountry>()->GetSelectedCountry()->rid;
    CreateCharacter(nickname, sex, nation, SystemUtility::GetDeviceModel());
    Funnel::CharacterCreated();
}

} // namespace varno
