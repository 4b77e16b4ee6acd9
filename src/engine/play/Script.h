#pragma once

// Plays the game from a text, one step a line; docs/scripts.md has the language. A step is known by its first words,
// and so is a fact, which is what `expect` and `wait until` ask about. Any room adds its own with a line:
//
//     Script::AddStep("give silver", [](Words& words) { GiveSilver(words.Number()); });
//     Script::AddFact("in the air", [](Words&) { return Host().Falling(); });
//
// A step fails by throwing a GameError. Frames pass through Play.

#include "engine/play/Words.h"

#include <functional>
#include <iosfwd>
#include <optional>
#include <string>

namespace engine {

class Script {
public:
    // Whether a fact holds, and for the reader of a failure how things are instead.
    struct Finding {
        Finding(bool holds, std::string instead = {}) : holds(holds), instead(std::move(instead)) {}
        bool holds;
        std::string instead;
    };
    using Step = std::function<void(Words& words)>;
    using Fact = std::function<Finding(Words& words)>;
    // Of several phrases that fit a line, the longest counts.
    static void AddStep(std::string phrase, Step step);
    static void AddFact(std::string phrase, Fact fact);

    // The path of a file that a line names from the folder of its script.
    static std::string Beside(const std::string& name);

    // To the end, or to the first step that fails: then the answer tells file, line, reason and what is on the screen.
    // "-" is the standard input, each of whose lines is played as soon as it is there.
    static std::optional<std::string> Run(const std::string& file);
    static std::optional<std::string> Run(std::istream& lines, const std::string& file);
};

} // namespace engine
