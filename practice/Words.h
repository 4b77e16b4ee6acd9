#pragma once

// What the server writes itself: mails, names, small talk. It runs on the player's own machine, and in his language.

#include <cstdint>
#include <string>

namespace practice {

enum class Words : int32_t {
    FirstPage = 914000, // of chips
    SecondPage,
    ScoutsPage,
    GuardsPage,
    WelcomeTitle,
    Welcome,
    NewsTitle,
    News,
    SearchForATeam,
    Understood,
    SmallTalk, // and the next ones
    EndOfSmallTalk = SmallTalk + 5
};

// Empty as long as the game has read no texts.
std::string Worded(Words words);

} // namespace practice
