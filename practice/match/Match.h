#pragma once

// The referee of one match, for one person. It counts the frames, believes where the client says that he and his bots
// are, and tells it where everybody is. It goes on while his link is away.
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
#include "protocol/Upload.h"

#include <any>
#include <span>

namespace practice {

struct Roster;

class Match final : public Trackable {
public:
    Match(Account& account, Roster roster, Ground ground);

    // ---- For the link

    int32_t Uid() const { return account.fight->sceneUId; }
    // All that there is, as it is now, and from then on what changes.
    void ShowTo(Client& client);
    void EndLoading();
    void TellStatus();
    void TakeUpload(std::string bytes);
    void TakeCommand(std::string_view bytes);
    void Advance(float seconds);
    Client* Link() const { return link.Get(); }
    float SecondsWithoutLink() const { return secondsWithoutLink; }

    // ---- For the rules

    Account& account;
    FightScenePM& scene;
    const Ground ground;
    News news;
    Random random;
    // For a rule whose draws are to change nothing else. The same match and name give the same numbers.
    Random RandomOfItsOwn(std::string_view name) const;

    // The person is the first.
    OrderedMap<int32_t, Fighter> fighters;
    // One who has his record and his objID in the scene.
    Fighter& Enlist(uint8_t objID);
    Fighter& Person() { return fighters.begin()->value; }
    bool IsPerson(const Fighter& fighter) const { return fighter.Uid() == account.fightPlayer->uid; }
    // The person, and the bots that were handed over to his client.
    bool IsMovedByClient(const Fighter& fighter);
    void SetState(Fighter& fighter, fb::PlayerState state);

    bool IsInArena() const;
    int32_t Frame() const { return frame; }
    float SecondsRun() const { return static_cast<float>(frame) * TickSeconds(); }
    // The client has spoken since it loaded. What it is told before that, it keeps but does not act on.
    bool IsListening() const { return listening; }
    // It is known how the person's team has done, and nobody is hurt any more.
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
    // Before a client is shown the models, for what only a client that comes back reads.
    Delegate<> showing;
    // A client has loaded the match, for the first time or after a restart.
    Delegate<> loaded;
    // An upload tells of a vehicle; a snapshot has its players, and room for what else moves.
    Delegate<const z_VehicleData&> vehicleMoved;
    Delegate<z_SyncSnapShot&> listing;
    Delegate<float> ticked;
    Delegate<> secondPassed;
    // His health is gone. A rule that spares his life gives him new health.
    Delegate<Fighter&, const Blow&> beaten;
    Delegate<Fighter&, const Blow&> died;
    // The person is back in the lobby, and the match about to be dropped.
    Delegate<> abandoned;

private:
    bool Runs() const;
    float TickSeconds() const;
    Fighter* SenderOf(uint8_t objID);
    void Tick();
    void SendSnapshot();
    void TakeMotion(Fighter& fighter, const z_ClientSyncSnapshot& record);
    void Answer(Fighter& sender, fb::CMDType type, std::span<const uint8_t> data);

    std::vector<std::any> rules;
    Ref<Client> link;
    float secondsWithoutLink = 0;
    bool listening = false;
    int32_t frame = 0;
    // Of the next frame.
    float secondsPassed = 0;
    // Above the uids that maps give to their own things.
    int32_t lastUid = 100'000;
    z_SyncSnapShot snapshot;
    std::string snapshotBytes;
};

} // namespace practice
