#pragma once

// Shows on a figure the armour that it wears, each piece at its level.

#include "core/Engine.h"
#include "engine/object/GameObject.h"
#include "engine/picture/Material.h"
#include "protocol/Messages.h"

namespace varno {

class JovAvatarPlayer;

// How one slot is shown. Its lists begin with level 1.
class CharacterEquipmentCtx {
public:
    enum class E_TYPE { E_GAMEOBJECT, E_MATERIAL };
    E_TYPE type = E_TYPE::E_GAMEOBJECT;
    // The bare part of the body.
    Ref<GameObject> baseObj;
    // Either these take its place, two of them where it is a pair,
    std::vector<std::vector<Ref<GameObject>>> replaceObjs;
    // or it gets the main texture of one of these.
    std::vector<Shared<Material>> replaceMats;
    static void Describe(Fields<CharacterEquipmentCtx>& fields);

    void Init();
    // The place in those lists; -1 is bare.
    int32_t CurrentLv() const { return iCurrentLv; }
    void Show(int32_t lv);

private:
    Shared<Material> BaseMaterial() const;

    Shared<Texture> bareTexture;
    int32_t iCurrentLv = -1;
};

class JovCharacterEquipmentWrapper final : public Component {
public:
    CharacterEquipmentCtx mHelmets, mSkirts, mPants, mBoots;

    void InitEquipment();
    // Levels begin at 1. Who wears a hat keeps it on, and shows no helmet.
    void Equip(fb::EquipmentType tt, int32_t level);
    void UnEquip(fb::EquipmentType tt) { Equip(tt, 0); }

private:
    CharacterEquipmentCtx* ShownSlot(fb::EquipmentType tt);

    Ref<JovAvatarPlayer> mAvatarPlayer;
};

} // namespace varno
