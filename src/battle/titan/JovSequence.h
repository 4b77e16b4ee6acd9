#pragma once

// Stages how a pilot gets into a titan: the controls go, the camera flies around him, in a titan match the titan
// falls from the sky, he is seated, and it draws its weapon. However that ends, the controls come back.
//
//     JovSequence::instance().PlaySpawnTitan(pilot, titan, pilot.IsLocalPlayer());

#include "core/MonoSingleton.h"

namespace varno {

class JovAbstractPlayer;

class JovSequence final : public MonoSingleton<JovSequence> {
public:
    // `bSelf`: the pilot is the host.
    void PlaySpawnTitan(JovAbstractPlayer& player, JovAbstractPlayer& titan, bool bSelf);
    // In and out at once, for a client that has missed it.
    void SyncPlaySpawnTitan(JovAbstractPlayer& player, JovAbstractPlayer& titan, bool bSelf);
    void SyncPlaySpawnExplosion(JovAbstractPlayer& player, JovAbstractPlayer& titan, bool bSelf);

    // The server has emptied its seat, perhaps before he sat there.
    void BreakOff(const JovAbstractPlayer& titan);
    void SequenceStopCorountine();

    static void PlayTitanExplosionEfx(Vec3 pos);
    static void PlayTitanSpawnEfx(Vec3 pos);
    // The roar of its fall.
    static void PlaySoundDrop(const Ref<GameObject>& titan);
    // Dust, a thud and a jolt.
    static void TitanArrive(Vec3 pos, bool bSelf);
    static void ShowPlayer(GameObject& player, bool bShow);
    static void RecyclePlayer(GameObject& player) { ShowPlayer(player, false); }

    // ---- Not needed at the moment

    // Out with a bang, and he is left where it stood.
    void PlaySpawnExplosion(JovAbstractPlayer& player, JovAbstractPlayer& titan, bool bSelf);

private:
    struct Boarding {
        Ref<JovAbstractPlayer> player, titan;
        bool bSelf = false;
        RoutineHandle routine{};
    };

    Routine Board(Ref<JovAbstractPlayer> player, Ref<JovAbstractPlayer> titan, bool bSelf);
    void End(int32_t titanUid);

    // By the titan's uid.
    OrderedMap<int32_t, Boarding> boardings;
};

} // namespace varno
