/*
 * Places a model on a stand and gives it a box to grab.
 */
#include "economy/showroom/Stand.h"

#include "engine/physics/BoxCollider.h"

namespace varno {

void StandOn(GameObject& model, GameObject& place) {
    model.SetParent(&place, false);
    model.SetLocalPosition({});
    model.SetLocalEuler({});
    model.SetLocalScale(Vec3(1));
}

void GiveGrip(GameObject& model, float width, float height) {
    if (model.Get<BoxCollider>()) return;
    BoxCollider& grip = model.Add<BoxCollider>();
    // Half the height up, the box starts at the feet: 7 high, it spans 0 to 7.
    grip.SetCenter({0, height / 2, 0});
    grip.SetSize({width, height, width});
}

} // namespace varno
