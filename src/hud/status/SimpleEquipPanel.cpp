/*
 * Shows which armour a player wears, as four icons with levels. The panel remembers one player id;
 * the host comes first, and a host change event or a change in the equipment slots runs the whole
 * refresh again. That refresh reads each slot of the player's record and hands its rid to the
 * matching cell, which looks the item up and draws it lit with a level, or grey.
 */
#include "hud/status/SimpleEquipPanel.h"

#include "battle/item/ItemDataManager.h"
#include "battle/item/data/JovEquipmentDataBase.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/utility/Fighters.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_protocol_generated.h"

namespace varno {

using SimpleEquipCell = SimpleEquipPanel::SimpleEquipCell;

DESCRIBE(SimpleEquipPanel, UIComponent) {}
DESCRIBE(SimpleEquipCell, UIComponent) {}

bool SimpleEquipPanel::Init() {
    using enum EWidget;
    // SetPlayer pairs cells with slots by position, so this order has to stay that of the
    // equipment types, beginning with HEAD.
    for (const EWidget slot : {Head, Body, Under, Shoe}) cells.push_back(AddWidget<SimpleEquipCell>(slot));
    SetPlayer(JovUtility::GetHostPlayerId());
    return true;
}

void SimpleEquipPanel::RegisterListener() {
    Listen(EventID::Battle_SetHostPlayer, &SimpleEquipPanel::SetPlayer);
    for (const auto field : {ProxyModelIndex::FightScenePM_remotePlayers_equipmentSlot,
                             ProxyModelIndex::FightScenePM_remotePlayers_equipmentSlot_rid}) {
        // The id is read through a lambda, since SetPlayer may change it after this registration.
        FollowRecord(field, [this] { return playerId; }, [this] { SetPlayer(playerId); });
    }
}

void SimpleEquipPanel::SetPlayer(int32_t uid) {
    playerId = uid;
    const Shared<RemoteFightPlayerPM> player = JovUtility::GetPlayerPm(uid);
    auto type = static_cast<int32_t>(fb::EquipmentType::HEAD);
    for (const Ref<SimpleEquipCell>& cell : cells) {
        // The type counts up from HEAD by one a cell. Without a player it stays put, and all cells
        // get 0.
        const Shared<EquipmentPM> worn = player ? player->equipmentSlot.Get(type++) : nullptr;
        cell->UpdateCell(worn ? worn->rid : 0);
    }
}

void SimpleEquipCell::UpdateCell(int32_t rid) {
    constexpr Color levelColors[] = {
        {1, 1, 1}, {0.3137f, 0.7725f, 0.1216f}, {0.9922f, 0.8314f, 0.0157f}, {0.9255f, 0.5686f, 0.0314f}};
    const auto* armour = ItemDataManager::instance().GetData<JovEquipmentDataBase>(rid);
    // Also guards the colour lookup below: with four colours, levels 0 to 3 pass, and level 4 is
    // drawn like an empty slot.
    const bool hasLevel = armour && armour->miLv >= 0 && armour->miLv < std::ssize(levelColors);
    Widget<Image>(EWidget::Icon)->SetColor(hasLevel ? Color{1, 1, 1} : Color{0.5f, 0.5f, 0.5f});
    const Ref<Text> levelText = Widget<Text>(EWidget::LevelText);
    levelText->Object().SetActive(hasLevel);
    if (!hasLevel) return;
    levelText->SetString(NumericStringManager::GetNumber(armour->miLv));
    levelText->SetColor(levelColors[armour->miLv]);
}

} // namespace varno
