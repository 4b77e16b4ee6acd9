// What a page of the hangar promises is what a titan match gives.
//
// A row names the pages with its figure, which is the number beside a label, and how the match shows it. If there are
// several, as a pilot's own health and that of his jacket, they add up. A further row needs no more than that; what the
// sample player doesn't own, `own` gives him first.
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/events/Subscriptions.h"
#include "engine/play/Sight.h"
#include "engine/ui/Text.h"

#include "support/InArena.h"

#include <fmt/core.h>

namespace varno {
namespace {

struct Figure {
    // From the lobby to its page.
    std::string way;
    std::string label;
};

struct Card {
    std::string name;
    std::vector<Figure> figures;
    float (*inTheMatch)();
    void (*own)() = nullptr;
    // A share of the figure, for what can only be measured.
    float tolerance = 0;
};

void PrintTo(const Card& card, std::ostream* to) { *to << card.name; }

struct Cards : InArena, testing::WithParamInterface<Card> {
    static float NumberBeside(const std::string& label) {
        bool isNext = false;
        for (const Sight& sight : Sight::All()) {
            const Ref<Text> text = sight.object->Get<Text>();
            if (text && isNext) return std::stof(text->String());
            isNext = text ? text->String() == label : isNext;
        }
        ADD_FAILURE() << label << " is not on the page";
        return 0;
    }

    // ---- In the match

    static float HitPoints() { return static_cast<float>(Person().record->maxHp); }
    static float PercentFaster() { return (Host().entityData().SpeedRate - 1) * 100; }

    // Of what he has in his hands, or his titan's. The longer, the more exactly.
    static float SecondsBetweenShots(int32_t seconds) {
        struct Shots : Trackable {
            std::vector<double> times;
        } shots;
        Subscriptions subscriptions;
        subscriptions.Listen(EventID::Weapon_Shoot, &shots, [&shots] { shots.times.push_back(Time::ExactNow()); });
        Play(fmt::format("press ShootBtn \n wait {} \n release", seconds));
        if (shots.times.size() < 2) return 0;
        const auto intervals = static_cast<double>(shots.times.size() - 1);
        return static_cast<float>((shots.times.back() - shots.times.front()) / intervals);
    }
    static float RateOfFirstWeapon() { return SecondsBetweenShots(2); }
    static float RateOfSecondWeapon() {
        Play("touch OtherCell \n wait 2");
        return SecondsBetweenShots(2);
    }
    static float RateOfTitan() {
        CallTheTitan();
        return SecondsBetweenShots(8);
    }
};

const Figure health{"touch TitanPreparedRoot", "Hit points"};
Figure OfPilotsWeapon(const std::string& slot) {
    return {"touch TitanPreparedRoot \n touch " + slot, "Time between shots (s)"};
}
Figure OfArmour(const std::string& label) { return {"touch TitanPreparedRoot \n touch Defend", label}; }

template<int32_t level> void BeOfLevel() { InLobby::Account().player->level = level; }

void FitFastHands() {
    constexpr int32_t fastHands = 73002;
    PilotPM& pilot = *InLobby::Account().pilot;
    PilotTitanPM& titan = *pilot.titans.Get(pilot.activeTitan);
    for (const auto& [uid, chip] : pilot.titanChips) {
        if (chip->rid == fastHands) titan.mainboards.Get(titan.activeMainboard)->attackChips = std::vector{uid};
    }
}

INSTANTIATE_TEST_SUITE_P(
    All, Cards,
    testing::Values(
        Card{"HealthOfABeginner", {health, OfArmour("Pilot hit points")}, Cards::HitPoints, BeOfLevel<0>},
        Card{"HealthAtTheHighestLevel", {health, OfArmour("Pilot hit points")}, Cards::HitPoints, BeOfLevel<10>},
        Card{"SpeedOfAJacket", {OfArmour("Pilot speed (%)")}, Cards::PercentFaster},
        Card{"RateOfARifle", {OfPilotsWeapon("MainWeapone")}, Cards::RateOfFirstWeapon, nullptr, 0.03f},
        Card{"RateOfASubmachineGun", {OfPilotsWeapon("SubWeapone")}, Cards::RateOfSecondWeapon, nullptr, 0.03f},
        Card{"RateOfATitansCannonWithAChip",
             {{"touch AgentPreparedRoot \n touch mainWeapone", "Time between shots (s)"}},
             Cards::RateOfTitan,
             FitFastHands,
             0.01f}),
    testing::PrintToStringParamName());

TEST_P(Cards, KeepTheirWord) {
    const Card& card = GetParam();
    if (card.own) card.own();
    Account().player.Tell();
    Account().pilot.Tell();
    Play("wait 0.3");
    float promised = 0;
    for (const Figure& figure : card.figures) {
        Play(figure.way + "\n wait 0.3");
        promised += NumberBeside(figure.label);
        Play("strike escape \n strike escape \n wait 0.5");
    }
    Enter();
    EXPECT_NEAR(card.inTheMatch(), promised, card.tolerance * promised + 1e-3f);
}

} // namespace
} // namespace varno
