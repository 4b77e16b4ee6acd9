/*
 * Plays a script by looking up the first words of each line among the registered phrases and
 * handing the rest of the line to the function found there. Steps and facts live in separate
 * tables, filled by AddStep and AddFact. Run registers the common words, plays the lines and turns
 * an exception into a report. The bookmarks are shared by all of this: they tell where a script
 * stands, how deep scripts are nested and from which folder other files are named.
 */
#include "engine/play/Script.h"

#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/base/LogRecord.h"
#include "engine/base/Numbers.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/play/Play.h"
#include "engine/play/PrintScreen.h"
#include "engine/play/Steps.h"
#include "engine/play/Thumb.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"

#include <fmt/core.h>

#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>

namespace engine {

namespace {

// Backwards, so that a phrase comes before those that it begins with.
template<class Meaning> using Phrases = std::map<std::string, Meaning, std::greater<>>;

// Each type of meaning has its own map, so a step and a fact may share a phrase. It is made on
// first use, so phrases can be added before this file's own statics are set up.
template<class Meaning> Phrases<Meaning>& Known() {
    static auto* phrases = new Phrases<Meaning>;
    return *phrases;
}

template<class Meaning> const Meaning& TakePhrase(Words& words) {
    for (const auto& [phrase, meaning] : Known<Meaning>()) {
        if (words.Take(phrase)) return meaning;
    }
    throw GameError("there is no such step");
}

// The scripts that are being played, each begun by the one before it. A failure leaves them standing.
struct Bookmark {
    std::string file;
    int32_t number = 0;
    std::string line;
};
// The innermost script is last. PlayLines adds and removes its own, so back() is the current
// script again once another has been played.
std::vector<Bookmark> bookmarks;

// The default argument is evaluated anew at each call, so a plain FailOnFaults() takes the faults
// gathered until then. Several become one error, joined by "and:".
void FailOnFaults(const std::vector<std::string>& faults = Faults::Take()) {
    std::string all;
    for (const std::string& fault : faults) all += (all.empty() ? "a fault: " : "\n  and: ") + fault;
    if (!all.empty()) throw GameError(all);
}

// Answers how many there were.
int32_t PlayLines(std::istream& lines, const std::string& file) {
    constexpr size_t deepest = 16;
    // Sixteen scripts may be open at once; the seventeenth fails here.
    if (bookmarks.size() == deepest) throw GameError("the scripts play each other in a circle");
    if (!lines) throw GameError(fmt::format("'{}' can't be read", file));
    bookmarks.push_back({.file = file});
    for (std::string line; std::getline(lines, line);) {
        // Counted before empty lines are skipped, so that the number fits the file.
        ++bookmarks.back().number;
        bookmarks.back().line = line;
        Words words(line);
        if (words.Empty()) continue;
        // Comes after the check for empty lines, so blank ones may follow the step that ends the
        // game.
        if (Loop::Quitting()) throw GameError("the game has ended");
        TakePhrase<Script::Step>(words)(words);
        words.End();
        FailOnFaults();
    }
    // The loop ends in the same way at the end of the file and at a failed read; only bad() tells
    // them apart.
    if (lines.bad()) throw GameError(fmt::format("'{}' can't be read", file));
    const int32_t count = bookmarks.back().number;
    bookmarks.pop_back();
    return count;
}

void PlayOther(Words& words) {
    const std::string file = Script::Beside(words.Name());
    const double times = words.AtNumber() ? words.Number() : 1;
    words.Take("times");
    words.End();
    // Opened anew each time, since a stream that was read to its end gives no more lines.
    for (int32_t played = 0; played < times; ++played) {
        std::ifstream lines(file);
        PlayLines(lines, file);
    }
}

void LoadScene(Words& words) {
    const std::string name = words.Name();
    Scenes::Load(name);
    Play::Wait(0.1);
    // A load that led elsewhere shows here, at its own step, and not as a puzzling failure later
    // on.
    if (Objects::RunningScene().Name() != name) throw GameError(fmt::format("the scene '{}' did not come", name));
}

Script::Finding Ask(Words& words) {
    const bool denied = words.Take("no");
    const Script::Finding finding = TakePhrase<Script::Fact>(words)(words);
    words.End();
    // A denied fact loses its `instead`, which tells how things are when the fact doesn't hold.
    return denied ? Script::Finding(!finding.holds) : finding;
}

// Asks first and looks at the clock afterwards, so even 0 seconds gives one answer. Between two
// questions `meanwhile` must let time pass, and a fault that comes up then ends the waiting at
// once.
void ExpectWithin(Words& words, double seconds, const std::function<void()>& meanwhile = Play::Frame()) {
    const double end = Time::RealNow() + seconds - Time::Slack;
    // Asking uses up the words, so each round starts again from the copy.
    for (const Words question = words;; words = question) {
        const Script::Finding finding = Ask(words);
        if (finding.holds) return;
        if (Time::RealNow() >= end || Loop::Quitting()) {
            const std::string when = seconds > 0 ? fmt::format(" after {:g} s", seconds) : "";
            throw GameError(
                fmt::format("it is not so{}{}{}", when, finding.instead.empty() ? "" : ": ", finding.instead));
        }
        meanwhile();
        FailOnFaults();
    }
}

Thumb& TheThumb() {
    static auto* thumb = new Thumb(1);
    return *thumb;
}

void Fiddle(Words& words) {
    // The time is looked at only between moves; the last one is played to its end and may run
    // over.
    const double end = Time::RealNow() + words.Number();
    while (Time::RealNow() < end && !Loop::Quitting()) {
        TheThumb().Move();
        FailOnFaults();
    }
}

void FiddleUntil(Words& words) {
    // The option is taken out before ExpectWithin begins, so the copy it keeps for asking again
    // holds just the question.
    ExpectWithin(words, words.Option("within", 60), [] { TheThumb().Move(); });
}

void Favour(Words& words) {
    std::vector<std::string> parts;
    while (words.AtText()) parts.push_back(words.Text());
    words.Take("nothing");
    TheThumb().Favour(std::move(parts));
}

// Run calls this each time. Adding a phrase again replaces its meaning, so repeating it does no
// harm, but a step added earlier under one of these phrases is lost.
void AddCommonWords() {
    Script::AddStep("play", PlayOther);
    Script::AddStep("scene", LoadScene);
    Script::AddStep("wait", [](Words& words) { Play::Wait(words.Number()); });
    Script::AddStep("wait until", [](Words& words) { ExpectWithin(words, words.Option("within", 10)); });
    Script::AddStep("let the phone draw", [](Words& words) {
        Time::SetTargetFrameRate(ToInteger(words.Number()));
        words.Take("pictures a second");
    });
    Script::AddStep("expect", [](Words& words) { ExpectWithin(words, 0); });
    Script::AddStep("expect fault", [](Words& words) { Faults::Expect(words.Text()); });
    Script::AddStep("fiddle for", Fiddle);
    Script::AddStep("fiddle until", FiddleUntil);
    // Replaces the whole thumb, with its counts and what it favours and spares, so seed it before
    // telling it those.
    Script::AddStep("seed the thumb with", [](Words& words) { TheThumb() = Thumb(ToInteger(words.Number())); });
    Script::AddStep("let the thumb favour", Favour);
    Script::AddStep("let the thumb spare",
                    [](Words& words) { TheThumb().Spare(words.Take("nothing") ? "" : words.Name()); });
    Script::AddStep("print", [](Words&) { std::cout << PrintScreen() << std::flush; });
    Script::AddStep("print the time", [](Words&) { Log::Info("{:.0f} s of game time", Time::RealNow()); });
    Script::AddFact("the game has run for", [](Words& words) { return Time::RealNow() >= words.Number(); });
    AddStepsOfTheHand();
    AddFactsOfTheEye();
    AddFactsOfTheEar();
}

// Needs the bookmarks as the failure left them: the outermost script comes first and the failing
// line last, right above the reason.
std::string TellFailure(std::string_view reason) {
    std::string text;
    for (const Bookmark& at : bookmarks) text += fmt::format("{}:{}: {}\n", at.file, at.number, at.line);
    return fmt::format("On the screen:\n{}\n{}  {}\n", PrintScreen(), text, reason);
}

} // namespace

void Script::AddStep(std::string phrase, Step step) { Known<Step>()[std::move(phrase)] = std::move(step); }
void Script::AddFact(std::string phrase, Fact fact) { Known<Fact>()[std::move(phrase)] = std::move(fact); }

// Works only while a script is being played, as it needs a bookmark. In "tests/shop.txt" the name
// "login.txt" becomes "tests/login.txt"; in a script from "-" it stays as it is.
std::string Script::Beside(const std::string& name) {
    return std::filesystem::path(bookmarks.back().file).replace_filename(name);
}

std::optional<std::string> Script::Run(const std::string& file) {
    if (file == "-") return Run(std::cin, file);
    std::ifstream lines(file);
    return Run(lines, file);
}

std::optional<std::string> Script::Run(std::istream& lines, const std::string& file) {
    AddCommonWords();
    LogRecord::Start();
    // A run that failed before has left its bookmarks standing.
    bookmarks.clear();
    try {
        const int32_t count = PlayLines(lines, file);
        // PlayLines has removed its bookmark by now; this one gives the faults found at the end a
        // place in the report.
        bookmarks.push_back({file, count, "(the end)"});
        FailOnFaults(Faults::TakeAtEnd());
        return {};
    } catch (const std::exception& error) {
        return TellFailure(error.what());
    }
}

} // namespace engine
