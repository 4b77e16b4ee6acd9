/*
 * Works out which pilots the player can be, and fills a pilot from static rows, an offer and the
 * player's own state. SetAgent has to run before SetChip on a new pilot, because SetChip reads the
 * rid and the button type that SetAgent brings in through SetLevelUnlock. For a pilot who is
 * already filled, only the owned state, the equipped mark and the pieces are refreshed.
 */
#include "economy/loadout/items/TFPolit.h"

#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "economy/money/MonthCard.h"
#include "protocol/models/PilotPM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace varno {

namespace {

bool HasAllPieces(const fbs::Agent& agent) {
    const Row piece = StaticDataManager::instance().getItemChip(agent.ItemChipRid());
    const int32_t* held = Models().PilotPM()->chips.Find(agent.ItemChipRid());
    // If a pilot takes 30 pieces, 29 are not enough, while 30 or more are. A missing row or no
    // entry among the chips counts as not having them.
    return piece && held && *held >= piece->UpperBound();
}

} // namespace

int32_t TFPolit::GetMonthCard() {
    const int32_t total = Models().PlayerPM()->mvpDiscountRemainTime;
    for (const auto& [cardRid, card] : StaticDataManager::instance().getMvpMap()) {
        // Cards with a discount are passed over. Of the others, the first in the map's order with
        // at least 1 remaining decides.
        if (!card->Discount() && MonthCard::GetRemainTime(total, card) >= 1) return card->AgentID();
    }
    return -1;
}

std::vector<int32_t> TFPolit::OwnedAgents() {
    const StaticDataManager& data = StaticDataManager::instance();
    std::vector<int32_t> agents = *Models().PlayerPM()->agents;
    const int32_t lent = GetMonthCard();
    for (const auto& [rid, agent] : data.getAgentMap()) {
        const bool isHis = rid == data.GetGameConfig()->DefaultAgent() || rid == lent || HasAllPieces(*agent);
        // A pilot may be on the server's list and also qualify here, and the count keeps him from
        // being listed twice.
        if (isHis && std::ranges::count(agents, rid) == 0) agents.push_back(rid);
    }
    return agents;
}

void TFPolit::Adapt(const pb::TFxShopItemDTO& offer) {
    SetAgent(offer.rid());
    SetCash(offer);
    SetChip();
}

void TFPolit::Adapt(int32_t ownedRid, bool hasInit) {
    if (!hasInit) SetAgent(ownedRid);
    // Set after SetAgent, which would otherwise leave him as BuyIt or Locked.
    state = EBtnState::HasGet;
    SetChip();
}

void TFPolit::SetAgent(int32_t agentRid) {
    const StaticDataManager& data = StaticDataManager::instance();
    const Row art = data.getAgent(agentRid)->Art();
    iconPath = TextOf(art->Icon());
    bigIconPath = TextOf(art->IconL());
    title = art->Title();
    SetLevelUnlock(agentRid);
    // Replaces the level that SetLevelUnlock left with the player's own. It is at least 1, as it
    // also picks the row for the health.
    level = std::max(Models().PlayerPM()->level, 1);
    HP = data.getPlayerLevelInfo(level)->Hp();
}

void TFPolit::SetChip() {
    isEquiped = GetUniqueID() == Models().PlayerPM()->equipAgent;
    const StaticDataManager& data = StaticDataManager::instance();
    const int32_t pieceRid = data.getAgent(rid)->ItemChipRid();
    const Row piece = data.getItemChip(pieceRid);
    // Only a pilot with the ChallengeTask button gets a count of pieces; for the others chip is
    // not touched.
    if (buttonType != ButtonResonType::ChallengeTask || !piece) return;
    const int32_t* held = Models().PilotPM()->chips.Find(pieceRid);
    chip = {UISpriteUtility::GetSprite(TextOf(piece->Icon())), held ? *held : 0, piece->UpperBound()};
}

} // namespace varno
