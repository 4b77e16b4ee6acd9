#include "practice/match/Match.h"

#include "practice/lobby/Queue.h"
#include "practice/match/Roster.h"

#include "protocol/FlatMessage.h"
#include "protocol/JovCrypt.h"
#include "protocol/Quantisers.h"
#include "protocol/Upload.h"

#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace practice {

namespace {

constexpr int16_t fullSpeed = 1000;
// So many stay aboard until the person jumps, and come down near him. His team mates are the first of them.
constexpr size_t companions = 7;

std::span<uint8_t> BytesIn(std::string& text) { return {reinterpret_cast<uint8_t*>(text.data()), text.size()}; }

z_ServerSnapShot RecordOf(int32_t uid, Vec3 position, Vec3 velocity, float yaw, fb::PlayerState state) {
    const auto milliradians = ToInteger<int16_t>(glm::radians(Repeat(yaw, 360)) * 1000);
    return {.Uid = uid,
            .Velocity = compressed_linear_velocity().VectorToI32(velocity),
            .velocityMod = fullSpeed,
            .quat = compressed_quaternion().QuaternionToI32(FromEuler(0, yaw, 0)),
            .viewDir = JovBitUtility::PackShort2Int(milliradians, 0),
            .Pos = compressed_64bit_postion().VectorToI64(position, static_cast<int32_t>(state))};
}

// No client decides these.
bool IsTheServers(fb::PlayerState state) {
    using enum fb::PlayerState;
    return state == PLAYER_ST_DEAD || state == PLAYER_ST_DYING || state == PLAYER_ST_REBORN ||
           state > PLAYER_ST_RISING || state < PLAYER_ST_DEAD;
}

} // namespace

Match::Match(Account& account, Roster roster, Ground groundOfMap)
    : account(account), ground(std::move(groundOfMap)), flight(Flight::Across(Random::Shared())),
      person(roster.scene.remotePlayers.Get(roster.own.uid)),
      uploaded(RecordOf(person->uid, flight.from, {}, 0, fb::PlayerState::PLAYER_ST_STAND)) {
    account.fight.Begin(std::move(roster.scene));
    account.fightPlayer.Begin(std::move(roster.own));
    account.zones.Begin({.planeStartPos = flight.from,
                         .planeEndPos = flight.to,
                         .planeCurrentPos = flight.from,
                         .forceParachutePos = flight.lastChance});
    PlaceOthers();
}

void Match::PlaceOthers() {
    Random& random = Random::Shared();
    for (const auto& [uid, record] : account.fight->remotePlayers) {
        if (record == person) continue;
        const Ground::Spot& road = ground.vehicles.at(random.Int(0, static_cast<int32_t>(ground.vehicles.size())));
        record->gameStatus = others.size() >= companions;
        others.push_back({record, Stroller(road, random.Float(0, 30))});
    }
}

bool Match::Runs() const { return account.fight->sceneStatus == static_cast<int32_t>(fb::SceneState::START); }

float Match::SecondsRun() const { return static_cast<float>(frame * account.fight->battleConf->tickinterval()) / 1000; }

Vec3 Match::Position() const { return compressed_64bit_postion().FromI64ToVector(uploaded.Pos); }

fb::PlayerState Match::State() const { return static_cast<fb::PlayerState>(person->playerState); }

void Match::ShowTo(Client& client) {
    link = &client;
    account.fight->currentFrame = frame;
    account.fight->currentServerTime = frame * account.fight->battleConf->tickinterval();
    account.zones->planeCurrentPos = flight.At(SecondsRun());
    if (HasJumped()) person->pos = Position();
    person->quat = uploaded.quat;
    for (const Other& other : others) other.record->pos = other.body.position;
    // The scene comes last, since the battle begins with it.
    account.fightPlayer.ShowTo(client);
    account.zones.ShowTo(client);
    account.fight.ShowTo(client);
}

void Match::EndLoading() {
    account.fight->loadingEndPlayerCount = static_cast<int32_t>(account.fight->remotePlayers.Count());
    account.fight->sceneStatus = static_cast<int32_t>(fb::SceneState::START);
    account.fight.Tell(account.fight->sceneStatus);
    Become(account, fb::PlayerGameStatus::FIGHT);
}

void Match::Advance(float seconds) {
    secondsWithoutLink = link ? 0 : secondsWithoutLink + seconds;
    if (!Runs()) return;
    const float tick = static_cast<float>(account.fight->battleConf->tickinterval()) / 1000;
    // After a stall the client gets the present, not all that it has missed.
    constexpr float ticksWorthSending = 4;
    for (secondsPassed = std::min(secondsPassed + seconds, 10.0f); secondsPassed >= tick; secondsPassed -= tick) {
        ++frame;
        for (Other& other : others) {
            if (!other.record->gameStatus) continue;
            other.body.Advance(tick, ground);
            const auto state = static_cast<int32_t>(other.body.state);
            sceneChanged |= std::exchange(other.record->playerState, state) != state;
        }
        if (link && secondsPassed < ticksWorthSending * tick) SendSnapshot();
    }
    if (std::exchange(sceneChanged, false)) account.fight.Tell();

    constexpr float secondsToTheCoast = 4;
    if (!account.zones->allowParachute && SecondsRun() >= secondsToTheCoast) {
        account.zones->allowParachute = true;
        account.zones.Tell();
    }
}

void Match::SendSnapshot() {
    snapshot.ServerFrameNo = frame;
    snapshot.ServerTime = frame * account.fight->battleConf->tickinterval();
    snapshot.Snapshots.assign(1, uploaded);
    for (const auto& [record, body] : others) {
        if (record->gameStatus) {
            snapshot.Snapshots.push_back(RecordOf(record->uid, body.position, body.velocity, body.yaw, body.state));
        }
    }
    snapshot.SnapshotsLength = static_cast<int32_t>(snapshot.Snapshots.size());

    snapshotBytes.resize(snapshot.size());
    ByteWriter writer(BytesIn(snapshotBytes));
    snapshot.write(writer);
    // The scrambler is one for all matches of this program.
    JovCrypt::SetSceneUUID(account.fight->sceneUUId);
    JovCrypt::Encode(BytesIn(snapshotBytes));
    link->Send(fb::VarnoChannel::E_CMD1_SYNC, snapshotBytes);
}

void Match::TakeUpload(std::string bytes) {
    JovCrypt::SetSceneUUID(account.fight->sceneUUId);
    JovCrypt::Decode(BytesIn(bytes));
    ByteReader reader(BytesIn(bytes));
    k_ClientSyncSnapshotPack upload;
    upload.read(reader);
    if (reader.Failed() || !link) return;
    // What he sent before he heard of his jump has him standing in the plane.
    if (upload.lastServerFrameNo > frameOfJump) {
        for (const z_ClientSyncSnapshot& record : upload.snapshots) TakeRecord(record);
    }

    flatbuffers::FlatBufferBuilder ack;
    ack.Finish(fb::CreateSnapshotAck(ack, ack.CreateVector(&upload.clientFrameNo, 1)));
    link->Send(fb::VarnoChannel::E_SNAPSHOT_ACK,
               std::string_view(reinterpret_cast<const char*>(ack.GetBufferPointer()), ack.GetSize()));
}

void Match::TakeRecord(const z_ClientSyncSnapshot& record) {
    const int32_t* uid = account.fight->objIDMap.Find(record.objID);
    if (!uid || *uid != person->uid || !HasJumped()) return;
    compressed_64bit_postion place;
    place.FromI64(record.pos);

    const auto claimed = static_cast<fb::PlayerState>(place.integer_data);
    const auto state = static_cast<int32_t>(IsTheServers(claimed) || IsTheServers(State()) ? State() : claimed);
    sceneChanged |= std::exchange(person->playerState, state) != state;
    sceneChanged |= std::exchange(person->playerMotionState, record.playerMotionState) != record.playerMotionState;
    place.integer_data = state;
    uploaded = {person->uid, record.velocity, fullSpeed, record.quat, record.view, place.ToI64(), record.playerParam};
}

void Match::TakeCommand(std::string_view bytes) {
    const FlatMessage<fb::CMDData2> command({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
    const int32_t* uid = command ? account.fight->objIDMap.Find(static_cast<uint8_t>(command->ObjID())) : nullptr;
    if (!uid || *uid != person->uid || !Runs()) return;

    if (command->CmdType() == fb::CMDType::PARACHUTING) {
        Jump();
    } else if (command->CmdType() == fb::CMDType::CHANGE_WEAPON) {
        const FlatMessage<fb::CMD_CHANGE_WEAPON_Data> change(command->CmdData());
        if (!change || !person->weaponSlot.Contains(change->SlotIndex())) return;
        person->activeWeaponSlot = change->SlotIndex();
        sceneChanged = true;
    }
}

void Match::Jump() {
    if (HasJumped() || !account.zones->allowParachute) return;
    frameOfJump = frame;
    Vec3 from = flight.At(SecondsRun());
    if (shortcut) from = {shortcut->x, ground.HeightAt(shortcut->x, shortcut->y) + 45, shortcut->y};
    uploaded = RecordOf(person->uid, from, {}, 0, fb::PlayerState::PLAYER_ST_PARACHUTING);

    account.fight->playerSpawnPoint = from;
    account.fight.Tell(account.fight->playerSpawnPoint);
    person->gameStatus = 1;
    person->playerState = static_cast<int32_t>(fb::PlayerState::PLAYER_ST_PARACHUTING);
    account.fight->isHostPlayerSpawned = true;
    JumpAlong(from);
    account.fight.Tell();
}

void Match::JumpAlong(Vec3 from) {
    std::vector<Ground::Spot> roads = ground.vehicles;
    std::ranges::sort(roads, {}, [from](const Ground::Spot& road) { return glm::distance(road.position, from); });
    for (size_t i = 0; i < std::min(companions, others.size()); ++i) {
        const Vec3 beside = FromEuler(0, 360.0f * static_cast<float>(i) / companions, 0) * Forward * 12.0f;
        others[i].body.JumpFrom(from + beside, roads.at(i % roads.size()));
        others[i].record->gameStatus = 1;
        others[i].record->playerState = static_cast<int32_t>(others[i].body.state);
    }
}

} // namespace practice
