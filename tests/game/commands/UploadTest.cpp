/*
 * Follows local events through the running client to the server and reads back which commands
 * arrive. Events submitted together are gathered into one upload on E_CMD1, holding one record for
 * the own player with a list of commands. Marks and cancelled progress bars go out singly on
 * E_CMD2. The tests also count the pooled objects afterwards, since events, commands and targets
 * are lent and have to return whether or not they were sent.
 */
#include "protocol/Upload.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/ShotRecords.h"
#include "battle/player/JovPlayerManager.h"
#include "game/clock/BattleLink.h"
#include "game/commands/JovCommoncmd.h"
#include "game/commands/JovLocalEventService.h"
#include "game/commands/JovUserCommand.h"
#include "protocol/FlatMessage.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace varno {
namespace {

using enum fb::CMDType;
using Types = std::vector<fb::CMDType>;

struct Uploads : BattleLink {
    Uploads() {
        // Set before anybody is spawned: this uid makes the host the own player and leaves the
        // stranger somebody else's.
        Models().FightPlayerPM()->uid = 1;
        // 200 does not fit a signed byte, so an id that lost its sign on the way would show.
        host = Spawn(1, 200, e_ActorType::e_local_player, "Exporter/Common/Character/rodi_localPlayer");
        stranger = Spawn(2, 2, e_ActorType::e_remote_player, "Exporter/Common/Character/remoteplayer");
        // Holds no players; it is there to start the clock, which waits for a first snapshot.
        SendSnapshot({1, 30, 0, {}});
    }
    static Ref<JovAbstractPlayer> Spawn(int32_t uid, uint8_t objID, e_ActorType type, std::string body) {
        Models().FightScenePM()->remotePlayers.Add(uid, MakeShared<RemoteFightPlayerPM>(uid));
        const SpawnContext ctx{.objID = objID,
                               .resPath = body,
                               .uid = uid,
                               .hp = 100,
                               .maxHp = 100,
                               .entityType = type,
                               .entityState = E_PLAYER_ST_STAND};
        return JovPlayerManager::instance().SpawnPlayer(ctx)->playerEntity();
    }
    // Runs no frame between the events, so they fall into the same upload.
    void Submit(std::initializer_list<EClientEvent> ids) {
        for (const EClientEvent id : ids) JovLocalEventService::SubmitLocalEvent(*host, JovClientEvent::New(id));
    }
    // Those of the one record of the one upload.
    Types Commands() {
        auto uploads = Heard(fb::VarnoChannel::E_CMD1);
        EXPECT_EQ(uploads.size(), 1u);
        // Decodes in place, so it has to come before the reader looks at the bytes.
        JovCrypt::Decode(uploads.at(0));
        ByteReader reader(uploads.at(0));
        k_ClientSyncSnapshotPack upload;
        upload.read(reader);
        EXPECT_FALSE(reader.Failed());
        EXPECT_EQ(upload.snapshots.at(0).objID, 200);
        const FlatMessage<fb::CMDDataList> list(upload.snapshots.at(0).cmdListData);
        Types types;
        for (const fb::CMDData* command : *list->Cmds()) types.push_back(command->CmdType());
        return types;
    }

    Ref<JovAbstractPlayer> host, stranger;
};

TEST_F(Uploads, ThePostureTravelsWhenItChangesAndAJumpNever) {
    Submit({e_event_entity_move, e_event_entity_lookat});
    // Two events, but neither has a command of its own; what travels is the posture, which the
    // server has not heard yet.
    EXPECT_EQ(Commands(), Types{STAND});
    Submit({e_event_entity_jump});
    // An upload still leaves, with an empty list: the jump has no command, and the posture is
    // unchanged.
    EXPECT_EQ(Commands(), Types{});
    Submit({e_event_entity_reload, e_event_bullet_hit, e_event_entity_reload, e_event_bullet_hit});
    // The second reload of the frame is folded into the first, while each hit counts for itself
    // and is kept.
    EXPECT_EQ(Commands(), (Types{RELOAD_WEAPON, BULLET_HIT, BULLET_HIT}));
}

TEST_F(Uploads, NothingIsSaidOfADiveOrOfAnothersPlayer) {
    Submit({e_event_entity_parachute_swoop});
    Lent<JovClientEvent> hit = JovClientEvent::New(e_event_bullet_hit);
    hit->targetList.emplace_back(SmartReferencePool::Fetch<JovTargetContext>());
    JovLocalEventService::SubmitLocalEvent(*stranger, std::move(hit));
    EXPECT_TRUE(Heard(fb::VarnoChannel::E_CMD1).empty());
    // Nothing was sent, yet the target of the refused event has to be back in its pool.
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<JovTargetContext>(), 0);
}

TEST_F(Uploads, ACrowdedFrameGrowsItsBufferAndGivesAllBack) {
    for (int i = 0; i < 250; ++i) {
        Lent<JovClientEvent> hit = JovClientEvent::New(e_event_bullet_hit);
        hit->targetList.emplace_back(SmartReferencePool::Fetch<JovTargetContext>());
        JovLocalEventService::SubmitLocalEvent(*host, std::move(hit));
    }
    // 250 hits and the STAND that goes along with the first upload.
    EXPECT_EQ(Commands().size(), 251u);
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<JovClientEvent>(), 0);
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<JovUserCommand>(), 0);
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<JovShootTarget>(), 0);
}

TEST_F(Uploads, ASingleCommandNamesItsPlayerAndCarriesItsData) {
    JovCommoncmd::SendMark(*host, ESignalBtnType::Alarm, {12.5f, 3}, 90);
    JovCommoncmd::SendCancelBar(*host, EProgressBarType::Aid);
    const auto heard = Heard(fb::VarnoChannel::E_CMD2);
    // An assertion that ends the test, because both messages are indexed below.
    ASSERT_EQ(heard.size(), 2u);
    const FlatMessage<fb::CMDData2> mark(heard[0]), cancel(heard[1]);
    // The field is signed, so 200 comes out as -56 without the cast.
    EXPECT_EQ(static_cast<uint8_t>(mark->ObjID()), 200);
    EXPECT_EQ(FlatMessage<fb::CMD_MARK_Data>(mark->CmdData())->X(), 12.5f);
    EXPECT_EQ(cancel->CmdType(), FIRST_AID_CANCEL);
    // Cancelling needs no more than the type, so the data is left out and not sent empty.
    EXPECT_FALSE(cancel->CmdData());
}

} // namespace
} // namespace varno
