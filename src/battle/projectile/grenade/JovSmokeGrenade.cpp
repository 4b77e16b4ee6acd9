/*
 * Puts a bare trigger sphere where the projectile went off, with the radius from the grenade's
 * row, and has it removed after the row's effect time.
 */
#include "battle/projectile/grenade/JovSmokeGrenade.h"

#include "battle/projectile/grenade/JovGrenadeData.h"
#include "core/objects/AutoDestroy.h"
#include "engine/object/GameObject.h"
#include "engine/object/Layers.h"
#include "engine/physics/SphereCollider.h"

#include "battle_generated.h"

namespace varno {

void JovSmokeGrenade::Explode(Vec3 point) {
    const fbs::Grenade& row = *GrenadeData().mRawData;
    GameObject& cloud = GameObject::Create("SmokeCollider");
    cloud.SetPosition(point);
    cloud.SetLayer(Layers::Find("BlockLock"));

    AutoDestroy& end = cloud.Add<AutoDestroy>();
    // The cloud was created here and not taken from the pool, so it must not go back there.
    end.useObjPool = false;
    end.SetTime(row.EffectTime());

    SphereCollider& sphere = cloud.Add<SphereCollider>();
    sphere.SetTrigger(true);
    sphere.SetRadius(row.ExplodeRadius());
}

} // namespace varno
