/*
 * Runs one battle from loading until its people have gone. Advance drives it: before the start it
 * counts how long loading takes, afterwards it cuts the time into ticks that move the strollers
 * and let the rules act, each followed by a snapshot unless the match lags behind. Between these
 * calls, uploads and commands overwrite the motion of fighters or go to the rule that answers
 * their type. Changes of the models are gathered by news for each person and go out when SendTo is
 * called, which a snapshot does just before itself.
 */
#include "practice/match/Match.h"

#include "practice/lobby/Queue.h"
#include "practice/match/Roster.h"

#include "data/Row.h"
#include "data/StaticDataManager.h"
#include "protocol/FlatMessage.h"
#include "protocol/Quantisers.h"
#include "protocol/Upload.h"

#include "battle_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace practice {

namespace {

// Writes through this view change the string itself, which is how uploads and snapshots are coded
// in place. It holds until the string is resized.
std::span<uint8_t> BytesIn(std::string& text) { return {reinterpret_cast<uint8_t*>(text.data()), text.size()}; }

// A view into the message, not a copy, so a rule that needs the data after its answer has to copy
// it.
std::span<const uint8_t> BytesIn(const flatbuffers::Vector<int8_t>* data) {
    return {Each(data).Data(), Each(data).size()};
}

// No client decides these.
bool IsTheServers(fb::PlayerState state) {
    using enum fb::PlayerState;
    // The two comparisons also catch numbers outside the range of known states, so TakeMotion
    // takes none of those from a client.
    return state == PLAYER_ST_DEAD || state == PLAYER_ST_DYING || state == PLAYER_ST_REBORN ||
           state > PLAYER_ST_RISING || state < PLAYER_ST_DEAD;
}

} // namespace

// Members begin in the order of the header, where fight and people stand before scene and news,
// which refer to them. Moving them there would break this.
Match::Match(Roster roster, Ground groundOfMap)
    : scene(*fight.operator->()), ground(std::move(groundOfMap)), news(fight, people) {
    fight.Begin(std::move(roster.scene));
    // Has to follow Begin, which fills in the id that the factors come from.
    scrambling = JovCrypt::FactorsOfScene(scene.sceneUUId).value_or(JovCrypt::Factors{});
    // Everybody is enlisted first, bots too, because the loop over people looks its fighters up.
    // Who gets no person there stays a bot.
    for (const auto& [objID, uid] : scene.objIDMap) Enlist(objID);
    for (auto& [account, own] : roster.people) {
        account->fightPlayer.Begin(std::move(own));
        Fighter& fighter = fighters.At(account->player->uid);
        // Person and fighter point at each other. The person is held by pointer, so his address
        // stays the same when people grows or shrinks.
        fighter.person = people.emplace_back(std::make_unique<Person>(*account, fighter)).get();
        // Replaces the backpack from Enlist by the one in his own model, so that both are the same
        // object.
        fighter.backpack = account->fightPlayer->backpack;
    }
}

// The scene must already map this objID to a uid, for the result of Find is used unchecked.
Fighter& Match::Enlist(uint8_t objID) {
    constexpr int16_t fullSpeed = 1000;
    const int32_t uid = *scene.objIDMap.Find(objID);
    const Row pilot = StaticDataManager::instance().GetFightSceneConfig()->PlayerInitData();
    fighters.Add(uid, Fighter{.record = scene.remotePlayers.Get(uid),
                              .backpack = MakeShared<BackpackPM>(pilot->CMaxLoad()),
                              .objID = objID,
                              .motion = {.Uid = uid, .velocityMod = fullSpeed}});
    return fighters.At(uid);
}

// Draws from a copy, so the match's own sequence does not move on. The seed still depends on how
// far that sequence has come. A draw of 5 and the name "ab" give 5 * 31 + 97 = 252, then 252 * 31
// + 98 = 7910.
Random Match::RandomOfItsOwn(std::string_view name) const {
    int64_t seed = Random(random).Int(0, INT32_MAX);
    for (const char letter : name) seed = seed * 31 + letter;
    return Random(seed);
}

bool Match::Runs() const { return scene.sceneStatus == static_cast<int32_t>(fb::SceneState::START); }

// Rests on the order of the enum: TITAN_TEAM and all modes numbered above it count as arena.
bool Match::IsInArena() const { return scene.fightMode >= pb::TITAN_TEAM; }

// The configuration has milliseconds: 50 there would give 0.05 here.
float Match::TickSeconds() const { return static_cast<float>(scene.battleConf->tickinterval()) / 1000; }

// A bot belongs to the person whose objID its record names as supervisor. Once that person is
// dismissed, nobody matches and the answer is null.
Person* Match::MoverOf(const Fighter& fighter) const {
    if (fighter.person) return fighter.person;
    for (const auto& person : people) {
        if (person->fighter.objID == fighter.record->supervisor) return person.get();
    }
    return nullptr;
}

// Compares addresses, so it has to be the same Account object, not a copy.
Person* Match::Find(const Account& account) const {
    const auto his = std::ranges::find(people, &account, [](const auto& person) { return &person->account; });
    return his == people.end() ? nullptr : his->get();
}

// Also true when nobody is left in people.
bool Match::IsEnemyOfAll(const Fighter& bot) const {
    return std::ranges::all_of(people, [&](const auto& person) { return person->fighter.IsEnemyOf(bot); });
}

// Infinity when there are no people. Height counts too.
float Match::MetresToPeople(Vec3 place) const {
    float least = std::numeric_limits<float>::infinity();
    for (const auto& person : people) least = std::min(least, glm::distance(person->fighter.Position(), place));
    return least;
}

// An unchanged state makes no news. A changed one is only gathered here and goes out with the next
// SendTo.
void Match::SetState(Fighter& fighter, fb::PlayerState state) {
    if (fighter.State() == state) return;
    fighter.record->playerState = static_cast<int32_t>(state);
    news.OfPlayer(fighter.Uid());
}

void Match::ShowTo(Person& person, Client& client) {
    // What was gathered so far is older than the models that follow, so it has to leave first.
    News::SendTo(person);
    // What the rules say now is for the others.
    person.link = nullptr;
    // News keeps nothing for a person without a link, so until it is set again below, changes
    // reach only the others. He gets them within the models.
    scene.currentFrame = frame;
    scene.currentServerTime = frame * scene.battleConf->tickinterval();
    for (const auto& [uid, fighter] : fighters) {
        // Left out only for himself while his gameStatus is unset. Everybody else's place is
        // brought up to date from the motion.
        if (fighter.record->gameStatus || fighter.person != &person) fighter.record->pos = fighter.Position();
        fighter.record->quat = fighter.motion.quat;
        // Or all would fire their last shot once more before him.
        fighter.record->clientAction = 0;
    }
    // Has to come before the models are shown, since the rules still write into them here.
    showing(person);
    person.link = &client;
    person.isBack = true;
    // Of these two, a client waits for the one of its mode.
    IsInArena() ? titanFight.ShowQuietlyTo(client) : zones.ShowQuietlyTo(client);
    person.account.fightPlayer.ShowTo(client);
    // The scene comes last, since the battle begins with it.
    fight.ShowQuietlyTo(client);
}

// Comes once for each loading, so also after a client's restart. The next upload or command then
// fires returned, by way of Hear.
void Match::EndLoading(Person& person) {
    person.isListening = false;
    person.isBack = true;
    // Has to be worked out before hasLoaded is set, or nobody would ever be late. Matches::Advance
    // acts on it.
    person.isLate = Runs() && !person.hasLoaded;
    person.hasLoaded = true;
    loaded(person);
    const auto loading = std::ranges::count_if(people, [](const auto& each) { return !each->hasLoaded; });
    // Bots count as loaded: of 8 fighters with one person still loading, it tells 7.
    scene.loadingEndPlayerCount = static_cast<int32_t>(fighters.Count()) - static_cast<int32_t>(loading);
    news.OfScene(scene.loadingEndPlayerCount);
    if (Runs()) return LetIn(person);
    BeginOnceAllHaveLoaded();
    // No snapshots carry the news before the start, so those who wait would not hear the new count
    // without this.
    for (const auto& each : people) News::SendTo(*each);
}

// Nobody waits longer than a minute for the others.
void Match::BeginOnceAllHaveLoaded() {
    constexpr float patience = 60;
    const auto hasLoaded = [](const auto& person) { return person->hasLoaded; };
    // Without anybody who has loaded it does not begin, even after the minute.
    if (Runs() || !std::ranges::any_of(people, hasLoaded)) return;
    // With two of three ready it begins after 60 seconds, with all three at once.
    if (secondsOfLoading < patience && !std::ranges::all_of(people, hasLoaded)) return;
    scene.sceneStatus = static_cast<int32_t>(fb::SceneState::START);
    for (const auto& person : people) {
        // The others are let in by EndLoading when they are ready.
        if (person->hasLoaded) LetIn(*person);
    }
}

void Match::LetIn(Person& person) {
    TellStatus(person);
    Become(person.account, fb::PlayerGameStatus::FIGHT);
}

// Sent at once, not with the next snapshot, since before the start there is none.
void Match::TellStatus(Person& person) {
    news.To(person, fight, scene.sceneStatus);
    News::SendTo(person);
}

// Destroys the person, so the caller must not use him afterwards. His fighter stays in the match.
void Match::Dismiss(Person& person) {
    // The rules hear of it while he is still in people and tied to his fighter.
    abandoned(person);
    Fighter& fighter = person.fighter;
    fighter.person = nullptr;
    std::erase_if(people, [&](const auto& each) { return each.get() == &person; });
    // The last one to go leaves nobody to play on, so deserted is not fired. Matches then drops
    // the match.
    if (people.empty()) return;
    deserted(fighter);
    // He may have been the only one that the others were still waiting for.
    BeginOnceAllHaveLoaded();
}

void Match::Advance(float seconds) {
    for (const auto& person : people) {
        person->secondsWithoutLink = person->link ? 0 : person->secondsWithoutLink + seconds;
        person->secondsUnheard += seconds;
    }
    if (!Runs()) {
        secondsOfLoading += seconds;
        return BeginOnceAllHaveLoaded();
    }
    secondsOfFrame = seconds;
    const float tick = TickSeconds();
    // After a stall the clients get the present, not all that they have missed.
    constexpr float ticksWorthSending = 4;
    // What is left over waits for the next call: with ticks of 0.05, 0.12 seconds make two ticks
    // and leave 0.02. More than 10 seconds are never made up for.
    for (secondsPassed = std::min(secondsPassed + seconds, 10.0f); secondsPassed >= tick; secondsPassed -= tick) {
        Tick();
        // With ticks of 0.05 and 0.32 seconds to make up, six ticks run, and only the last three,
        // from 0.17 on, are sent.
        if (secondsPassed < ticksWorthSending * tick) SendSnapshot();
    }
}

// The frame is counted first and the strollers move next, so rules in ticked see the new time and
// places.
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
    // Fires when a tick crosses a whole second: at 0.05 a tick, frame 20 does, coming from 0.95.
    if (std::floor(SecondsRun()) > wholeSeconds) secondPassed();
}

void Match::SendSnapshot() {
    if (std::ranges::none_of(people, [](const auto& person) { return bool(person->link); })) return;
    snapshot.ServerFrameNo = frame;
    snapshot.ServerTime = frame * scene.battleConf->tickinterval();
    snapshot.Snapshots.clear();
    for (const auto& [uid, fighter] : fighters) {
        // A bot without gameStatus is left out, a person is listed even then.
        if (!fighter.record->gameStatus && !fighter.person) continue;
        compressed_64bit_postion place;
        // The state travels inside the packed position, as it does in uploads. Only the copy in
        // the snapshot gets it, not the fighter's motion.
        place.FromI64(fighter.motion.Pos).integer_data = fighter.record->playerState;
        snapshot.Snapshots.emplace_back(fighter.motion).Pos = place.ToI64();
    }
    listing(snapshot);
    // Alone, he is told of nobody whom another client moves.
    if (people.size() > 1) {
        for (z_ServerSnapShot& each : snapshot.Snapshots) each = trails.At(SecondsRun(), each);
    }
    // Counted after listing, where rules may add records of their own.
    snapshot.SnapshotsLength = static_cast<int32_t>(snapshot.Snapshots.size());

    snapshotBytes.resize(snapshot.size());
    ByteWriter writer(BytesIn(snapshotBytes));
    snapshot.write(writer);
    JovCrypt::Encode(BytesIn(snapshotBytes), scrambling);
    // All get the same bytes, encoded once, so nothing meant for one person may be put into the
    // snapshot.
    for (const auto& person : people) {
        if (!person->link || !person->hasLoaded) continue;
        News::SendTo(*person);
        person->link->Send(fb::VarnoChannel::E_CMD1_SYNC, snapshotBytes);
    }
}

// Null for those whom his client may not speak for.
Fighter* Match::SenderOf(const Person& person, uint8_t objID) {
    // An unknown objID gives null, like a fighter whom another client or the server moves.
    const int32_t* uid = scene.objIDMap.Find(objID);
    Fighter* fighter = uid ? fighters.Find(*uid) : nullptr;
    return fighter && MoverOf(*fighter) == &person ? fighter : nullptr;
}

void Match::Hear(Person& person) {
    person.isListening = true;
    // The exchange makes returned fire once for each return, however many messages follow.
    if (std::exchange(person.isBack, false)) returned(person);
}

// Takes the bytes by value because it decodes them in place.
void Match::TakeUpload(Person& person, std::string bytes) {
    JovCrypt::Decode(BytesIn(bytes), scrambling);
    ByteReader reader(BytesIn(bytes));
    k_ClientSyncSnapshotPack upload;
    upload.read(reader);
    // An upload that cannot be read or comes before the start is dropped without an ack.
    if (reader.Failed() || !person.link || !Runs()) return;
    Hear(person);
    person.secondsUnheard = 0;

    // It is heard before the ticks of this frame.
    const float now = SecondsRun() + secondsPassed + secondsOfFrame;
    // The time now is that of the ticks run, plus the rest not yet ticked, plus the last frame:
    // 5.0 + 0.02 + 0.016 gives 5.036. The client's clock is in milliseconds.
    const float timeToTell = person.lag.TimeToTell(static_cast<float>(upload.clientTime) / 1000, now);
    for (const z_ClientSyncSnapshot& record : upload.snapshots) {
        Fighter* sender = SenderOf(person, record.objID);
        // Until the client has seen a frame after the placing, its record tells of the old place
        // and would undo it. Placed in frame 120, he is believed again from 121 on. The commands
        // in such a record are skipped too.
        if (!sender || !sender->record->gameStatus || upload.lastServerFrameNo <= sender->frameOfPlacing) continue;
        TakeMotion(*sender, record);
        trails.Hear(sender->Uid(), timeToTell);
        for (const z_VehicleData& vehicle : record.vehicleData) {
            vehicleMoved(person, vehicle);
            trails.Hear(vehicle.uid, timeToTell);
        }
        const Row list = VerifiedRoot<fb::CMDDataList>(record.cmdListData);
        // Answered after the motion is taken, so the rules see the sender where he was when he
        // gave them.
        for (const fb::CMDData* command : Each(list->Cmds())) {
            Answer(*sender, command->CmdType(), BytesIn(command->CmdData()));
        }
    }

    // Sent even if every record was passed over, for it confirms the upload and not what is in it.
    flatbuffers::FlatBufferBuilder ack;
    ack.Finish(fb::CreateSnapshotAck(ack, ack.CreateVector(&upload.clientFrameNo, 1)));
    person.link->Send(fb::VarnoChannel::E_SNAPSHOT_ACK,
                      std::string_view(reinterpret_cast<const char*>(ack.GetBufferPointer()), ack.GetSize()));
}

void Match::TakeMotion(Fighter& fighter, const z_ClientSyncSnapshot& record) {
    if (!fighter.IsAlive()) return;
    const auto claimed = static_cast<fb::PlayerState>(compressed_64bit_postion().FromI64(record.pos).integer_data);
    // Who is reborn lies where he fell until his client has heard of it.
    const bool rises = fighter.State() == fb::PlayerState::PLAYER_ST_REBORN;
    if (rises && IsTheServers(claimed)) return;
    // A state that the server has set, such as DYING, does not give way to a client's claim.
    // REBORN is the exception, and ends with the first state that is the client's to choose.
    if (!IsTheServers(claimed) && (rises || !IsTheServers(fighter.State()))) SetState(fighter, claimed);
    if (std::exchange(fighter.record->playerMotionState, record.playerMotionState) != record.playerMotionState) {
        news.OfPlayer(fighter.Uid());
    }
    // The uid and velocityMod stay as the server has them. The rest is the client's word.
    fighter.motion = {fighter.Uid(), record.velocity, fighter.motion.velocityMod, record.quat,
                      record.view,   record.pos,      record.playerParam};
}

// A command that comes by itself, without a motion. It is dropped if it cannot be read, if its
// objID is not this client's to speak for, or before the start.
void Match::TakeCommand(Person& person, std::string_view bytes) {
    const FlatMessage<fb::CMDData2> command({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
    Fighter* sender = command ? SenderOf(person, static_cast<uint8_t>(command->ObjID())) : nullptr;
    if (!sender || !Runs()) return;
    Hear(person);
    Answer(*sender, command->CmdType(), BytesIn(command->CmdData()));
}

// Commands that no rule has registered for are ignored.
void Match::Answer(Fighter& sender, fb::CMDType type, std::span<const uint8_t> data) {
    if (const auto* answer = answers.Find(static_cast<int32_t>(type))) (*answer)(sender, data);
}

} // namespace practice
