#pragma once

// The ids of the event bus that carry cells, widgets and touches of the HUD.
// Those with plain values are in core/events/EventID.h.

#include "core/events/EventManager.h"

namespace varno {

class BattlePlayerInfo;
class PackBaseCell;
class QuickSupplyItemCell;
class SetableWidget;
struct UIEvent;

namespace EventID {

// ---- Players, titans and vehicles
BUS_EVENT(116, PlayerInfo_Add, Shared<BattlePlayerInfo>);
BUS_EVENT(117, PlayerInfo_Remove, Shared<BattlePlayerInfo>);

// ---- The backpack
BUS_EVENT(134, PackPanel_Item_Selected, Ref<PackBaseCell>);
BUS_EVENT(136, PackPanel_ConfirmBtn_Clicked, UIEvent*);
BUS_EVENT(137, PackPanel_CancelBtn_Clicked, UIEvent*);
BUS_EVENT(138, PackPanel_DropBtn_Clicked, UIEvent*);
BUS_EVENT(141, QuickSupply_Selected, Ref<QuickSupplyItemCell>);
BUS_EVENT(142, QuickSupply_Used, Ref<QuickSupplyItemCell>);

// ---- The map
BUS_EVENT(154, BattleMap_BigMap_Open, UIEvent*);
BUS_EVENT(155, BattleMap_BigMap_Close, UIEvent*);

// ---- Panels over a battle
BUS_EVENT(168, BattleTaskWaferDesc_Show, int32_t, int32_t, UIEvent*); // task rid, level, the touch

// ---- Settings
BUS_EVENT(222, BattleUISetPanel_SetableWidget_Down, Ref<SetableWidget>);
BUS_EVENT(224, BattleUISetPanel_QuitBtn_Clicked, UIEvent*);
BUS_EVENT(225, BattleUISetPanel_ResetBtn_Clicked, UIEvent*);
BUS_EVENT(226, BattleUISetPanel_SaveBtn_Clicked, UIEvent*);

} // namespace EventID

} // namespace varno
