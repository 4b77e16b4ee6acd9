#pragma once

// The weapons of a person or a bot, kept as the server says: which lie in his slots, what is mounted on them, and
// which is in use. Slots 1 and 2 hold firearms, slot 4 the thrower of grenades; 0 is the bare hands.

#include "battle/entity/JovAbstractWeaponSystem.h"
#include "core/events/Subscriptions.h"

namespace varno {

class ItemEntity;
class JovBaseHotWeapon;
class ProxyModelUpdateEvent;
struct WeaponPM;

class JovWeaponModule final : public JovAbstractWeaponSystem {
public:
    static constexpr int32_t GrenadeSlot = 4;

    explicit JovWeaponModule(JovAbstractPlayer& entity);
    ~JovWeaponModule() override;

    void InitOnBattleStart() override;
    void Refresh() override;
    void Release() override;

    // How the figure holds it: an EWeaponActionType.
    static int32_t GetWeaponAnimValue(const Ref<JovBaseCombatWeapon>& weapon);

private:
    void OnInitialize() override;
    void ListenToServer();
    bool IsHost() const;
    Shared<WeaponPM> RecordOf(int32_t slot) const;
    void TellHost() const;

    // ---- What is in the slots

    void InitWeapons();
    void UpdateWeapon(int32_t slot, bool initial);
    // These two say whether the update goes on.
    bool EmptySlot(int32_t slot);
    bool FillSlot(int32_t slot, const WeaponPM& record);
    bool TakeUp(int32_t slot, const WeaponPM& record);
    Ref<ItemEntity> ObtainItem(int32_t slot, const WeaponPM& record) const;
    void DropWeapon(int32_t slot);
    bool LetGoOf(int32_t slot);
    void OnWeaponSlotUpdate(int32_t slot);
    void OnRestAmmoUpdate(int32_t slot);
    static bool HasMoreGrenades(int32_t rid);
    void TakeNextGrenade();

    // ---- Which is in use

    void UpdateWeaponIndex();
    void WeaponSwitchCheck();
    // Asks the server for the first slot that has something to fight with.
    bool ChangeAnEnabledWeapon(int32_t exceptSlot, bool exceptUseless = false);
    void ShowCurrentSlot();
    void OnBattleStart();

    // ---- Accessories

    static void AttachSlots(JovBaseHotWeapon& firearm, const WeaponPM& record);
    void OnEquipWeaponAccessory(int32_t slot);
    void AutoEquipComponent(int32_t slot, const JovBaseHotWeapon& firearm);

    void OnShootNotify();
    void OnActorDead(int32_t uid);

    std::unique_ptr<JovBaseCombatWeapon> grenadeLauncher;
    int32_t curWeaponSlot = 0; // as the figure shows it
    Subscriptions subscriptions;
};

} // namespace varno
