/*
 * Shows armour by level in four slots, either by switching objects on and off or by exchanging the
 * main texture of the bare part. Equip turns a level into a place in the slot's lists, asks
 * ShownSlot which slot may be changed, and hands the place to Show. InitEquipment has to run
 * first: it finds the JovAvatarPlayer that is asked about the hat, and it saves the bare textures
 * that Show puts back.
 */
#include "battle/actor/JovCharacterEquipmentWrapper.h"

#include "battle/actor/JovAvatarPlayer.h"
#include "engine/picture/Renderer.h"

#include "varno_protocol_generated.h"

namespace varno {

void CharacterEquipmentCtx::Describe(Fields<CharacterEquipmentCtx>& fields) {
    fields("type", &CharacterEquipmentCtx::type);
    fields("bare", &CharacterEquipmentCtx::baseObj);
    fields("objects", &CharacterEquipmentCtx::replaceObjs);
    fields("materials", &CharacterEquipmentCtx::replaceMats);
}

Shared<Material> CharacterEquipmentCtx::BaseMaterial() const {
    const Ref<Renderer> renderer = baseObj ? baseObj->Get<Renderer>() : nullptr;
    return renderer ? renderer->OwnMaterial() : nullptr;
}

void CharacterEquipmentCtx::Init() {
    // Only while the slot is bare is the texture on the material the bare one. A repeated Init
    // under armour would otherwise save the armour's texture.
    if (const Shared<Material> material = BaseMaterial(); material && iCurrentLv < 0) {
        bareTexture = material->GetTexture(Material::mainTexture);
    }
}

void CharacterEquipmentCtx::Show(int32_t lv) {
    iCurrentLv = std::max(lv, -1);
    // For -1 this becomes the greatest size_t, beyond the end of each list. So with two looks,
    // place 1 shows the second, while -1 and 2 both switch all looks off and the bare part on.
    const auto place = static_cast<size_t>(lv);
    if (type == E_TYPE::E_MATERIAL) {
        const Shared<Material> material = BaseMaterial();
        if (!material || lv >= std::ssize(replaceMats)) return;
        material->SetTexture(Material::mainTexture,
                             lv < 0 ? bareTexture : replaceMats[place]->GetTexture(Material::mainTexture));
        return;
    }
    // A level without a look of its own leaves no hole in the figure.
    if (baseObj) baseObj->SetActive(place >= replaceObjs.size());
    for (size_t i = 0; i < replaceObjs.size(); ++i) {
        for (const Ref<GameObject>& object : replaceObjs[i]) {
            if (object) object->SetActive(i == place);
        }
    }
}

DESCRIBE(JovCharacterEquipmentWrapper, Component) {
    fields("helmets", &JovCharacterEquipmentWrapper::mHelmets);
    fields("skirts", &JovCharacterEquipmentWrapper::mSkirts);
    fields("pants", &JovCharacterEquipmentWrapper::mPants);
    fields("boots", &JovCharacterEquipmentWrapper::mBoots);
}

void JovCharacterEquipmentWrapper::InitEquipment() {
    mAvatarPlayer = Object().Get<JovAvatarPlayer>();
    // Pointers, because a list of the slots themselves would hold copies, and Init would fill
    // those.
    for (CharacterEquipmentCtx* slot : {&mHelmets, &mSkirts, &mPants, &mBoots}) slot->Init();
}

void JovCharacterEquipmentWrapper::Equip(fb::EquipmentType tt, int32_t level) {
    // Level 1 becomes place 0, and the 0 that UnEquip passes becomes -1, which is bare.
    if (CharacterEquipmentCtx* slot = ShownSlot(tt)) slot->Show(level - 1);
}

CharacterEquipmentCtx* JovCharacterEquipmentWrapper::ShownSlot(fb::EquipmentType tt) {
    switch (tt) {
    case fb::EquipmentType::HEAD:
        // Under a hat a call for the head is dropped, UnEquip included, and the helmet slot stays
        // as it was.
        return mAvatarPlayer && mAvatarPlayer->GetWeared(JovAvatarPlayer::E_HAT) ? nullptr : &mHelmets;
    case fb::EquipmentType::BODY:
        return &mSkirts;
    case fb::EquipmentType::LEG:
        return &mPants;
    case fb::EquipmentType::FOOT:
        return &mBoots;
    default:
        return nullptr;
    }
}

} // namespace varno
