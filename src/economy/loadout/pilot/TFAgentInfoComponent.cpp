/*
 * Shows the player's nickname with the level and health of a given pilot. Level and health change
 * when RefressUI is called, while the name also follows the player's record by itself, so a rename
 * shows without a refresh from the owner.
 */
#include "economy/loadout/pilot/TFAgentInfoComponent.h"

#include "economy/loadout/items/TFPolit.h"
#include "engine/ui/Text.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/text/LevelText.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TFAgentInfoComponent, UIComponent) {}

void TFAgentInfoComponent::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_nickname, &TFAgentInfoComponent::ChangeName);
}

void TFAgentInfoComponent::RefressUI(const TFPolit& pilot) {
    Widget<Text>(EWidget::Level)->SetString(LevelText(pilot.level));
    Widget<Text>(EWidget::ValueOne)->SetString(std::to_string(pilot.HP));
    ChangeName();
}

void TFAgentInfoComponent::ChangeName() { Widget<Text>(EWidget::Title)->SetString(Models().PlayerPM()->nickname); }

} // namespace varno
