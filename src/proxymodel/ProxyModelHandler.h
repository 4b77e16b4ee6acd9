#pragma once

#include "protocol/ProxyModelIndex.h"
#include "proxymodel/ProxyModelHandlerBase.h"

#include <tuple>

namespace varno {

using GameModels = std::tuple<Shared<struct PlayerPM>, Shared<struct FightScenePM>, Shared<struct FightPlayerPM>,
                              Shared<struct MatchScenePM>, Shared<struct ShopPM>, Shared<struct MailDataPM>,
                              Shared<struct SNSDataPM>, Shared<struct TeamPM>, Shared<struct ChestPM>,
                              Shared<struct GameSystemPM>, Shared<struct ChatPM>, Shared<struct LeaderboardSystemPM>,
                              Shared<struct AdvPM>, Shared<struct TitanScenePM>, Shared<struct PilotPM>,
                              Shared<struct LevelUpStationPM>, Shared<struct TFxShopPM>, Shared<struct VarnoScenePM>>;

// The game's models, of the lobby and of the match. Each is there from the start, empty, and another one takes its
// place whenever the server sends it whole: so ask for it each time you read it.
//
//     ProxyModelHandler& models = ProxyModelManager::instance().varnoProxyModelHandler();
//     int32_t level = models.PlayerPM()->level;
//     Follow(ProxyModelIndex::PlayerPM_level, &LevelWidget::ShowLevel); // see core/events/Subscriptions.h
class ProxyModelHandler final : public ProxyModelHandlerBase {
public:
    ProxyModelHandler();

    const Shared<struct PlayerPM>& PlayerPM() const { return Get<struct PlayerPM>(); }
    const Shared<struct FightScenePM>& FightScenePM() const { return Get<struct FightScenePM>(); }
    const Shared<struct FightPlayerPM>& FightPlayerPM() const { return Get<struct FightPlayerPM>(); }
    const Shared<struct MatchScenePM>& MatchScenePM() const { return Get<struct MatchScenePM>(); }
    const Shared<struct ShopPM>& ShopPM() const { return Get<struct ShopPM>(); }
    const Shared<struct MailDataPM>& MailDataPM() const { return Get<struct MailDataPM>(); }
    const Shared<struct SNSDataPM>& SNSDataPM() const { return Get<struct SNSDataPM>(); }
    const Shared<struct TeamPM>& TeamPM() const { return Get<struct TeamPM>(); }
    const Shared<struct ChestPM>& ChestPM() const { return Get<struct ChestPM>(); }
    const Shared<struct GameSystemPM>& GameSystemPM() const { return Get<struct GameSystemPM>(); }
    const Shared<struct ChatPM>& ChatPM() const { return Get<struct ChatPM>(); }
    const Shared<struct LeaderboardSystemPM>& LeaderboardSystemPM() const { return Get<struct LeaderboardSystemPM>(); }
    const Shared<struct AdvPM>& AdvPM() const { return Get<struct AdvPM>(); }
    const Shared<struct TitanScenePM>& TitanScenePM() const { return Get<struct TitanScenePM>(); }
    const Shared<struct PilotPM>& PilotPM() const { return Get<struct PilotPM>(); }
    const Shared<struct LevelUpStationPM>& LevelUpStationPM() const { return Get<struct LevelUpStationPM>(); }
    const Shared<struct TFxShopPM>& TFxShopPM() const { return Get<struct TFxShopPM>(); }
    const Shared<struct VarnoScenePM>& VarnoScenePM() const { return Get<struct VarnoScenePM>(); }

    template<class Model> const Shared<Model>& Get() const { return std::get<Shared<Model>>(models); }

private:
    GameModels models;
};

// The models below the game's own, which every server of this kind has.
namespace duskmoray {

struct GameSystemPM;

class ProxyModelHandler final : public ProxyModelHandlerBase {
public:
    ProxyModelHandler();

    const Shared<duskmoray::GameSystemPM>& GameSystemPM() const { return gameSystem; }

private:
    Shared<duskmoray::GameSystemPM> gameSystem;
};

} // namespace duskmoray

} // namespace varno
