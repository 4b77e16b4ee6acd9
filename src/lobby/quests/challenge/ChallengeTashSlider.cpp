/*
 * Draws the challenge activity as a bar, a number and a row of marks that light up once their
 * threshold is reached. Refress follows the player's activity and reads the thresholds from the
 * chest container, which keeps them in rising order.
 */
#include "lobby/quests/challenge/ChallengeTashSlider.h"

#include "engine/ui/Text.h"
#include "engine/ui/control/Slider.h"
#include "lobby/quests/challenge/ChallengeTaskFaced.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(ChallengeTaskCountCell, UIComponent) {}
DESCRIBE(ChallengeTashSlider, UIComponent) {}

void ChallengeTaskCountCell::Show(int32_t threshold, int32_t activity) {
    Widget<Text>(EWidget::NumText)->SetString(std::to_string(threshold));
    Widget(EWidget::HighLight)->SetActive(activity >= threshold);
}

void ChallengeTashSlider::SetUIObject() {
    // The six circles must stay first in EWidget and in sequence, because the loop turns 0 to 5
    // into their values.
    for (int32_t i = 0; i <= static_cast<int32_t>(EWidget::CircleSix); ++i) {
        cell.push_back(AddWidget<ChallengeTaskCountCell>(static_cast<EWidget>(i)));
    }
}

void ChallengeTashSlider::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_challengeCurrentActive, &ChallengeTashSlider::Refress);
}

void ChallengeTashSlider::Refress() {
    const ChallengeChestContainer& chests = ChallengeTaskFaced::GetInstance().getChallengeChest();
    const int32_t activity = Models().PlayerPM()->challengeCurrentActive;
    cell[0]->Show(0, activity);
    // Mark 0 stands for no activity, so mark n belongs to chest n - 1. Marks beyond the last chest
    // are hidden.
    for (size_t mark = 1; mark < cell.size(); ++mark) {
        const bool hasChest = std::cmp_less_equal(mark, chests.GetAllElementCount());
        cell[mark]->SetActive(hasChest);
        if (hasChest) cell[mark]->Show((*chests.GetAllElement())[mark - 1]->Active, activity);
    }
    const Shared<ChallengeChest> last = chests.GetLastElement();
    // With the dearest chest at 120, an activity of 60 gives 0.5. Checking for a full bar first
    // keeps a cost of 0 out of the division; without chests the bar is empty.
    const bool isFull = last && activity >= last->Active;
    const float part = last && !isFull ? static_cast<float>(activity) / static_cast<float>(last->Active) : 0;
    Widget<engine::Slider>(Object())->SetValue(isFull ? 1 : part);
    Widget<Text>(EWidget::TotalNum)->SetString(std::to_string(activity));
}

} // namespace varno
