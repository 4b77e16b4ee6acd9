/*
 * Switches how an item's model looks and whether it can be touched.
 */
#include "battle/item/ItemView.h"

#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"

namespace varno {

DESCRIBE(ItemView, Component) {
    fields("mMaterialChange", &ItemView::mMaterialChange);
    fields("lure", &ItemView::lure);
}

void ItemView::OnCreated() {
    // One set in the described field takes precedence over the one on this object.
    if (!mMaterialChange) mMaterialChange = Object().Get<JovMaterialChange>();
    mCollider = Object().Get<Collider>();
}

void ItemView::ChangeMaterial(JovMaterialChange::E_STATE state) {
    if (mMaterialChange) mMaterialChange->ChangeMaterial(state);
}

void ItemView::SetCollsion(bool on) {
    if (mCollider) mCollider->SetEnabled(on);
    // The lure shows only while the collider is on.
    if (lure) lure->SetActive(on);
}

void ItemView::ChangeLayer(bool weapon) {
    const int32_t layer = Layers::Find(weapon ? "Weapon" : "PickableItem");
    // Only objects with a renderer change layer.
    for (const Ref<Renderer>& renderer : Object().GetAllBelow<Renderer>()) renderer->Object().SetLayer(layer);
}

} // namespace varno
