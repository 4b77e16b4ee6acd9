#pragma once

// The referee of one battle royale, for one person: it lets him load, fly and jump, believes where he says he is, and
// tells him where all the others are. It goes on while his link is away.

#include "practice/Account.h"
#include "practice/match/Flight.h"
#include "practice/match/Stroller.h"
#include "protocol/Snapshot.h"

namespace varno {
struct z_ClientSyncSnapshot;
}

namespace practice {

struct Roster;

class Match {
public:
    Match(Account& account, Roster roster, Ground ground);

    int32_t Uid() const { return account.fight->sceneUId; }
    // All that there is, as it is now, and from then on what changes.
    void ShowTo(Client& client);
    void EndLoading();
    void TakeUpload(std::string bytes);
    void TakeCommand(std::string_view bytes);
    void Advance(float seconds);

    // Of the person, as his last upload has them.
    Vec3 Position() const;
    fb::PlayerState State() const;
    bool HasJumped() const { return account.fight->isHostPlayerSpawned; }
    Client* Link() const { return link.Get(); }
    float SecondsWithoutLink() const { return secondsWithoutLink; }

    // His jump begins a little above this place instead of at the plane.
    std::optional<Vec2> shortcut;

private:
    struct Other {
        Shared<RemoteFightPlayerPM> record;
        Stroller body;
    };

    bool Runs() const;
    float SecondsRun() const;
    void PlaceOthers();
    void SendSnapshot();
    void TakeRecord(const z_ClientSyncSnapshot& record);
    void Jump();
    void JumpAlong(Vec3 from);

    Account& account;
    const Ground ground;
    const Flight flight;
    Shared<RemoteFightPlayerPM> person;
    z_ServerSnapShot uploaded;
    std::vector<Other> others;

    Ref<Client> link;
    float secondsWithoutLink = 0;
    int32_t frame = 0;
    int32_t frameOfJump = 0;
    // Of the next frame.
    float secondsPassed = 0;
    // Telling walks the whole scene, and is left out when there is nothing to tell.
    bool sceneChanged = false;
    z_SyncSnapShot snapshot;
    std::string snapshotBytes;
};

} // namespace practice
