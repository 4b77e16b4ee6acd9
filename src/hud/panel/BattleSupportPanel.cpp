/*
 * Lets the player report a problem with his position, open the help pages, or leave the match. The
 * window is built hidden and shown by its opening event. Submit checks the ticked reasons, sends
 * one report for each and shows a notice; confirming that notice closes the window and starts a
 * wait, which UpdateFloat counts down before the button works again. Leaving goes through a
 * question first, and ReturnToLobby runs on its confirmation.
 */
#include "hud/panel/BattleSupportPanel.h"

#include "battle/entity/JovAbstractActivity.h"
#include "battle/player/JovPlayerManager.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/system/SystemUtility.h"
#include "core/text/NumericStringManager.h"
#include "core/values/GameStage.h"
#include "engine/platform/WebPage.h"
#include "engine/ui/control/Button.h"
#include "engine/ui/control/InputField.h"
#include "game/clock/JovAsyncClient.h"
#include "game/commands/BattleRequests.h"
#include "game/commands/JovCommoncmd.h"
#include "game/states/GameManager.h"
#include "game/telemetry/JovStatisticUtil.h"
#include "game/utility/PlayerStatus.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/ElvaAIHelper.h"
#include "services/Funnel.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/MultiToggle.h"
#include "ui/window/MessageBox.h"

namespace varno {

DESCRIBE(BattleSupportPanel, UIComponent) {}

namespace {

namespace SupportTexts {
constexpr int32_t reallyLeave = 18012, submit = 16088;
constexpr int32_t sent = 30010, writeSomething = 30012, tickSomething = 30013;
} // namespace SupportTexts

constexpr int32_t reasonCount = 12;
// It is an index into toggleList like the other reasons, so it has to stay below reasonCount.
constexpr int32_t ownWords = 10; // the reason that the player writes down himself

// Ground position of the host, with the world's z stored in y of the result. Without a host or his
// activity it is a default Vec2, so callers need no check of their own.
Vec2 PlaceOfHost() {
    const Ref<JovPlayerHandle>& host = JovPlayerManager::instance().HostPlayer();
    if (!host || !host->entityActivity()) return {};
    const Vec3 place = host->entityActivity()->entityPosition();
    return {place.x, place.z};
}

} // namespace

void BattleSupportPanel::SetUIObject() {
    OnClick(EWidget::LinkBtn, [] { engine::WebPage::Open(SystemUtility::officalSite()); });
    for (const EWidget button : {EWidget::MailBtn, EWidget::FAQSBtn}) {
        OnClick(button, [] { ElvaAIHelper::instance().OpenFaqs(); });
    }
    OnClick(EWidget::ReturnBtn, &BattleSupportPanel::AskToReturn);
    OnClick(EWidget::SubmitBtn, &BattleSupportPanel::Submit);
    OnClick(EWidget::CanelBtn, [this] { SetActive(false); });

    Widget<Text>(EWidget::IdText)->SetString(std::to_string(Models().PlayerPM()->uid));
    xText = Widget<Text>(EWidget::XText);
    zText = Widget<Text>(EWidget::ZText);
    submitText = Widget<LocalizationText>(EWidget::SubmitText);
    // The position in toggleList is the reason number that Submit sends, so the order matters. The
    // count has to agree with the header's enum: ToggleStart is 5 and ToggleEnd 16, which makes
    // twelve slots. Value 0 is unticked; Submit looks for 1.
    for (int32_t reason = 0; reason < reasonCount; ++reason) {
        toggleList.push_back(AddWidget<MultiToggle>(Slot(EWidget::ToggleStart, reason)));
        toggleList.back()->SetValue(0);
    }
    SetActive(false);
}

void BattleSupportPanel::RegisterListener() {
    Listen(openedBy, [this] {
        EventManager::instance().BroadCast(EventID::EVT_OPEN_ERROR_REPORT_PANEL);
        SetActive(true);
    });
}

void BattleSupportPanel::OnFrame() {
    // The texts are filled in by SetUIObject, so there is nothing to write to before
    // initialization.
    if (!IsInitialized()) return;
    const Vec2 place = PlaceOfHost();
    xText->SetString(NumericStringManager::GetNumber(ToInteger<int32_t>(place.x)));
    // Here y is the world's z, as PlaceOfHost packed it.
    zText->SetString(NumericStringManager::GetNumber(ToInteger<int32_t>(place.y)));
    const EGameStage stage = g_gameStage();
    Widget(EWidget::ReturnBtn)
        ->SetActive(stage == EGameStage::E_GAME_STAGE_LOADING || stage == EGameStage::E_GAME_STAGE_BATTLE);
}

void BattleSupportPanel::UpdateFloat(float deltaTime) {
    if (canSend) return;
    curTime -= deltaTime;
    // Rounding up keeps a started second on display: 59.2 shows as 60 and 0.4 as 1. The sending
    // wait ends in the first update that takes curTime below zero; at exactly 0 it goes on for one
    // more.
    submitText->SetText(NumericStringManager::GetTime(ToInteger<int32_t>(std::ceil(curTime))));
    if (curTime >= 0) return;
    canSend = true;
    Widget<Button>(EWidget::SubmitBtn)->SetInteractable(true);
    // Going back to a text id replaces the raw countdown string with the localized label.
    submitText->SetId(SupportTexts::submit);
}

void BattleSupportPanel::Submit() {
    if (!canSend) return;
    const auto say = [](int32_t text, const Callback<>& then = {}) {
        MessageBox::Show(MessageBox::notice, text, EMsgBtnType::Confirm, then);
    };
    // The input field counts only while its own reason is ticked; text left there without the tick
    // is not sent.
    const bool hasWords = toggleList.at(ownWords)->Value() == 1;
    std::string words = hasWords ? Widget<engine::InputField>(EWidget::InputField)->Text() : "";
    if (hasWords && words.empty()) return say(SupportTexts::writeSomething);

    std::vector<int8_t> reasons;
    for (int8_t reason = 0; reason < reasonCount; ++reason) {
        if (reason != ownWords && toggleList.at(reason)->Value() == 1) reasons.push_back(reason);
    }
    // The words travel with the first reason, and as one of their own only where there is no other.
    if (reasons.empty() && hasWords) reasons.push_back(ownWords);
    // Reached when no toggle is ticked at all, since a ticked own reason has already been added
    // above.
    if (reasons.empty()) return say(SupportTexts::tickSomething);

    Vec2 place = PlaceOfHost();
    // Each exchange hands over the value and leaves an empty one, so only the first report carries
    // place and words. With reasons 2, 5 and 10 ticked and "stuck" written, reason 2 goes out with
    // the place and "stuck", and reason 5 with neither.
    for (const int8_t reason : reasons)
        JovCommoncmd::Report(std::exchange(place, {}), reason, std::exchange(words, {}));
    say(SupportTexts::sent, {this, &BattleSupportPanel::OnSubmitted});
}

// Runs when the notice of a sent report is confirmed, so the 60 seconds count from then and not
// from the sending.
void BattleSupportPanel::OnSubmitted() {
    canSend = false;
    curTime = IntervalTime;
    Widget<Button>(EWidget::SubmitBtn)->SetInteractable(false);
    SetActive(false);
}

void BattleSupportPanel::AskToReturn() {
    MessageBox::Show(MessageBox::notice, SupportTexts::reallyLeave, EMsgBtnType::Confirm,
                     {this, &BattleSupportPanel::ReturnToLobby}, EMsgBtnType::Cancel, {});
}

void BattleSupportPanel::ReturnToLobby() {
    SetActive(false);
    if (JovAsyncClient::HasInstance()) {
        QuitFight();
        GameManager::instance().leaveFight = true;
        // Otherwise the lobby's server calls him back, once it has heard of it.
        if (!JovUtility::IsPlayerInFight()) GameManager::instance().ChangeState(EStateType::LobbyState);
    }
    // The end of the fight is recorded even where there was no client to quit through.
    JovStatisticUtil::instance().EndFight(EEndFightReason::E_REASON_RETURN_TO_LOBBY);
    Funnel::ReturnedToLobby();
}

} // namespace varno
