/*
 * Ties each event's number and name to the types of its payload, so that senders and handlers of
 * the lobby agree on what is passed. The events stand by subject and not by number: 96 follows
 * 386. A new one needs a number that is free here and in EventID.h too. Most payloads are a Shared
 * record, a Ref to a cell or widget, or an ElementList.
 */
#pragma once

// The ids of the event bus that carry records, cells and touches of the screens between matches.
// Those with plain values are in core/events/EventID.h.

#include "core/events/EventManager.h"
#include "ui/list/TemplateForCell.h"

namespace io::quillharbor::varno_protocol::pb {
// Names are enough for the message classes, since the events pass them by pointer or Shared.
// FightMode is passed by value and comes in through the includes.
class CashDTO;
class ServiceListDTO;
} // namespace io::quillharbor::varno_protocol::pb

namespace varno {

namespace pb = io::quillharbor::varno_protocol::pb;

// Declared only, which keeps the screens' headers out of this one. A file that looks inside a
// payload includes the header of its type itself. Keep class and struct as in the definition:
// compilers may warn of a mismatch, and on some it changes the linked name.
class BubbleCell;
class EmailCell;
class EmailMainWithCoins;
class EmailMainWithoutCoins;
class FlagCell;
class LanguageCell;
class ShopItemBase;
class TFItemSuper;
class UIComponent;
class WaferAttrInfo;
class WaferInfo;
class WaferPageInfo;
class WaferTitanInfo;
struct AdvSupply;
struct ChestLink;
struct Country;
struct EmailInfo;
struct EventQuestRewardInfo;
struct Friend;
struct GacyaEventInfo;
struct HeroInfo;
struct HeroSkillInfo;
struct ListChest;
struct Recharge;
struct ServerCellInfo;
struct ServerChangeInfo;
struct ShopChest;
struct ShopChestItem;
struct TeamPlayer;
struct UIEvent;
struct WaferEquipSlotInfo;
struct WaferGacyaItemInfo;
struct WaferGacyaSelectBtnInfo;
struct WaferStaticInfo;

namespace EventID {

// ---- Login and the new player
BUS_EVENT(236, NoticePanel_ConfirmBtn_Clicked, UIEvent*);
// The bare pointer keeps no event alive. A handler that needs the touch later has to copy what it
// wants.
BUS_EVENT(237, NoticePanel_RefreshBtn_Clicked, UIEvent*);
BUS_EVENT(238, NoticePanel_ServerList_Updated, Shared<pb::ServiceListDTO>);
BUS_EVENT(239, NoticePanel_FacebookBtn_Clicked, UIEvent*);
BUS_EVENT(240, LoginPanel_SelectServBtn_Clicked, UIEvent*);
BUS_EVENT(241, LoginPanel_ServerCell_Selected, Shared<ServerCellInfo>);
BUS_EVENT(285, SelectFlag, Ref<FlagCell>);
BUS_EVENT(286, FlagHasSelected, Shared<Country>);
BUS_EVENT(289, SelectLanguage, Ref<LanguageCell>);
BUS_EVENT(386, ServerInfoChange, ElementList<ServerChangeInfo>);

// ---- Signing in, quests and events
BUS_EVENT(96, EventReward, Shared<EventQuestRewardInfo>);
BUS_EVENT(250, GacyaPanel_EventCell_Clicked, Shared<GacyaEventInfo>);

// ---- Mail
BUS_EVENT(277, MailBox_Closed, ElementList<EmailInfo>); // the list of mails has changed
// Carries the cell itself and not the mail's record, unlike MailBox_Closed, which carries records.
BUS_EVENT(278, MailCellSelected, Ref<EmailCell>);
BUS_EVENT(279, MailRewardShow, Ref<EmailMainWithoutCoins>);
BUS_EVENT(280, MailRewardGet, Ref<EmailMainWithCoins>);

// ---- Friends and the team
BUS_EVENT(315, FriendDataChange, ElementList<Friend>);
BUS_EVENT(316, InvitationDataChange, ElementList<Friend>); // the requests
// Doesn't prove that anybody came or went: LobbyPersonInfo sends it with the whole team whenever
// its card is closed by the background. Handlers should be able to take the same list twice.
BUS_EVENT(322, TeamMateChange, ElementList<TeamPlayer>);

// ---- Chat
BUS_EVENT(352, FriendChatSelect, Shared<Friend>);
BUS_EVENT(361, ChatPersonShow, Ref<BubbleCell>);

// ---- Money and shops
BUS_EVENT(267, ShopPanel_Item_Selected, Shared<ShopItemBase>); // may be empty
BUS_EVENT(268, ShopPanel_Item_Equiped, Shared<ShopItemBase>);  // may be empty
// A list, where the events for the selected and the equipped item carry a single one, so their
// handlers can't be shared as they are.
BUS_EVENT(271, ShopPanel_Item_Owned, ElementList<ShopItemBase>);
BUS_EVENT(273, ShopPanel_BuyPanel_Opened, Shared<ShopItemBase>);
// A bare pointer with no share in the message. Whoever keeps the choice after the handler returns
// has to copy it or know that its owner lives on.
BUS_EVENT(274, ShopPanel_CashType_Selected, const pb::CashDTO*);
BUS_EVENT(296, CommonSelected, ElementList<Recharge>);
BUS_EVENT(364, HeroSelected, ElementList<HeroInfo>);
BUS_EVENT(365, HeroSkillSelected, ElementList<HeroSkillInfo>);
BUS_EVENT(367, HeroSelectedUpdate, Shared<HeroInfo>);
// The type says only ShopItemBase, so a handler that wants the titan's own fields must cast down,
// and each sender has to keep to the promise.
BUS_EVENT(385, TitanInfoShow, Shared<ShopItemBase>); // always a TitanItem

// ---- Chests
BUS_EVENT(328, ChestListChange, ElementList<ListChest>);
BUS_EVENT(329, ChestFrameChange, ElementList<ShopChest>);
BUS_EVENT(331, ChestItemShow, ElementList<ShopChestItem>);
// The payload is the same as that of ChestItemShow and ChestGetItemsPop, so the compiler won't
// notice if one is sent in place of another.
BUS_EVENT(332, ChestItemShowPop, ElementList<ShopChestItem>);
BUS_EVENT(333, ChestUnlockPop, Shared<ListChest>);
BUS_EVENT(334, ChestBuyTimeChestPop, Shared<ChestLink>);
BUS_EVENT(336, ChestBuyGoldChestPop2, Shared<ListChest>);
BUS_EVENT(337, ChestGetItemsPop, ElementList<ShopChestItem>);

// ---- Supplies for watching an advertisement
BUS_EVENT(375, OpenAdvSupplyPanel, pb::FightMode, Shared<AdvSupply>);
BUS_EVENT(381, VarnoMatchRootChange, Shared<AdvSupply>); // may be empty

// ---- Chips
// page, attribute id, total
BUS_EVENT(181, WaferPage_AttrChanged, Shared<WaferPageInfo>, int32_t, WaferAttrInfo*);
// Tells the page but neither the attribute nor its total, unlike WaferPage_AttrChanged. A handler
// that needs them has to ask the page.
BUS_EVENT(182, WaferPage_AnyAttrChanged, Shared<WaferPageInfo>);
BUS_EVENT(183, WaferPage_AnyDescChanged, Shared<WaferPageInfo>);
BUS_EVENT(187, WaferPanel_TopWidget_Changed, Ref<UIComponent>);
BUS_EVENT(189, WaferPanel_UnEquipedCell_Selected, Shared<WaferInfo>);
BUS_EVENT(190, WaferPanel_EquipSlot_Selected, Shared<WaferEquipSlotInfo>); // may be empty
BUS_EVENT(191, WaferPanel_ComposeList_Item_Clicked, Shared<WaferInfo>);
BUS_EVENT(195, WaferEquip_EditTitan_Changed, Shared<WaferTitanInfo>);
BUS_EVENT(197, WaferCompose_Ready, Shared<WaferInfo>);
BUS_EVENT(201, WaferRenamePageDialog_Open_Request, Shared<WaferPageInfo>);
BUS_EVENT(203, WaferPage_Saved, Shared<WaferPageInfo>);
BUS_EVENT(206, WaferGacya_Start, Shared<WaferGacyaSelectBtnInfo>);
BUS_EVENT(211, WaferSkill_Info_Show, Shared<TFItemSuper>, UIEvent*);
// Neither pointer owns anything, so a tip that stays open needs its own hold on what it shows.
BUS_EVENT(215, WaferGacyaInfoTip_Show, const WaferStaticInfo*, UIEvent*); // chip, a copy of the touch
BUS_EVENT(216, WaferInfoTip_Show, Shared<WaferInfo>, Shared<WaferPageInfo>);
BUS_EVENT(217, WaferSlotInfoTip_Show, Shared<WaferEquipSlotInfo>, Shared<WaferPageInfo>);
BUS_EVENT(219, WaferGainDialog_Show, ElementList<WaferGacyaItemInfo>);

} // namespace EventID

} // namespace varno
