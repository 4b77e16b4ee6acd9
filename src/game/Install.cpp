/*
 * Hands small functions to the hooks of other rooms, so that these reach game, battle and view
 * without including them. The functions capture nothing: each looks up its manager when it is
 * called, so the managers need not exist yet when the hooks are filled. The battle state's class
 * is registered here as well.
 */
#include "game/Install.h"

#include "battle/actor/JovAvatarPlayerManager.h"
#include "battle/item/ItemDataManager.h"
#include "core/settings/GameSettings.h"
#include "core/time/LocalTime.h"
#include "data/StaticDataManager.h"
#include "game/states/BattleState.h"
#include "game/states/GameManager.h"
#include "game/world/JovGameplayFramework.h"
#include "net/session/SessionHooks.h"
#include "ui/UIHooks.h"
#include "view/sound/CommonUISound.h"

#include "economy_generated.h"

namespace varno {

void InstallGame() {
    Hooks<StaticDataHooks>().AddToRidMap = [](int32_t rid, const fbs::BackpackArt& art) {
        // The texts are copied into strings of their own, so the entry doesn't hang on the row. A
        // Retain other than 1 counts as false.
        JovAvatarPlayerManager::instance().AddToRidMap(
            rid, {std::string(TextOf(art.PrefebA())), std::string(TextOf(art.PrefebB())), art.Retain() == 1});
    };
    Hooks<GameSettingsHooks>().ChangeLocalize = [] {
        // With no manager there, a change of language is passed over.
        if (ItemDataManager::HasInstance()) ItemDataManager::instance().ChangeLocalize();
    };
    Hooks<LocalTimeHooks>().FormatOfDays = [] {
        constexpr int32_t daysTextId = 923515;
        return std::string(StaticDataManager::instance().GetLocalizationText(daysTextId));
    };
    EStateType::BattleState.SetClass<BattleState>();
    Hooks<UIHooks>().PlayOkSound = [] { CommonUISound::instance().Play(CommonUISound::E_OK); };
    Hooks<SessionHooks>().ChangeState = [](const StateType& state) { GameManager::instance().ChangeState(state); };
    Hooks<SessionHooks>().IsGameEnd = [] {
        // Without a framework there is no battle to have ended, so the answer is false.
        return JovGameplayFramework::HasInstance() && JovGameplayFramework::instance().isGameEnd;
    };
    Hooks<SessionHooks>().IsBattleDecided = [] {
        return JovGameplayFramework::HasInstance() && JovGameplayFramework::instance().isDecided;
    };
    Hooks<SessionHooks>().SyncReconnectionData = [] {
        JovGameplayFramework::instance().ProcessEvent(e_ClientGameplayEvt_SyncReconnectionData);
    };
}

} // namespace varno
