#pragma once

// What the models of weapons and of their accessories have in common. Parts that a model lacks are passed over.

#include "battle/item/JovMaterialChange.h"

namespace engine {
class Collider;
}

namespace varno {

class ItemView : public Component {
public:
    Ref<JovMaterialChange> mMaterialChange;
    Ref<Collider> mCollider;
    // Draws the eye to it for as long as it can be picked up.
    Ref<GameObject> lure;

    void ChangeMaterial(JovMaterialChange::E_STATE state);
    void SetCollsion(bool on);
    // To the layer of what is held, or of what can be picked up.
    void ChangeLayer(bool weapon);
    void Remove() { Object().Destroy(); }

    void OnCreated() override;
};

} // namespace varno
