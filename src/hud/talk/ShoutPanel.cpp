/*
 * Takes typed shouts and quick phrases during a match and lists earlier shouts. A click opens an
 * input unless the pause is running; the finished text is tidied, sent, announced locally and
 * followed by a new pause. The history fills by way of BattleShoutHistory, which ShoutRoot raises
 * for each line it shows, so a player's own shouts come back here through that event. History and
 * quick phrases take turns in the view.
 */
#include "hud/talk/ShoutPanel.h"

#include "core/events/EventManager.h"
#include "engine/time/Time.h"
#include "engine/ui/Text.h"
#include "engine/ui/control/InputField.h"
#include "game/commands/BattleRequests.h"
#include "game/utility/Teams.h"
#include "hud/talk/QuickChatCell.h"
#include "ui/list/UIGridAdapter.h"

#include "varno_pb.pb.h"

namespace varno {

namespace {

class ShoutHistoryCell final : public UICell {
public:
    enum class EWidget { histroy };

    void SetCell(const ListItem& item) override { Widget<Text>(EWidget::histroy)->SetString(item.Text()); }
};

DESCRIBE(ShoutHistoryCell, UICell) {}

} // namespace

DESCRIBE(ShoutPanel, UIComponent) {}

void ShoutPanel::SetUIObject() {
    AddInput(EWidget::ShoutTeam, pb::TEAM, ChatText::teamLine);
    AddInput(EWidget::ShoutAll, pb::BATTLE, ChatText::worldLine);
    AddInput(EWidget::OneShoutAll, pb::BATTLE, ChatText::worldLine);
    OnClick(EWidget::Close, [this] { SetActive(false); });
    OnClick(EWidget::quickBtn, [this] { ShowQuickList(true); });
    OnClick(EWidget::TeamHistory, [this] { ShowQuickList(false); });
    content = AddGrid<ShoutHistoryCell>(EWidget::Context);
    // The phrases are filled in once here, whereas the history is refreshed with each new line.
    AddGrid<QuickChatCell>(EWidget::QuickList)->Refresh(QuickChatCell::PhrasesOf(QuickChatCell::Place::Battle));
    SetActive(false);
}

void ShoutPanel::AddInput(EWidget slot, pb::ChatType type, int32_t formatId) {
    const Ref<engine::InputField> input = Widget<engine::InputField>(slot);
    // The field must not open by itself, or a click would get past the pause checked below.
    input->opensByClick = false;
    OnClick(slot, [this, input] {
        if (pause.canChat()) input->SetOpen(true);
    });
    Listen(input->edited, [this, input, type, formatId](const std::string& typed) {
        SendMessage(typed, type, formatId);
        // Cleared even if SendMessage dropped the text as empty.
        input->SetText("");
    });
}

void ShoutPanel::RegisterListener() {
    Listen(EventID::BattleShoutHistory, &ShoutPanel::SetHistoryBubble);
    Listen(EventID::CloseQuickChat, [this] { SetActive(false); });
}

void ShoutPanel::SetActive(bool isActive) {
    // In team mode each opening starts with the history, whichever list was shown last.
    if (isActive && JovUtility::IsTeamMode()) {
        Widget(EWidget::OneContain)->SetActive(false);
        Widget(EWidget::TeamContain)->SetActive(true);
        ShowQuickList(false);
    }
    // Named with its base class, as a plain SetActive would call this override again.
    UIComponent::SetActive(isActive);
}

void ShoutPanel::OnFrame() { pause.Advance(Time::Delta()); }

void ShoutPanel::ShowQuickList(bool isQuick) {
    Widget(EWidget::QuickList)->Parent()->SetActive(isQuick);
    Widget(EWidget::Context)->Parent()->SetActive(!isQuick);
}

void ShoutPanel::SendMessage(const std::string& typed, pb::ChatType type, int32_t formatId) {
    const std::string message = ChatText::Tidy(typed);
    // Text that is blank after tidying sends nothing and costs no pause.
    if (message.empty()) return;
    ChatFight(type, message);
    EventManager::instance().BroadCast(EventID::IShoutTipShow, ChatText::Localized(formatId), message);
    pause.Begin();
}

void ShoutPanel::SetHistoryBubble(const std::string& line) {
    // Inserted at the front for newest first; the grid then has to be refreshed with the changed
    // list.
    history->insert(history->begin(), line);
    content->Refresh(history);
    Widget(EWidget::Empty)->SetActive(false);
}

} // namespace varno
