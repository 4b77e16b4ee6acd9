/*
 * Keeps the shelf of timed chests: a fixed row of places, the last of them locked until the player
 * has the level for it. InitContainer has to come first, since the other methods rely on the last
 * place being there. Receive puts a chest into the first empty place, and Announce sends the list
 * to the widgets.
 */
#include "economy/chests/shelf/ListChestContainer.h"

#include "core/events/EventManager.h"
#include "core/text/FormatText.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "economy/chests/ChestTexts.h"
#include "economy/chests/ShopChestContainer.h"
#include "lobby/LobbyEvents.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"

namespace varno {

namespace {

constexpr int32_t freePlaces = 3;
constexpr int32_t goldForLastPlace = 100;
constexpr int32_t levelForLastPlace = 10;

} // namespace

Shared<Sprite> ListChestContainer::GetChestSprite(int32_t rid) {
    return UISpriteUtility::GetSprite(TextOf(StaticDataManager::instance().getChestInfo(rid)->Icon()));
}

void ListChestContainer::InitContainer() {
    elementList = MakeShared<std::vector<Shared<ListChest>>>();
    // Runs up to and including freePlaces, which makes four places: 0 to 2 are empty and 3 is
    // locked.
    for (int32_t i = 0; i <= freePlaces; ++i) {
        AddElement(MakeShared<ListChest>());
        GetLastElement()->type = i < freePlaces ? ListChestType::Blank : ListChestType::Lock;
    }
    GetLastElement()->UnLockCost = goldForLastPlace;
}

void ListChestContainer::UnlockLastPlace() {
    ListChest& last = *GetLastElement();
    // Level 10 itself is enough. The test for Lock keeps a chest that already lies there from
    // being wiped.
    if (last.type == ListChestType::Lock && Models().PlayerPM()->level >= levelForLastPlace)
        last.type = ListChestType::Blank;
}

void ListChestContainer::Receive(int32_t rid) {
    // Done before the search, so that a player who has reached the level since the last call can
    // get the chest into the last place.
    UnlockLastPlace();
    const Row row = StaticDataManager::instance().getChestInfo(rid);
    const auto place =
        std::ranges::find(*elementList, ListChestType::Blank, [](const auto& each) { return each->type; });
    // An unknown chest or a shelf without an empty place ends it here, with no chest added and
    // nothing announced.
    if (!row || place == elementList->end()) return;

    ListChest& chest = **place;
    chest.SetUniqueID(rid);
    chest.type = ListChestType::Open;
    chest.localTime.SetRemainTime(row->OpenTime());
    chest.ItemSprite = GetChestSprite(rid);
    chest.descrip = row->Overview();
    for (const auto* icon : Each(row->DropIcon())) chest.items->push_back(ShopChestContainer::PreviewOf(TextOf(icon)));
    // Sent last, when the place is complete, as the listeners get the records themselves.
    Announce();
}

void ListChestContainer::Announce() {
    UnlockLastPlace();
    // The language may be another one than last time.
    const std::string label(StaticDataManager::instance().GetLocalizationText(ChestTexts::levelOfLastPlace));
    // If the level cannot be put into the text, the bare text is used.
    GetLastElement()->levelDescrip = TryFormatText(label, {levelForLastPlace}).value_or(label);
    EventManager::instance().BroadCast(EventID::ChestListChange, elementList);
}

} // namespace varno
