#pragma once

// One line of a script, read from left to right. A GameError says what is missing, or not what it should be.
//
//     const double seconds = words.Option("over", 0.3);   // drag Emil by 0,100 over 2
//     const Thing from = Thing::Read(words);
//     if (words.Take("by")) way = words.Pixels();

#include "engine/math/Math.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Words {
public:
    explicit Words(std::string_view line);

    bool Empty() const { return words.empty(); }
    // Complains of words that nobody has read.
    void End() const;

    // Takes these words if they come next, without quotes.
    bool Take(std::string_view phrase);
    // Takes this word and the number behind it, wherever they stand.
    double Option(std::string_view name, double otherwise);

    // Any word: in 'single quotes' if it has spaces.
    std::string Name();
    // In "double quotes".
    bool AtText() const;
    std::string Text();
    // Not below 0.
    bool AtNumber() const;
    double Number();
    float SignedNumber();
    // 300,-40 in pixels of the picture, or 25%,50% of its width and height.
    bool AtPixels() const;
    Vec2 Pixels();

private:
    struct Word {
        std::string letters;
        char quote = 0;
    };
    static Word Cut(std::string_view& line);
    std::string Next(bool fits, std::string_view wanted);

    std::vector<Word> words;
};

} // namespace engine
