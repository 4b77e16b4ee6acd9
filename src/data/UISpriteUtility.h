#pragma once

#include "core/pool/SmartReferencePool.h"
#include "data/ItemResInfo.h"
#include "engine/ui/Sprite.h"

// The small pictures that screens show: flags, icons of items, titans and buffs, causes of death. A picture that is
// missing is an empty one.
namespace varno::UISpriteUtility {

// Of an object template with a sprite renderer, by its path.
Shared<Sprite> GetSprite(std::string_view path);

// Flags stay for the whole run. A nation without one shows that of the nation that players have at first.
void PrepareOnGameInitialize();
Shared<Sprite> GetNationSprite(int32_t rid);

// ---- Items, by the list of all items. Their icons stay until the lobby is left.

struct SpriteHodler final : AbstractSmartObj {
    void OnRelease() override;
    Shared<Sprite> sprite;
    const ItemResInfo* resInfo = nullptr;
};

void PrepareOnLobbyEnter();
void CleanOnLobbyExit();
Shared<Sprite> GetItemSprite(int32_t rid);
// Null for what is no item. Nobody may keep it past CleanOnLobbyExit.
const SpriteHodler* GetItemSpriteHodler(int32_t rid);

Shared<Sprite> GetTitanSprtie(int32_t rid);
Shared<Sprite> GetAmmorSprtie(int32_t rid);

// ---- There only during a battle

enum class EDeadCause { VehicleHit, VehicleExplo, TitanHit, TitanSkill };

void PrepareOnBattleEnter();
void CleanOnBattleExit();
Shared<Sprite> GetDeadCauseSprite(EDeadCause cause);
Shared<Sprite> GetBuffSprite(int32_t buffId);

} // namespace varno::UISpriteUtility
