#pragma once

// The referee of one match. It counts the frames, believes where a client says that its person and his bots are, and
// tells all clients where everybody is. It goes on while links are away, until nobody is left in it.
//
// It knows no rules by itself. Each is a file in rules/, named in Rules.h, that answers commands and listens here:
//
//     OnCommand(match, fb::CMDType::TOGGLE_DOOR, ToggleDoor);
//     match.secondPassed.Add(&match, [&match] { SpendEnergy(match); });

#include "practice/match/Blow.h"
#include "practice/match/Fighter.h"
#include "practice/match/Ground.h"
#include "practice/match/News.h"

#include "engine/time/Random.h"
#include "protocol/JovCrypt.h"
#include "protocol/Upload.h"

#include <any>
#include <span>

namespace practice {

struct Roster;

class Match final : public Trackable {
public:
    Match(Roster roster, Ground ground);

    // ---- For the links

    int32_t Uid() const { return scene.sceneUId; }
    // Null when he does not take part, or no longer.
    Person* Find(const Account& account) const;
    // All that there is, as it is now, and from then on what changes.
    void ShowTo(Person& person, Client& client);
    void EndLoading(Person& person);
    void TellStatus(Person& person);
    void TakeUpload(Person& person, std::string bytes);
    void TakeCommand(Person& person, std::string_view bytes);
    void Advance(float seconds);
    // He is back in the lobby, however he got there.
    void Dismiss(Person& person);

    // ---- For the rules

    People people;
    // What all of them see alike. Of the fields that are each one's own, these hold what was told last.
    Model<FightScenePM> fight;
    Model<VarnoScenePM> zones;
    Model<TitanScenePM> titanFight;
    FightScenePM& scene;
    const Ground ground;
    News news;
    Random random;
    // For a rule whose draws are to change nothing else. The same match and name give the same numbers.
    Random RandomOfItsOwn(std::string_view name) const;

    OrderedMap<int32_t, Fighter> fighters;
    // One who has his record and his objID in the scene.
    Fighter& Enlist(uint8_t objID);
    // By his own client, or as a bot by the one that he was handed over to. Null when the server moves him.
    Person* MoverOf(const Fighter& fighter) const;
    bool IsMovedByClient(const Fighter& fighter) const { return MoverOf(fighter) != nullptr; }
    void SetState(Fighter& fighter, fb::PlayerState state);
    // One in whose team there are only bots.
    bool IsEnemyOfAll(const Fighter& bot) const;
    // To the nearest of them, dead or alive.
    float MetresToPeople(Vec3 place) const;

    bool IsInArena() const;
    int32_t Frame() const { return frame; }
    float SecondsRun() const { return static_cast<float>(frame) * TickSeconds(); }
    // It is known how everybody's team has done, and nobody is hurt any more.
    bool isDecided = false;
    // For items, parcels and buffs.
    int32_t NewUid() { return ++lastUid; }

    // A rule that has something to remember is a class, made with the match as its first argument.
    template<class Rule, class... Args> Rule& Adopt(Args... args) {
        const auto rule = std::make_shared<Rule>(*this, args...);
        rules.emplace_back(rule);
        return *rule;
    }
    template<class Rule> Rule& The() const {
        for (const std::any& each : rules) {
            if (const auto* rule = std::any_cast<std::shared_ptr<Rule>>(&each)) return **rule;
        }
        throw GameError("this match has no such rule");
    }

    // By CMDType; see Commands.h.
    OrderedMap<int32_t, std::function<void(Fighter& sender, std::span<const uint8_t> data)>> answers;
    // Before he is shown the models, for what is his own in them, and for what only a client that comes back reads.
    Delegate<Person&> showing;
    // His client has loaded the match, for the first time or after a restart.
    Delegate<Person&> loaded;
    // He has been shown the models, and acts on what he is told now.
    Delegate<Person&> returned;
    // His upload tells of a vehicle; a snapshot has its players, and room for what else moves.
    Delegate<Person&, const z_VehicleData&> vehicleMoved;
    Delegate<z_SyncSnapShot&> listing;
    Delegate<float> ticked;
    Delegate<> secondPassed;
    // His health is gone. A rule that spares his life gives him new health.
    Delegate<Fighter&, const Blow&> beaten;
    Delegate<Fighter&, const Blow&> died;
    // He is back in the lobby.
    Delegate<Person&> abandoned;
    // The same once he is nobody's fighter any more, while others play on.
    Delegate<Fighter&> deserted;

private:
    bool Runs() const;
    float TickSeconds() const;
    void BeginOnceAllHaveLoaded();
    void LetIn(Person& person);
    Fighter* SenderOf(const Person& person, uint8_t objID);
    void Tick();
    void SendSnapshot();
    void Hear(Person& person);
    void TakeMotion(Fighter& fighter, const z_ClientSyncSnapshot& record);
    void Answer(Fighter& sender, fb::CMDType type, std::span<const uint8_t> data);

    // Each match has its own, and a client in this program may play another one.
    JovCrypt::Factors scrambling;
    std::vector<std::any> rules;
    float secondsOfLoading = 0;
    int32_t frame = 0;
    // Of the next frame.
    float secondsPassed = 0;
    // As long as the last call of Advance.
    float secondsOfFrame = 0;
    Trails trails;
    // Above the uids that maps give to their own things.
    int32_t lastUid = 100'000;
    z_SyncSnapShot snapshot;
    std::string snapshotBytes;
};

} // namespace practice
