/*
 * Teaches scripts the steps and facts of a match. Each phrase is registered with a function that
 * takes its arguments from the words after it, in the order they are spoken. Steps about the
 * player look him up afresh when they run, through ScriptsPerson, and throw while he is in no
 * match. A fact returns whether it holds together with what was found instead. Steps share what
 * they remember: who is spoken of, the enemy, the marked place and the vehicle last parked.
 */
#include "app/MatchSteps.h"

#include "app/Practice.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "engine/base/Log.h"
#include "engine/play/Play.h"
#include "engine/play/Script.h"
#include "engine/time/Time.h"
#include "practice/match/Stage.h"
#include "practice/match/arena/ArenaBots.h"
#include "practice/match/rules/Signals.h"
#include "practice/match/rules/belongings/Backpack.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/bots/Bots.h"
#include "practice/match/rules/fighting/Buffs.h"
#include "practice/match/rules/fighting/Damage.h"
#include "practice/match/rules/island/Plane.h"
#include "practice/match/rules/vehicles/Vehicles.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/camera/CameraSystem.h"
#include "view/camera/CameraUtility.h"

#include "varno_protocol_generated.h"

#include <fmt/core.h>

#include <numeric>

namespace varno {

namespace {

// Whom the steps and facts mean by "the player". Without a name it is the one at this program.
std::string spokenOf;

// Also while the link is away. Others may play on this server too.
practice::Person& ScriptsPerson() {
    practice::Person* found = nullptr;
    for (const auto& [userId, account] : Practice::Server().Accounts()) {
        const practice::Match* match = Practice::Server().matches.Of(*account);
        const bool isHe = spokenOf.empty() ? userId == Models().PlayerPM()->uid : account->player->nickname == spokenOf;
        if (match && (isHe || (!found && spokenOf.empty()))) found = match->Find(*account);
    }
    if (!found) throw GameError("the player is in no match");
    return *found;
}

} // namespace

// ScriptsPerson returns only somebody who is in a match and throws otherwise, so there is one to
// dereference.
practice::Match& ScriptsMatch() { return *Practice::Server().matches.Of(ScriptsPerson().account); }
practice::Fighter& ScriptsFighter() { return ScriptsPerson().fighter; }
practice::Stage ScriptsStage() { return {ScriptsMatch(), ScriptsFighter()}; }

int32_t WholeNumber(engine::Words& words) { return ToInteger<int32_t>(words.Number()); }

engine::Script::Finding Compare(int32_t number, engine::Words& words) {
    // The comparison becomes a sign: for "less than 5" and a number of 3 the difference below is 0
    // - 1 = -1, which equals the sign. Without such words the sign is 0 and the numbers must be
    // equal.
    const int32_t sign = words.Take("less than") ? -1 : words.Take("more than") ? 1 : 0;
    const int32_t named = WholeNumber(words);
    return {(number > named) - (number < named) == sign, fmt::format("it is {}", number)};
}

namespace {

// Stays the same between steps, so that "aim at the enemy" means the one summoned or named before.
// ScriptsEnemy replaces it when nobody in the match has this uid.
int32_t enemyUid = 0;

// Serves both the facts about the player and those about a mate; a new line here adds a phrase to
// both.
constexpr std::pair<std::string_view, fb::PlayerState> postures[] = {
    {"stands", fb::PlayerState::PLAYER_ST_STAND},  {"crouches", fb::PlayerState::PLAYER_ST_CROUCH},
    {"lies", fb::PlayerState::PLAYER_ST_GROVEL},   {"swims", fb::PlayerState::PLAYER_ST_SWIM},
    {"falls", fb::PlayerState::PLAYER_ST_FALLING}, {"parachutes", fb::PlayerState::PLAYER_ST_PARACHUTING},
    {"is dead", fb::PlayerState::PLAYER_ST_DEAD},  {"is knocked down", fb::PlayerState::PLAYER_ST_DYING},
};

engine::Script::Finding IsInPosture(const practice::Fighter& fighter, fb::PlayerState state) {
    // Before the jump no posture holds, whatever his state says.
    const bool hasJumped = fighter.record->gameStatus;
    return {hasJumped && fighter.State() == state,
            hasJumped ? fb::EnumNamePlayerState(fighter.State()) : "he is aboard"};
}

engine::Script::Finding CompareSeat(const practice::Fighter& fighter, engine::Words& words) {
    // Who sits in no vehicle has seat -1, so "less than 1" holds for him as well as for seat 0.
    const practice::Vehicle* vehicle = ScriptsMatch().The<practice::Vehicles>().all.Find(fighter.record->vehicleUId);
    return Compare(vehicle ? *vehicle->SeatOf(fighter.Uid()) : -1, words);
}

// All that is said of the player here is what the server has heard of him.
void AddTravelSteps() {
    using engine::Script, engine::Words;
    // Holds for all later steps and facts until the next "speak of".
    Script::AddStep("speak of", [](Words& words) { spokenOf = words.Take("the player") ? "" : words.Name(); });
    Script::AddStep("let matches have", [](Words& words) {
        practice::Terms& terms = Practice::Server().matches.terms;
        // The number comes before its noun: "20 players" or "500 items". Without a noun it means
        // players. It is capped at 100000 before it is made an integer.
        const auto number = ToInteger<int32_t>(std::min(words.Number(), 1e5));
        (words.Take("items") ? terms.items : terms.players) = number;
        words.Take("players");
    });
    Script::AddStep("let the jump begin over", [](Words& words) {
        // Read in a statement of its own, because C++ does not fix the order in which the
        // arguments of one call are evaluated, and two reads there could swap x and y.
        const auto x = static_cast<float>(words.Number());
        ScriptsMatch().The<practice::Plane>().shortcut = Vec2(x, words.Number());
    });
    Script::AddStep("cut the link of the match",
                    [](Words&) { Practice::Server().CutLink(ScriptsPerson().link.Get()); });
    Script::AddStep("let the link of the match fall silent", [](Words&) {
        // While the link is away there is nothing to silence, and the step does nothing.
        if (practice::Client* link = ScriptsPerson().link.Get()) link->dead = true;
    });

    for (const auto& [phrase, state] : postures) {
        Script::AddFact(fmt::format("the player {}", phrase),
                        [state](Words&) { return IsInPosture(ScriptsFighter(), state); });
    }
    // Static, so that both functions below can use it without a capture after AddTravelSteps has
    // returned.
    static Vec3 marked;
    Script::AddStep("mark the place", [](Words&) { marked = ScriptsFighter().Position(); });
    Script::AddFact("the player is farther than", [](Words& words) {
        // In a straight line with the height included, so a fall counts as distance too.
        const float distance = glm::distance(ScriptsFighter().Position(), marked);
        return Script::Finding(distance > words.Number(), fmt::format("he is {:.1f} m from the mark", distance));
    });
}

// "13001", or "60 of 11004".
practice::Goods GoodsIn(engine::Words& words) {
    // What the first number means is known only after looking for "of": in "60 of 11004" it is the
    // count and goes second, giving {11004, 60}, while "13001" alone is the rid.
    const int32_t first = WholeNumber(words);
    return words.Take("of") ? practice::Goods{WholeNumber(words), first} : practice::Goods{first};
}

void AddLootSteps() {
    using engine::Script, engine::Words;
    Script::AddStep("give the player", [](Words& words) { Give(ScriptsMatch(), ScriptsFighter(), GoodsIn(words)); });
    Script::AddStep("lay a parcel of", [](Words& words) {
        // Goes on as long as a number follows: "13001 60 of 11004" makes two goods.
        std::vector<practice::Goods> content;
        while (words.AtNumber()) content.push_back(GoodsIn(words));
        ScriptsStage().LayParcel(content);
    });
    Script::AddStep("lay", [](Words& words) { ScriptsStage().Lay(GoodsIn(words)); });
    Script::AddFact("the player has", [](Words& words) {
        const practice::Goods goods = GoodsIn(words);
        // The count must be met exactly; having more than asked makes the fact false.
        const int32_t count = ScriptsStage().CountOwned(goods.rid);
        return Script::Finding(count == goods.count, fmt::format("he has {}", count));
    });
    Script::AddFact("the player holds", [](Words& words) {
        // An empty hand counts as 0.
        const int32_t rid = ScriptsFighter().WeaponInHand() ? ScriptsFighter().WeaponInHand()->rid : 0;
        return Script::Finding(rid == WholeNumber(words), fmt::format("he holds {}", rid));
    });
    Script::AddFact("the weapon carries", [](Words& words) {
        const int32_t rid = WholeNumber(words);
        const WeaponPM* weapon = ScriptsFighter().WeaponInHand();
        const int32_t count = weapon ? practice::Stage::CountMounted(*weapon, rid) : 0;
        // The fact is false in both cases; the words tell a missing part from a missing weapon.
        return Script::Finding(count > 0, weapon ? "it does not" : "he holds none");
    });
    Script::AddFact("the magazine holds", [](Words& words) {
        return Compare(ScriptsFighter().WeaponInHand() ? ScriptsFighter().WeaponInHand()->rest_ammo : 0, words);
    });
}

void AddFightSteps() {
    using engine::Script, engine::Words;
    using Role = practice::Stage::Role;
    const std::pair<const char*, Role> roles[] = {
        {"let a dummy stand", Role::Dummy}, {"let a bot stand", Role::Bot}, {"let a marksman stand", Role::Marksman}};
    for (const auto& [phrase, role] : roles) {
        Script::AddStep(phrase, [role](Words& words) {
            // Each one summoned becomes the enemy that later steps mean, in place of the one
            // before.
            enemyUid = ScriptsStage().Summon(role, words.SignedNumber()).Uid();
            words.Take("ahead");
        });
    }
    Script::AddStep("let the enemy be", [](Words& words) {
        const std::string name = words.Name();
        for (const auto& [uid, fighter] : ScriptsMatch().fighters) {
            // If nobody bears the name, the enemy stays who he was.
            if (fighter.record->nickname == name) enemyUid = uid;
        }
    });
    Script::AddStep("aim at the enemy", [](Words& words) {
        const float height = words.Take("at a height of") ? words.SignedNumber() : 1.2f;
        // As a thumb would, in the next moments.
        CameraSystem& camera = CameraSystem::instance();
        // The camera takes a turn, not a direction, hence the difference from where it looks now.
        camera.InputCamera(EulerTowards(ScriptsEnemy().Position() + Up * height) - camera.EulerAngles(), false);
    });
    Script::AddStep("let the bots hunt", [](Words&) {
        // The arena has bots of its own, so the kind of match decides whose peace ends.
        practice::Match& match = ScriptsMatch();
        (match.IsInArena() ? match.The<practice::ArenaBots>().peace : match.The<practice::Bots>().peace) = false;
    });
    Script::AddStep("hurt the player by", [](Words& words) {
        Hurt(ScriptsMatch(), ScriptsFighter(), {.damage = static_cast<float>(words.Number())});
    });
    Script::AddStep("let the player's skill be", [](Words& words) {
        const int32_t rid = WholeNumber(words);
        // Goes to every account on the server and asks for no match, so it can be said before one
        // begins.
        for (const auto& [userId, account] : Practice::Server().Accounts()) account->player->equipSkill = rid;
    });
    Script::AddStep("give the buff", [](Words& words) {
        ScriptsMatch().The<practice::Buffs>().Add(ScriptsFighter(), WholeNumber(words));
    });

    Script::AddFact("the player's health is", [](Words& words) { return Compare(ScriptsFighter().record->hp, words); });
    Script::AddFact("the player has killed",
                    [](Words& words) { return Compare(ScriptsFighter().record->killCount, words); });
    Script::AddFact("the enemy's health is", [](Words& words) { return Compare(ScriptsEnemy().record->hp, words); });
}

// "the player", "mate 2" or "an enemy".
practice::Fighter& FighterIn(engine::Words& words, const practice::Fighter& opponent) {
    const practice::Stage stage = ScriptsStage();
    if (words.Take("the player")) return ScriptsFighter();
    if (words.Take("an enemy")) return stage.EnemyOf(opponent);
    if (words.Take("mate")) return stage.Mate(WholeNumber(words));
    throw GameError("the player, a mate with his number or an enemy is missing");
}

// Whether he moves evenly on this screen: each frame's speed against that of a quarter of a second around it.
void WatchMate(engine::Words& words) {
    constexpr int32_t around = 4;
    constexpr float mostUneven = 0.3f;
    // Keeps the uid and not the fighter, because the frames below go on while this waits.
    const int32_t uid = ScriptsStage().Mate(WholeNumber(words)).Uid();
    const double end = Time::RealNow() + words.Option("for", 3);
    // The place shown on this device, not the one the server knows, since it is the movement on
    // screen that is judged.
    const auto place = [uid] {
        const Ref<JovPlayerHandle> mate = JovPlayerManager::instance().GetPlayer(uid);
        return mate->playerEntity()->cachedTrans()->Position();
    };
    std::vector<float> speeds;
    // The place after one frame is the start of the next, so no movement falls between two
    // measurements.
    for (Vec3 before = place(); Time::RealNow() < end; before = place()) {
        engine::Play::Frame()();
        speeds.push_back(glm::distance(before, place()) / Time::RealDelta());
    }
    float worst = 0, seconds = 0;
    // Leaves out the first and last four frames, whose surroundings are incomplete. With fewer
    // than nine frames nothing is judged and the worst stays 0.
    for (int32_t i = around; i + around < std::ssize(speeds); ++i) {
        const auto first = speeds.begin() + i - around;
        // The frame itself is part of the average of nine. Eight frames at 5 m/s and one at 8
        // average 5.33, so the fast one is 50% off, beyond the 30% allowed.
        const float average = std::accumulate(first, first + 2 * around + 1, 0.0f) / (2 * around + 1);
        // A mate at rest would pass without proving anything, and an average near zero would make
        // the division below meaningless.
        if (average < 1) throw GameError("he stands still");
        const float uneven = std::abs(speeds[i] / average - 1);
        // Has to come before the next line, which raises the worst to this value.
        if (uneven > worst) seconds = static_cast<float>(i) * Time::RealDelta();
        worst = std::max(worst, uneven);
    }
    const std::string finding = fmt::format("{:.0f}% off his pace, {:.2f} s after the beginning", 100 * worst, seconds);
    // Logged before the verdict, so the figure is there whether the step passes or throws.
    Log::Info("He moves at most {}", finding);
    if (worst > mostUneven) throw GameError("he jerks: " + finding);
}

// The number of the mate comes first, then what he does: "let mate 2 stand 10 ahead".
void LetMateAct(engine::Words& words) {
    practice::Match& match = ScriptsMatch();
    practice::Fighter& mate = ScriptsStage().Mate(WholeNumber(words));
    if (words.Take("stand")) {
        ScriptsStage().Bring(mate, words.SignedNumber());
        words.Take("ahead");
        return;
    }
    using enum ESignalBtnType;
    const std::pair<const char*, ESignalBtnType> signals[] = {
        {"mark", MapSignal}, {"signal flee", Flee}, {"signal follow", Follow}, {"signal alarm", Alarm}, {"show", Item}};
    for (const auto& [phrase, type] : signals) {
        if (!words.Take(phrase)) continue;
        // Numbers that are left out count as 0, so "signal flee" needs none, while "mark 100 250"
        // gives x and y and leaves the last value at 0.
        const auto next = [&] { return words.AtNumber() ? words.SignedNumber() : 0; };
        // Variables declared in one line are set from left to right, so x is read before y, and
        // the third number follows in the call.
        const float x = next(), y = next();
        return match.The<practice::Signals>().Send(mate, type, {x, y}, ToInteger(next()));
    }
    throw GameError("a mate can stand, mark, signal or show");
}

void AddMateSteps() {
    using engine::Script, engine::Words;
    Script::AddStep("let mate", LetMateAct);
    Script::AddStep("watch mate", WatchMate);
    // Both phrases share one function and differ only in whether the strike finishes the victim.
    for (const auto& [phrase, finishing] : {std::pair{"knock down", false}, std::pair{"kill", true}}) {
        Script::AddStep(phrase, [finishing](Words& words) {
            practice::Stage stage = ScriptsStage();
            // The victim is spoken first and so must be read before the one who strikes: "kill an
            // enemy by mate 2".
            practice::Fighter& victim = FighterIn(words, ScriptsFighter());
            // Here "an enemy" is an enemy of the victim. Without "by", one of those strikes as
            // well.
            stage.Strike(words.Take("by") ? FighterIn(words, victim) : stage.EnemyOf(victim), victim, finishing);
        });
    }
    Script::AddFact("mate", [](Words& words) {
        const practice::Fighter& mate = ScriptsStage().Mate(WholeNumber(words));
        // Tries the postures first, then the seat, then "is up". If no phrase fits, the fact is
        // false and tells his state.
        for (const auto& [phrase, state] : postures) {
            if (words.Take(phrase)) return IsInPosture(mate, state);
        }
        if (words.Take("has seat")) return CompareSeat(mate, words);
        return Script::Finding(words.Take("is up") && mate.CanAct(), fb::EnumNamePlayerState(mate.State()));
    });
    Script::AddFact("the living are", [](Words& words) { return Compare(ScriptsMatch().scene.remainPlayer, words); });
}

void AddDriveSteps() {
    using engine::Script, engine::Words;
    // The vehicle parked last is the one that later steps hurt and ask about.
    static int32_t vehicleUid;
    static const auto vehicles = []() -> practice::Vehicles& { return ScriptsMatch().The<practice::Vehicles>(); };
    Script::AddStep("let vehicle", [](Words& words) {
        const int32_t rid = WholeNumber(words);
        words.Take("stand");
        vehicleUid = ScriptsStage().Park(rid, words.SignedNumber()).Uid();
        words.Take("ahead");
    });
    Script::AddStep("hurt the vehicle by", [](Words& words) {
        vehicles().Harm(vehicles().all.At(vehicleUid), {.damage = static_cast<float>(words.Number())});
    });
    Script::AddFact("the vehicle's health is",
                    [](Words& words) { return Compare(vehicles().all.At(vehicleUid).record->hp, words); });
    Script::AddFact("the player has seat", [](Words& words) { return CompareSeat(ScriptsFighter(), words); });
}

} // namespace

practice::Fighter& ScriptsEnemy() {
    // Nobody has been named yet, or he belongs to another match: picks an enemy of the player and
    // remembers him, so that the following steps mean the same one.
    if (!ScriptsMatch().fighters.Find(enemyUid)) enemyUid = ScriptsStage().EnemyOf(ScriptsFighter()).Uid();
    return ScriptsMatch().fighters.At(enemyUid);
}

Vec3 EulerTowards(Vec3 target) {
    const CameraSystem& camera = CameraSystem::instance();
    // The first guess is where the camera looks now.
    Vec3 euler = camera.EulerAngles();
    // The camera swings round him as it turns.
    for (int round = 0; round < 4; ++round) {
        // Where the camera would stand if it looked that way. Turning it moves this point, so the
        // direction is worked out anew from there; each round starts from the angles of the one
        // before.
        const Line view = CameraUtility::GetRay(camera.AttachedTarget(), FromEuler(euler), camera.CameraStateType());
        euler = ToEuler(LookRotation(target - view.origin));
    }
    return euler;
}

// Comes before a script uses any of these phrases.
void AddMatchSteps() {
    AddTravelSteps();
    AddLootSteps();
    AddFightSteps();
    AddMateSteps();
    AddZoneSteps();
    AddTitanSteps();
    AddArenaSteps();
    AddDecentPlayer();
    AddDriveSteps();
}

} // namespace varno
