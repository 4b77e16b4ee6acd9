/*
 * Stocks the chest shop and gives the player his free daily chests. StockChests lays out the
 * offers with the daily one at a price of 0, and that zero is also the sign that the gift is still
 * due. When the client's log reports that the shop was opened, GiveDailyChests puts the real price
 * back and makes the gift. It is not made again until the shop is restocked.
 */
#include "practice/lobby/Chests.h"

#include "practice/Account.h"
#include "practice/DrawByWeight.h"
#include "practice/Lessons.h"
#include "practice/lobby/Goods.h"

#include "data/StaticDataManager.h"
#include "protocol/FlatMessage.h"

#include "common_generated.h"
#include "economy_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace practice {

namespace {

constexpr int32_t dailyChestOffer = 51003;

void OfferChest(Account& account, Row<fbs::ChestShopInfo> row, bool isFree) {
    // A row without a price is not offered, since the first price is read right below. Further
    // prices are not used.
    if (Each(row->Cash()).size() == 0) return;
    const fbs::ChestCash* price = row->Cash()->Get(0);
    pb::ChestShopItemDTO data;
    data.set_rid(row->Rid());
    data.mutable_cash()->set_cashtype(price->CashType());
    data.mutable_cash()->set_count(isFree ? 0 : price->Count());
    account.chests->chestShopItems[row->Rid()] = MakeShared<ChestShopItemPM>(ChestShopItemPM{row->Rid(), data});
}

// Two draws: one chest for the shelf, and one that is opened on the spot.
void GiveDailyChests(Account& account) {
    const StaticDataManager& data = StaticDataManager::instance();
    const Shared<ChestShopItemPM> offer = account.chests->chestShopItems.Get(dailyChestOffer);
    if (!offer || offer->data->cash().count() > 0) return;
    const Row row = data.getChestShopInfo(dailyChestOffer);
    // The real price goes back before anything is given, so that the next report finds a count
    // above zero and stops at the check above.
    OfferChest(account, row, false);
    // Each call draws anew from the same weighted list, so both draws may yield the same chest.
    const auto draw = [row] { return Row(DrawByWeight(Each(row->ChestRandom())))->ItemID(); };

    pb::GetChestDTO shelved;
    shelved.set_chestid(draw());
    account.chests.Tell(&ChestPM::getChestTrigger, true, shelved);

    pb::GoodsExchangePackDTO pack;
    // Only this second chest is opened: its drops go to the account and into the pack that the
    // client is shown.
    for (const fbs::ChestDrop* drop : Each(data.getChestInfo(draw())->Drop())) {
        Give(account, pack, drop->DropID(), drop->Count());
    }
    account.player.Tell();
    account.chests.Tell(&ChestPM::getItemTrigger, true, pack);
}

} // namespace

void StockChests(Account& account) {
    for (const auto& [rid, row] : StaticDataManager::instance().GetChestShopInfoMap()) {
        OfferChest(account, row, rid == dailyChestOffer);
    }
}

void LearnChests(GameServer& server) {
    // The chest shop asks for nothing. That the player has come into it is known only from his statistics.
    server.On(fb::VarnoChannel::E_CLIENT_CHECKPOINT, [&server](Client& client, const std::string& payload) {
        // A FlatBuffers record is read in place, so this copy must live until the last field has
        // been read.
        const std::vector<uint8_t> bytes(payload.begin(), payload.end());
        const Row record = VerifiedRoot<fb::CMD3LogData>(bytes);
        if (record->LogType() == pb::OPEN_CHEST_SHOP) GiveDailyChests(server.AccountOf(client));
    });
}

} // namespace practice
