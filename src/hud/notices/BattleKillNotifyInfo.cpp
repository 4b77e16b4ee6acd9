/*
 * Turns a kill report, the host's own result or an invented kill into what a line of the kill list
 * shows. The public Adapt overloads gather cause, weapon and both sides, and the private one
 * decides between a weapon picture, a sign for the cause and a sentence. The cell then reads the
 * finished fields.
 */
#include "hud/notices/BattleKillNotifyInfo.h"

#include "battle/item/ItemSprites.h"
#include "battle/player/FakePlayerManager.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "engine/time/Random.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "hud/backpack/Belongings.h"
#include "hud/notices/NoticeText.h"
#include "protocol/AdaptUtility.h"
#include "protocol/models/FightScenePM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

namespace {

using KillSide = BattleKillNotifyInfo::Side;

// Only titan matches have camps.
Color GetNameColor(int32_t playerId) {
    if (!JovUtility::IsTitanMode()) return {1, 1, 1};
    if (playerId == JovUtility::GetHostPlayerId()) return {0.8509804f, 0.60784316f, 0};
    if (JovUtility::IsHostTeam(playerId)) return {0.35686275f, 0.49803922f, 0.7882353f};
    return {0.77254903f, 0.39607844f, 0.23921569f};
}

KillSide PlainSide(int32_t playerId) {
    const Shared<RemoteFightPlayerPM> player = JovUtility::GetPlayerPm(playerId);
    // An unknown player gives an empty side, whose name and flag the cell leaves out.
    return player ? KillSide{player->nickname, UISpriteUtility::GetNationSprite(player->nation)} : KillSide{};
}

KillSide ColouredSide(int32_t playerId) {
    KillSide side = PlainSide(playerId);
    side.color = GetNameColor(playerId);
    return side;
}

KillSide InventedSide(const FakePlayer* player) {
    if (!player) return {};
    return {player->msName, UISpriteUtility::GetNationSprite(player->miNation), GetNameColor(player->miId)};
}

// The first weapon of the first armed player from a random one on. 0 when nobody has any.
int32_t BorrowWeapon() {
    const auto& players = Models().FightScenePM()->remotePlayers;
    int32_t toSkip = Random::Shared().Int(0, static_cast<int32_t>(players.Count()));
    int32_t firstOfSkipped = 0;
    for (const auto& [uid, player] : players) {
        // Players before the random one are passed over, but the first weapon among them is
        // remembered. If two of three are skipped and the third has none, that weapon is returned,
        // as if the search had gone round.
        const bool isSkipped = toSkip-- > 0;
        for (const auto& [slot, weapon] : player->weaponSlot) {
            if (weapon->rid < 1) continue;
            if (!isSkipped) return weapon->rid;
            if (!firstOfSkipped) firstOfSkipped = weapon->rid;
        }
    }
    return firstOfSkipped;
}

// Who bleeds to death was killed by what knocked him down, and who jumps from a car has fallen.
pb::KillByType FirstCause(pb::KillByType type, int32_t weaponId) {
    // A weapon id of 7 makes it a weapon kill; 0 leaves the poison zone as the cause.
    if (type == pb::KILL_BY_DYING) return weaponId >= 1 ? pb::KILL_BY_WEAPON : pb::KILL_BY_POISON_ZONE;
    return type == pb::KILL_BY_VEHICLE_LEAVE ? pb::KILL_BY_FALLING : type;
}

std::optional<UISpriteUtility::EDeadCause> SignOfCause(pb::KillByType type, int32_t weaponId) {
    using enum UISpriteUtility::EDeadCause;
    switch (type) {
    case pb::KILL_BY_VEHICLE_EXPLOSION:
        return VehicleExplo;
    case pb::KILL_BY_SKILL:
    case pb::KILL_BY_BUFF:
        return TitanSkill;
    case pb::KILL_BY_VEHICLE_HIT:
    case pb::KILL_BY_VEHICLE_CRASH:
        // For these causes the id may name a titan, which has a sign of its own.
        return StaticDataManager::instance().TryGetTFTitan(weaponId) ? TitanHit : VehicleHit;
    default:
        // No sign means that a weapon picture or a sentence must tell the cause.
        return std::nullopt;
    }
}

// They take killer, victim and weapon.
int32_t SentenceOfCause(EDeadCouse cause) {
    switch (cause) {
    case EDeadCouse::Weapon:
    case EDeadCouse::Explosion:
        return 20001;
    case EDeadCouse::Head:
        return 20002;
    case EDeadCouse::Falling:
        return 20003;
    case EDeadCouse::PoisonZone:
        return 20004;
    case EDeadCouse::BombZone:
        return 20010;
    default:
        return 0;
    }
}

} // namespace

void BattleKillNotifyInfo::Adapt(const pb::KillReportDTO& report) {
    Adapt({report.killby(), report.ishithead(), report.weapon()}, ColouredSide(report.killer()),
          ColouredSide(report.deadman()));
}

void BattleKillNotifyInfo::Adapt(const pb::FightResultDTO& result) {
    // The victim is the player himself, and neither side gets a camp colour here.
    Adapt({result.killby(), result.ishithead(), result.weaponrid()}, PlainSide(result.whokillyou()),
          PlainSide(Models().PlayerPM()->uid));
}

bool BattleKillNotifyInfo::Adapt(const BroadCastCtx& kill, const FakePlayer* attacker, const FakePlayer* victim) {
    const int32_t weaponId = BorrowWeapon();
    // Without any weapon to borrow the info stays untouched, and false tells the caller not to
    // show it.
    if (!weaponId) return false;
    Adapt({kill.miKillType, false, weaponId}, InventedSide(attacker), InventedSide(victim));
    return true;
}

void BattleKillNotifyInfo::Adapt(Kill kill, Side killer, Side victim) {
    // All that follows uses the first cause, so somebody who bled to death after a shot is shown
    // with the weapon, and with the head sign if he was hit there.
    const pb::KillByType type = FirstCause(kill.type, kill.weaponId);
    const bool byWeapon = type == pb::KILL_BY_WEAPON || type == pb::KILL_BY_EXPLOSION;
    const auto sign = SignOfCause(type, kill.weaponId);
    isSentence = !byWeapon && !sign;
    showsHead = byWeapon && kill.isHead;
    // A sentence is about the victim, so his flag and colour go to the origin, where the cell
    // writes it. He is copied here because the next line moves him away.
    origin = isSentence ? victim : std::move(killer);
    target = std::move(victim);

    if (sign) {
        weaponSprite = UISpriteUtility::GetDeadCauseSprite(*sign);
        // A sign rules out a sentence, and the cell reads notifyStr only for a sentence, so no
        // words are needed.
        return;
    }
    // A sentence sets no picture, so weaponSprite has to be empty already; OnRelease sees to that.
    if (byWeapon) weaponSprite = UISpriteUtility::GetWeaponSilhouetteSprite(kill.weaponId);
    notifyStr = NoticeText(SentenceOfCause(AdaptUtility::AdaptDeadCause(type, kill.isHead)),
                           {origin.name, target.name, byWeapon ? Belongings::NameOf(kill.weaponId) : ""});
}

void BattleKillNotifyInfo::OnRelease() {
    NotifyCellInfo::OnRelease();
    // Lets go of the sprites, so that the next use of this object does not begin with old
    // pictures.
    origin.flag = target.flag = weaponSprite = nullptr;
}

} // namespace varno
