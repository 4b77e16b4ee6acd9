#include "practice/match/Match.h"

#include "practice/lobby/Queue.h"
#include "practice/match/Roster.h"

#include "data/Row.h"
#include "protocol/FlatMessage.h"
#include "protocol/JovCrypt.h"
#include "protocol/Quantisers.h"
#include "protocol/Upload.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace practice {

namespace {

std::span<uint8_t> BytesIn(std::string& text) { return {reinterpret_cast<uint8_t*>(text.data()), text.size()}; }

std::span<const uint8_t> BytesIn(const flatbuffers::Vector<int8_t>* data) {
    return {Each(data).Data(), Each(data).size()};
}

// No client decides these.
bool IsTheServers(fb::PlayerState state) {
    using enum fb::PlayerState;
    return state == PLAYER_ST_DEAD || state == PLAYER_ST_DYING || state == PLAYER_ST_REBORN ||
           state > PLAYER_ST_RISING || state < PLAYER_ST_DEAD;
}

} // namespace

Match::Match(Account& account, Roster roster, Ground groundOfMap)
    : account(account), scene(*account.fight.operator->()), ground(std::move(groundOfMap)), news(account) {
    account.fight.Begin(std::move(roster.scene));
    account.fightPlayer.Begin(std::move(roster.own));
    for (const auto& [objID, uid] : scene.objIDMap) Enlist(objID);
    Person().backpack = account.fightPlayer->backpack;
}

Fighter& Match::Enlist(uint8_t objID) {
    constexpr int16_t fullSpeed = 1000;
    const int32_t uid = *scene.objIDMap.Find(objID);
    fighters.Add(uid, Fighter{.record = scene.remotePlayers.Get(uid),
                              .backpack = MakeShared<BackpackPM>(account.fightPlayer->backpack->maxLoad),
                              .objID = objID,
                              .motion = {.Uid = uid, .velocityMod = fullSpeed}});
    return fighters.At(uid);
}

Random Match::RandomOfItsOwn(std::string_view name) const {
    int64_t seed = Random(random).Int(0, INT32_MAX);
    for (const char letter : name) seed = seed * 31 + letter;
    return Random(seed);
}

bool Match::Runs() const { return scene.sceneStatus == static_cast<int32_t>(fb::SceneState::START); }

bool Match::IsInArena() const { return scene.fightMode >= pb::TITAN_TEAM; }

float Match::TickSeconds() const { return static_cast<float>(scene.battleConf->tickinterval()) / 1000; }

bool Match::IsMovedByClient(const Fighter& fighter) {
    return IsPerson(fighter) || fighter.record->supervisor == Person().objID;
}

void Match::SetState(Fighter& fighter, fb::PlayerState state) {
    if (fighter.State() == state) return;
    fighter.record->playerState = static_cast<int32_t>(state);
    news.OfPlayer(fighter.Uid());
}

void Match::ShowTo(Client& client) {
    news.SendTo(Link());
    link = &client;
    scene.currentFrame = frame;
    scene.currentServerTime = frame * scene.battleConf->tickinterval();
    for (const auto& [uid, fighter] : fighters) {
        if (fighter.record->gameStatus || !IsPerson(fighter)) fighter.record->pos = fighter.Position();
        fighter.record->quat = fighter.motion.quat;
    }
    showing();
    account.fightPlayer.ShowTo(client);
    // The scene comes last, since the battle begins with it.
    account.fight.ShowTo(client);
}

void Match::EndLoading() {
    listening = false;
    loaded();
    scene.loadingEndPlayerCount = static_cast<int32_t>(fighters.Count());
    news.OfScene(scene.loadingEndPlayerCount);
    scene.sceneStatus = static_cast<int32_t>(fb::SceneState::START);
    TellStatus();
    Become(account, fb::PlayerGameStatus::FIGHT);
}

void Match::TellStatus() {
    news.Of(account.fight, {&scene.sceneStatus}, &scene.sceneStatus);
    news.SendTo(Link());
}

void Match::Advance(float seconds) {
    secondsWithoutLink = link ? 0 : secondsWithoutLink + seconds;
    if (!Runs()) return;
    const float tick = TickSeconds();
    // After a stall the client gets the present, not all that it has missed.
    constexpr float ticksWorthSending = 4;
    for (secondsPassed = std::min(secondsPassed + seconds, 10.0f); secondsPassed >= tick; secondsPassed -= tick) {
        Tick();
        if (!link || secondsPassed >= ticksWorthSending * tick) continue;
        news.SendTo(Link());
        SendSnapshot();
    }
}

void Match::Tick() {
    const float wholeSeconds = std::floor(SecondsRun());
    ++frame;
    for (auto& [uid, fighter] : fighters) {
        if (!fighter.stroller || !fighter.CanAct()) continue;
        Stroller& body = *fighter.stroller;
        body.Advance(TickSeconds(), ground);
        fighter.Put(body.position, body.yaw, body.velocity);
        SetState(fighter, body.state);
    }
    ticked(TickSeconds());
    if (std::floor(SecondsRun()) > wholeSeconds) secondPassed();
}

void Match::SendSnapshot() {
    snapshot.ServerFrameNo = frame;
    snapshot.ServerTime = frame * scene.battleConf->tickinterval();
    snapshot.Snapshots.clear();
    for (const auto& [uid, fighter] : fighters) {
        if (!fighter.record->gameStatus && !IsPerson(fighter)) continue;
        compressed_64bit_postion place;
        place.FromI64(fighter.motion.Pos).integer_data = fighter.record->playerState;
        snapshot.Snapshots.emplace_back(fighter.motion).Pos = place.ToI64();
    }
    listing(snapshot);
    snapshot.SnapshotsLength = static_cast<int32_t>(snapshot.Snapshots.size());

    snapshotBytes.resize(snapshot.size());
    ByteWriter writer(BytesIn(snapshotBytes));
    snapshot.write(writer);
    // The scrambler is one for all matches of this program.
    JovCrypt::SetSceneUUID(scene.sceneUUId);
    JovCrypt::Encode(BytesIn(snapshotBytes));
    link->Send(fb::VarnoChannel::E_CMD1_SYNC, snapshotBytes);
}

// Null for those whom the client may not speak for.
Fighter* Match::SenderOf(uint8_t objID) {
    const int32_t* uid = scene.objIDMap.Find(objID);
    Fighter* fighter = uid ? fighters.Find(*uid) : nullptr;
    return fighter && IsMovedByClient(*fighter) ? fighter : nullptr;
}

void Match::TakeUpload(std::string bytes) {
    JovCrypt::SetSceneUUID(scene.sceneUUId);
    JovCrypt::Decode(BytesIn(bytes));
    ByteReader reader(BytesIn(bytes));
    k_ClientSyncSnapshotPack upload;
    upload.read(reader);
    if (reader.Failed() || !link || !Runs()) return;
    listening = true;

    for (const z_ClientSyncSnapshot& record : upload.snapshots) {
        Fighter* sender = SenderOf(record.objID);
        if (!sender || !sender->record->gameStatus || upload.lastServerFrameNo <= sender->frameOfPlacing) continue;
        TakeMotion(*sender, record);
        for (const z_VehicleData& vehicle : record.vehicleData) vehicleMoved(vehicle);
        const Row list = VerifiedRoot<fb::CMDDataList>(record.cmdListData);
        for (const fb::CMDData* command : Each(list->Cmds())) {
            Answer(*sender, command->CmdType(), BytesIn(command->CmdData()));
        }
    }

    flatbuffers::FlatBufferBuilder ack;
    ack.Finish(fb::CreateSnapshotAck(ack, ack.CreateVector(&upload.clientFrameNo, 1)));
    link->Send(fb::VarnoChannel::E_SNAPSHOT_ACK,
               std::string_view(reinterpret_cast<const char*>(ack.GetBufferPointer()), ack.GetSize()));
}

void Match::TakeMotion(Fighter& fighter, const z_ClientSyncSnapshot& record) {
    if (!fighter.IsAlive()) return;
    const auto claimed = static_cast<fb::PlayerState>(compressed_64bit_postion().FromI64(record.pos).integer_data);
    // Who is reborn lies where he fell until his client has heard of it.
    const bool rises = fighter.State() == fb::PlayerState::PLAYER_ST_REBORN;
    if (rises && IsTheServers(claimed)) return;
    if (!IsTheServers(claimed) && (rises || !IsTheServers(fighter.State()))) SetState(fighter, claimed);
    if (std::exchange(fighter.record->playerMotionState, record.playerMotionState) != record.playerMotionState) {
        news.OfPlayer(fighter.Uid());
    }
    fighter.motion = {fighter.Uid(), record.velocity, fighter.motion.velocityMod, record.quat,
                      record.view,   record.pos,      record.playerParam};
}

void Match::TakeCommand(std::string_view bytes) {
    const FlatMessage<fb::CMDData2> command({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
    Fighter* sender = command ? SenderOf(static_cast<uint8_t>(command->ObjID())) : nullptr;
    if (!sender || !Runs()) return;
    listening = true;
    Answer(*sender, command->CmdType(), BytesIn(command->CmdData()));
}

void Match::Answer(Fighter& sender, fb::CMDType type, std::span<const uint8_t> data) {
    if (const auto* answer = answers.Find(static_cast<int32_t>(type))) (*answer)(sender, data);
}

} // namespace practice
