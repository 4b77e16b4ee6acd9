/*
 * Lists the possible contents of one reward box with their chances. The panel is built hidden, is
 * shown and filled when its event brings a box, and hides again on a click on either the button or
 * the border. It reads the box at that moment and does not listen to its state.
 */
#include "lobby/quests/boxes/EventRewardPanel.h"

#include "core/text/FormatText.h"
#include "engine/ui/Text.h"
#include "lobby/LobbyEvents.h"
#include "lobby/quests/boxes/EventQuestRewardInfo.h"
#include "ui/UICell.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/LocalReward.h"
#include "ui/widget/UIImage.h"

namespace varno {

namespace {

class EventRewardCell final : public UICellTemp {
public:
    enum class EWidget { Icon, Name, Rate };

    void SetCell(const ListItem& item) override {
        const auto reward = item.Record<LocalRewardWithOutQuality>();
        ShowRewardIcon(Widget<UIImage>(EWidget::Icon), *reward);
        Widget<LocalizationText>(EWidget::Name)->SetId(reward->nameId);
        // The weight is the drop's probability from the table, printed as it is: 25 becomes "25%".
        Widget<Text>(EWidget::Rate)->SetString(FormatText("{0}%", reward->weight));
    }
};

DESCRIBE(EventRewardCell, UICellTemp) {}

} // namespace

DESCRIBE(EventRewardPanel, UIComponent) {}

void EventRewardPanel::SetUIObject() {
    grid = AddGrid<EventRewardCell>(EWidget::Grid);
    for (const EWidget way : {EWidget::Button, EWidget::Bolder}) OnClick(way, [this] { SetActive(false); });
    SetActive(false);
}

void EventRewardPanel::RegisterListener() { Listen(openedBy, &EventRewardPanel::EventRewardOpen); }

void EventRewardPanel::EventRewardOpen(Shared<EventQuestRewardInfo> info) {
    constexpr int32_t claim = 16057, ok = 19049;
    SetActive(true);
    grid->Refresh(info->reward);
    Widget<LocalizationText>(EWidget::ButtonText)->SetId(info->state.Value() == QuestState::Claimable ? claim : ok);
    // The box cell wrote descId into the box in its SetCell, so the text differs between daily and
    // weekly boxes.
    Widget<LocalizationText>(EWidget::Desc)->Format(info->descId, {info->activityValue});
}

} // namespace varno
