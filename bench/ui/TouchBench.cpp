// A question that is asked and answered by a finger, for each frame of it. "allocations" is to be 0.
#include "bench/Measure.h"
#include "bench/ui/Screens.h"

#include "engine/loop/Loop.h"
#include "engine/platform/Input.h"
#include "engine/play/Play.h"
#include "ui/window/MessageBox.h"

#include <benchmark/benchmark.h>

using namespace varno;

namespace {

// Opens two message boxes, answers them with simulated touches and counts the answers that come
// back. The box shown last is answered first, and the places of the buttons are looked up in that
// order during a first pass. Later passes reuse these places, so a final pass checks that both
// touches still hit.
struct Asker : Trackable {
    void Count() { ++answers; }
    int32_t answers = 0;
};

void AskAndAnswer(benchmark::State& state) {
    bench::PrepareScreens();
    Asker asker;
    const auto ask = [&] {
        MessageBox::Show(MessageBox::notice, 902036, EMsgBtnType::Yes, {&asker, &Asker::Count}, EMsgBtnType::No, {});
        MessageBox::Show(MessageBox::notice, 970001, EMsgBtnType::Confirm, {&asker, &Asker::Count}, {5});
        Loop::Frame(0.02);
    };
    ask();
    const auto answer = [](Vec2 button) {
        // Press and release get a frame each, so that the interface sees them one after the other.
        Input::ReportPress(1, button);
        Loop::Frame(0.02);
        Input::ReportRelease(1);
        Loop::Frame(0.02);
    };
    const Vec2 confirm = Play::PlaceOf("MessageBox/Button1");
    answer(confirm);
    // Read only after the first answer, when the other question's button is at this path.
    const Vec2 yes = Play::PlaceOf("MessageBox/Button1");
    answer(yes);
    const auto both = [&] {
        ask();
        answer(confirm);
        answer(yes);
    };
    for (int i = 0; i < 100; ++i) both();
    const size_t before = bench::Allocations();
    for (auto _ : state) both();
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    // A pass has five frames: one to ask and two for each answer.
    state.counters["microseconds a frame"] = bench::Best(20, 20, both) / 5 * 1e6;
    asker.answers = 0;
    both();
    if (asker.answers != 2) state.SkipWithError("a finger has missed its button");
    MessageBox::ForceHide();
}
BENCHMARK(AskAndAnswer);

} // namespace
