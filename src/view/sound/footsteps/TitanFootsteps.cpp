#include "view/sound/footsteps/TitanFootsteps.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "engine/time/Time.h"
#include "view/sound/BattleSoundClipPreload.h"

#include "titan_generated.h"

namespace varno {

DESCRIBE(TitanFootsteps, CharacterFootsteps) {}

void TitanFootsteps::SetPlayer(JovAbstractPlayer& titan) {
    CharacterFootsteps::SetPlayer(titan);
    if (const Row res = StaticDataManager::instance().getTitanInfo(titan.entityRid)->Res()) {
        distanceBetweenSteps = res->SoundMiles();
    }
    const auto info = BattleSoundClipPreload::GetSoundInfo(BattleSoundClipPreload::E_TITAN_WALK, {});
    volume = info.volume;
    maxDistance = info.maxDistance;
}

void TitanFootsteps::OnFrame() {
    if (IsHeard()) AdvanceStepCycle(Time::Delta());
}

void TitanFootsteps::PlayFootstep() {
    if (!Play(BattleSoundClipPreload::instance().GetAudioClip(BattleSoundClipPreload::E_TITAN_WALK), volume)) return;
    EventManager::instance().BroadCast(EventID::BattleSoundSource_TitanFoot, mPlayerHandle->entityUid, maxDistance,
                                       volume);
}

} // namespace varno
