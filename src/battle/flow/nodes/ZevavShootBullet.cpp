/*
 * Fires a bullet from the attach position along the caller's shooting direction. OnInitialize
 * prepares one prototype from the table row, and Apply spawns a bullet from it for each shot. The
 * targets come from the caller's values, so a ZevavTargetPick has to run earlier for the shot to
 * have one.
 */
#include "battle/flow/nodes/ZevavShootBullet.h"

#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/flow/nodes/ZevavTargetPick.h"
#include "battle/projectile/BulletKinds.h"
#include "battle/projectile/JovBulletPrototype.h"
#include "battle/projectile/JovBulletSystem.h"
#include "data/StaticDataManager.h"
#include "engine/object/GameObject.h"

#include "battle_generated.h"

namespace varno {

void ZevavShootBullet::OnInitialize() {
    ZevavBindableActor::OnInitialize();
    range = Args().GetParam("range", range);
    const int32_t* bulletBeh = Args().TryGetParam<int32_t>("bulletBeh");
    // Without the argument or its row there is no prototype, and Apply does nothing.
    const auto row = bulletBeh ? StaticDataManager::instance().getFirearmBulletBeh(*bulletBeh) : nullptr;
    if (row) m_bulletEntity = JovUtility::CreateBulletBehClass(row->BehClass());
    if (m_bulletEntity) m_bulletEntity->Initialize(*row);
}

void ZevavShootBullet::Apply() {
    const JovAbstractPlayer* shooter = source().AsEntity();
    if (!shooter || !m_bulletEntity || syncState() == e_Unname_Entity) return;
    const Shared<JovBulletPrototype> bullet =
        m_bulletEntity->Spawn(GetAttachPosition(), shooter->entityActivity().shootDir(), range, 0, NextTarget());
    // The owner is set before the bullet is handed to the system.
    bullet->ownerUId = shooter->entityUid;
    JovBulletSystem::AddZevavBullet(rid(), bullet,
                                    syncState() == e_Local_Entity ? E_LOCAL_BULLET_TASK : E_REMOTE_BULLET_TASK);
}

Ref<GameObject> ZevavShootBullet::NextTarget() {
    const auto* targets = source().Params().TryGetParam<ZevavTargets>(ZevavTargetPick::pickedTargets);
    if (!targets || targets->empty()) return {};
    // The position goes on from shot to shot: three targets are taken as 0, 1, 2, 0. The list is
    // read anew each time and may have become shorter, hence the test against its present size.
    if (m_targetPickedPos >= targets->size()) m_targetPickedPos = 0;
    const Ref<JovAbstractPlayer>& target = (*targets)[m_targetPickedPos++];
    return target ? target->cachedTrans() : nullptr;
}

} // namespace varno
