#pragma once

namespace varno {

// How a thing is to be had where money alone will not do, as the rows of both shops say.
enum class ButtonResonType { Normal, GotoMonthCard, GotoRecharge, NoButtonWithText, Attempt, ChallengeTask };

// Opens the screen where it is to be had, if that is one of money.
void GoThere(ButtonResonType way);

} // namespace varno
