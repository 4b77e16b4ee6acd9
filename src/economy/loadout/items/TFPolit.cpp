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

int32_t TFPolit::GetMonthCard() {
    const int32_t total = Models().PlayerPM()->mvpDiscountRemainTime;
    for (const auto& [cardRid, card] : StaticDataManager::instance().getMvpMap()) {
        if (!card->Discount() && MonthCard::GetRemainTime(total, card) >= 1) return card->AgentID();
    }
    return -1;
}

std::vector<int32_t> TFPolit::OwnedAgents() {
    std::vector<int32_t> agents = *Models().PlayerPM()->agents;
    const int32_t lent = GetMonthCard();
    if (lent != -1 && std::ranges::count(agents, lent) == 0) agents.push_back(lent);
    return agents;
}

void TFPolit::Adapt(const pb::TFxShopItemDTO& offer) {
    SetAgent(offer.rid());
    SetCash(offer);
    SetChip();
}

void TFPolit::Adapt(int32_t ownedRid, bool hasInit) {
    if (!hasInit) SetAgent(ownedRid);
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
    level = std::max(Models().PlayerPM()->level, 1);
    HP = data.getPlayerLevelInfo(level)->Hp();
}

void TFPolit::SetChip() {
    isEquiped = GetUniqueID() == Models().PlayerPM()->equipAgent;
    const StaticDataManager& data = StaticDataManager::instance();
    const int32_t pieceRid = data.getAgent(rid)->ItemChipRid();
    const Row piece = data.getItemChip(pieceRid);
    if (buttonType != ButtonResonType::ChallengeTask || !piece) return;
    const int32_t* held = Models().PilotPM()->chips.Find(pieceRid);
    chip = {UISpriteUtility::GetSprite(TextOf(piece->Icon())), held ? *held : 0, piece->UpperBound()};
    if (chip->nowNum >= chip->maxNum) state = EBtnState::HasGet;
}

} // namespace varno
