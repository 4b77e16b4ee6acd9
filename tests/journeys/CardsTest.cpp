// What a page of the hangar promises is what a titan match gives.
//
// A row names the pages with its figure, which is the number beside a label, or before some words of a sentence, and
// how the match shows it. If there are several, as a pilot's own health and that of his jacket, they add up. A further
// row needs no more than that; what the sample player doesn't own, `own` gives him first.
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/events/Subscriptions.h"
#include "engine/object/Objects.h"
#include "engine/physics/BoxCollider.h"
#include "engine/play/Sight.h"
#include "engine/ui/Text.h"

#include "support/InArena.h"

#include <fmt/core.h>

#include <set>

namespace varno {
namespace {

// One page to visit: `way` is played from the lobby, the number at `label` is read, and `wayBack`
// returns to the lobby for the next figure.
struct Figure {
    // From the lobby to its page.
    std::string way;
    // A leading space marks a piece of a sentence, whose number is the word before it. Without
    // one, it must equal a whole text, and the number is the next text in sight.
    std::string label;
    // A way that leaves something pressed needs its own way back, as in OfSkill.
    std::string wayBack = "strike escape \n strike escape \n wait 0.5";
};

struct Card {
    std::string name;
    std::vector<Figure> figures;
    // Called after Enter(), so it may play steps in the arena. Its result must be in the unit of
    // the page.
    float (*inTheMatch)();
    // Runs in the lobby before a page is opened and may write to the account directly, since the
    // test tells the client afterwards. Null leaves the sample player as he is.
    void (*own)() = nullptr;
    // A share of the figure, for what can only be measured.
    float tolerance = 0;
};

// GoogleTest finds it by its name and signature, and PrintToStringParamName makes the test's name
// of it. So a card's name must be unique and of letters and digits only.
void PrintTo(const Card& card, std::ostream* to) { *to << card.name; }

struct Cards : InArena, testing::WithParamInterface<Card> {
    // Goes through the texts in the order of Sight::All(), so a number must follow its label
    // there. In "Fires 12 at level 4" the label " at level 4" starts at 8, the space before the
    // number is at 5, and stof reads 12 from " 12 at level 4". The number needs a space before it.
    static float NumberBeside(const std::string& label) {
        bool isNext = false;
        for (const Sight& sight : Sight::All()) {
            const Ref<Text> text = sight.object->Get<Text>();
            if (!text) continue;
            const std::string& words = text->String();
            // Throws if the text after the label doesn't begin with a number, which fails the test
            // too.
            if (isNext) return std::stof(words);
            // Set anew for each text, so only the one directly after the label counts. Objects
            // without a text don't come between them.
            isNext = words == label;
            const size_t end = label.starts_with(' ') ? words.find(label) : std::string::npos;
            if (end != std::string::npos) return std::stof(words.substr(words.rfind(' ', end - 1)));
        }
        // Doesn't end the test: the missing figure counts as 0 in the sum.
        ADD_FAILURE() << label << " is not on the page";
        return 0;
    }

    // ---- In the match

    static float HitPoints() { return static_cast<float>(Person().record->maxHp); }
    // A rate of 1 is the usual speed, so 1.05 gives 5.
    static float PercentFaster() { return (Host().entityData().SpeedRate - 1) * 100; }

    // Of what he has in his hands, or his titan's. The longer, the more exactly.
    static float SecondsBetweenShots(int32_t seconds) {
        struct Shots : Trackable {
            std::vector<double> times;
        } shots;
        // Declared after `shots`, so it is destroyed before the list that its handler writes to.
        Subscriptions subscriptions;
        subscriptions.Listen(EventID::Weapon_Shoot, &shots, [&shots] { shots.times.push_back(Time::ExactNow()); });
        Play(fmt::format("press ShootBtn \n wait {} \n release", seconds));
        // One shot has no interval. The 0 then misses whatever positive time the page promises.
        if (shots.times.size() < 2) return 0;
        const auto intervals = static_cast<double>(shots.times.size() - 1);
        // The mean of all intervals: shots at 0, 0.5 and 1 s give 1 / 2 = 0.5.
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

    static float PercentFasterBySkill() {
        CallTheTitan();
        Play("touch SkillBtn \n wait 0.5");
        // Read half a second after the touch, from the titan's entity and not the pilot's.
        return (EntityOf(HisTitan().Uid()).entityData().SpeedRate - 1) * 100;
    }
    // Counts missiles as they appear, by looking every 0.03 s for 3 s. A collider is new if the
    // look before didn't have it: {A}, {A, B}, {B, C} give 1 + 1 + 1 = 3. The pointers are only
    // compared, so a collider may be gone by the next look.
    static float MissilesOfSkill() {
        CallTheTitan();
        Play("touch SkillBtn");
        std::set<const BoxCollider*> before, now;
        size_t missiles = 0;
        for (double seconds = 0; seconds < 3; seconds += 0.03) {
            Play("wait 0.03");
            for (const Ref<BoxCollider>& box : Objects::FindAll<BoxCollider>()) {
                if (box->Object().Name().starts_with("missile")) now.insert(box.Get());
            }
            missiles += std::ranges::count_if(now, [&](const BoxCollider* each) { return !before.contains(each); });
            // Leaves `now` empty, or missiles that are gone would stay in it.
            before = std::exchange(now, {});
        }
        return static_cast<float>(missiles);
    }
};

const Figure health{"touch TitanPreparedRoot", "Hit points"};
Figure OfPilotsWeapon(const std::string& slot) {
    return {"touch TitanPreparedRoot \n touch " + slot, "Time between shots (s)"};
}
Figure OfArmour(const std::string& label) { return {"touch TitanPreparedRoot \n touch Defend", label}; }

// The skill is still held down while the sentence is read, so the way back has to release it
// before the escapes.
Figure OfSkill(int32_t level) {
    return {"touch AgentPreparedRoot \n wait 0.5 \n press Skills/Skill", fmt::format(" at level {}", level),
            "release \n strike escape \n wait 0.5"};
}

// The level is a template argument because Card::own is a plain function pointer and can't carry a
// value.
template<int32_t level> void BeOfLevel() { InLobby::Account().player->level = level; }

// Sets the level of each titan of this kind that the pilot has, and makes the last one found the
// active one. If he has none, nothing changes.
template<int32_t rid, int32_t level> void TakeTitan() {
    PilotPM& pilot = *InLobby::Account().pilot;
    for (const auto& [uid, titan] : pilot.titans) {
        if (titan->rid != rid) continue;
        titan->level = level;
        pilot.activeTitan = uid;
    }
}

// Works on the active titan's active mainboard, so both must exist. The chip becomes the only one
// in its list of attack chips, so that no other changes the rate.
void FitFastHands() {
    constexpr int32_t fastHands = 73002;
    PilotPM& pilot = *InLobby::Account().pilot;
    PilotTitanPM& titan = *pilot.titans.Get(pilot.activeTitan);
    for (const auto& [uid, chip] : pilot.titanChips) {
        if (chip->rid == fastHands) titan.mainboards.Get(titan.activeMainboard)->attackChips = std::vector{uid};
    }
}

// The level in TakeTitan must be that in OfSkill, because the page's sentence is looked up by its
// level.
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
             0.01f},
        Card{"MissilesOfATitansSkill", {OfSkill(4)}, Cards::MissilesOfSkill, TakeTitan<71001, 4>},
        Card{"SpeedOfATitansSkill", {OfSkill(3)}, Cards::PercentFasterBySkill, TakeTitan<71002, 3>}),
    testing::PrintToStringParamName());

TEST_P(Cards, KeepTheirWord) {
    const Card& card = GetParam();
    if (card.own) card.own();
    // `own` has changed the models without a word to the client, so both are sent before the pages
    // are opened.
    Account().player.Tell();
    Account().pilot.Tell();
    Play("wait 0.3");
    float promised = 0;
    for (const Figure& figure : card.figures) {
        Play(figure.way + "\n wait 0.3");
        promised += NumberBeside(figure.label);
        Play(figure.wayBack);
    }
    // The pages belong to the lobby, so all figures are read before the match begins.
    Enter();
    // With 0.5 promised and a tolerance of 0.03, the match may differ by 0.015 + 0.001. The fixed
    // part leaves room for rounding where the tolerance is 0.
    EXPECT_NEAR(card.inTheMatch(), promised, card.tolerance * promised + 1e-3f);
}

} // namespace
} // namespace varno
