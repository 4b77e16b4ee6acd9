/*
 * Checks the path from a client event to the bytes of a command, piece by piece and without a
 * server. Events hold typed values and lent records; commands get a type from action and posture
 * and are built into flatbuffers whose inner data comes from a pool of builders. Two helpers stand
 * apart from that path: the book of unacknowledged uploads, which estimates the round trip, and an
 * insertion into a list that keeps its order.
 */
#include "battle/entity/ShotRecords.h"
#include "game/commands/CommandEncoding.h"
#include "game/commands/JovClientEvent.h"
#include "game/commands/UnackedUploads.h"
#include "game/spare/LinkedListInsert.h"
#include "protocol/FlatMessage.h"
#include "support/Frames.h"

#include "varno_protocol_generated.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

TEST(ClientEvent, KeepsTheLastValueAndTakesItsRecordsAlong) {
    Lent<JovClientEvent> e = JovClientEvent::New(e_event_entity_shoot);
    e->Set(EntityShootArgs::hitAction, 1);
    e->Set(EntityShootArgs::hitAction, 2);
    e->Set(EntityShootArgs::shootRay, Lent<JovShootRay>(SmartReferencePool::Fetch<JovShootRay>()));
    e->targetList.emplace_back(SmartReferencePool::Fetch<JovTargetContext>());
    EXPECT_EQ(e->Get(EntityShootArgs::hitAction), 2);
    EXPECT_TRUE(e->Get(EntityShootArgs::shootRay));
    EXPECT_FALSE(e->Get(EntityShootArgs::openScope));

    // Giving the event back must also give back the ray and the target it holds, or their pools
    // would run dry over a battle.
    e.reset();
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<JovShootRay>(), 0);
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<JovTargetContext>(), 0);
}

TEST(ClientEvent, HasTheValuesOfItsOwnIdAlone) {
    const Lent<JovClientEvent> e = JovClientEvent::New(e_event_vehicle_hit);
    // A list that was not set reads as empty and does not throw; a key of another event id throws
    // on reading and on writing.
    EXPECT_TRUE(e->Get(VehicleHitArgs::targets).empty());
    e->Set(VehicleHitArgs::targets, std::vector<int32_t>{4, 5});
    EXPECT_EQ(e->Get(VehicleHitArgs::targets).size(), 2u);
    EXPECT_THROW(e->Get(EntityShootArgs::hitAction), GameError);
    EXPECT_THROW(e->Set(BulletHitArgs::actionId, 1), GameError);
}

TEST(CommandEncoding, TheTypeFollowsFromActionAndPosture) {
    using enum fb::CMDType;
    // A reload wins over the crouch, while aiming yields to it: Aim with Crouch is CROUCH, and AIM
    // needs a standing player.
    const std::tuple<ActionButton, int32_t, fb::CMDType> cases[] = {
        {e_Action_Button_None, 0, STAND},
        {e_Action_Button_None, e_Button_State_Grovel, GROVEL},
        {e_Action_Button_None, e_Button_State_Aim, UNKNOWN},
        {e_Action_Button_Jump, 0, UNKNOWN},
        {e_Action_Button_Reload, e_Button_State_Crouch, RELOAD_WEAPON},
        {e_Action_Button_Aim, e_Button_State_Crouch, CROUCH},
        {e_Action_Button_Aim, 0, AIM},
    };
    for (const auto& [action, buttons, type] : cases) {
        JovUserCommand command;
        command.actionButton = action;
        command.buttonState = buttons;
        EXPECT_EQ(GetCmdT(command), type) << action << " with " << buttons;
    }
}

struct EncodedCommand : testing::Test {
    // The result points into the builder's own memory, which the next call clears, and is null for
    // a command without data. The command itself stays between calls, so targets added to it
    // remain.
    const flatbuffers::Vector<int8_t>* DataOf(ActionButton action) {
        command.actionButton = action;
        builder.Clear();
        builder.Finish(FB_BuildCommand(builder, command));
        return flatbuffers::GetRoot<fb::CMDData>(builder.GetBufferPointer())->CmdData();
    }
    JovUserCommand command;
    flatbuffers::FlatBufferBuilder builder;
};

TEST_F(EncodedCommand, SaysWhomItHit) {
    // Without a target the three differ: a shot has no data at all, a bullet hit an empty list, a
    // vehicle hit data without a list.
    EXPECT_FALSE(DataOf(e_Action_Button_Shoot));
    EXPECT_EQ(FlatMessage<fb::CMD_BULLET_HIT_Data>(DataOf(e_Action_Button_BulletHit))->TargetList()->size(), 0u);
    EXPECT_FALSE(FlatMessage<fb::CMD_VEHICLE_HIT_Data>(DataOf(e_Action_Button_VehicleHit))->TargetList());

    command.AddTarget(9, 77, 3, 1);
    const FlatMessage<fb::CMD_SHOOT_Data_1> shot(DataOf(e_Action_Button_Shoot));
    EXPECT_EQ(shot->TargetList()->Get(0)->Target(), 9);
    // The same target reads 0 in the shot and 1 in the blast.
    EXPECT_EQ(shot->TargetList()->Get(0)->DirectlyHit(), 0);
    const FlatMessage<fb::CMD_BULLET_HIT_Data> blast(DataOf(e_Action_Button_BulletHit));
    EXPECT_EQ(blast->TargetList()->Get(0)->DirectlyHit(), 1);
}

TEST_F(EncodedCommand, IsLeftOutWhenItsDataCannotBeBuilt) {
    // Holding every builder in the vector keeps the pool empty until the test ends, so no builder
    // is left for the command's data and the result is a null offset.
    std::vector<FlatBufferBuilderPool::AutoHandle> all;
    while (auto lent = FlatBufferBuilderPool::instance().Fetch()) all.push_back(std::move(lent));
    command.actionButton = e_Action_Button_Reload;
    EXPECT_TRUE(FB_BuildCommand(builder, command).IsNull());
}

TEST(UnackedUploads, TheEstimateLooksBackByTwo) {
    UnackedUploads uploads;
    int32_t frame = 0;
    // The third estimate blends 300 with the first, 100, and not with the second: a weight near
    // 0.825 gives 247.5 + 17.5 = 265. The fourth takes 182 and comes to 279, which the third would
    // have reached had it looked back by one.
    for (const auto [seconds, estimate] : {std::pair{0.1, 100}, {0.2, 182}, {0.3, 265}, {0.3, 279}}) {
        uploads.OnSend(++frame);
        RunFor(seconds);
        // Sending the frame again must not restart its time, or each estimate would be near zero.
        uploads.OnSend(frame);
        EXPECT_TRUE(uploads.AcknownledgeReceivedPacket(frame));
        EXPECT_FALSE(uploads.AcknownledgeReceivedPacket(frame));
        EXPECT_NEAR(uploads.Rtt(), estimate, 1);
    }
    // The plain mean of the four times: (100 + 200 + 300 + 300) / 4.
    EXPECT_NEAR(uploads.avgRTT(), 225, 1);

    uploads.AddSimulatedPacket(10, 14);
    uploads.CleanUnacknownledgedPackets(11);
    uploads.AcknownledgeExpiredPackets(12);
    // Four real frames and two of the simulated ones. Those raise the count but leave the estimate
    // alone.
    EXPECT_EQ(uploads.CountOfAckedPackets(), 6);
    EXPECT_NEAR(uploads.Rtt(), 279, 1);
}

TEST(LinkedListInsert, KeepsTheOrderAndMayRefuse) {
    using enum JovUtility::InsertVerdict;
    // AfterLast puts the atom behind the last element passed. For 7 in 1, 5, 9 the walk passes 1
    // and 5 and stops at 9, so 7 lands behind 5. An atom that passes them all goes to the end.
    const auto rising = [](int atom, int curr, int) { return atom == curr ? Refuse : atom < curr ? AfterLast : GoOn; };
    std::list<int> list;
    for (const int atom : {5, 1, 9, 7}) EXPECT_TRUE(JovUtility::LinkedListInsert(list, atom, rising));
    EXPECT_FALSE(JovUtility::LinkedListInsert(list, 9, rising));
    EXPECT_EQ(list, (std::list{1, 5, 7, 9}));
}

} // namespace
} // namespace varno
