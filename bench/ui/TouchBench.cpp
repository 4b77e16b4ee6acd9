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

struct Asker : Trackable {
    void Count() { ++answers; }
    int32_t answers = 0;
};

void AskAndAnswer(benchmark::State& state) {
    bench::PrepareScreens();
    Asker asker;
    const auto ask = [&] {
        MessageBox::Show(19059, 902036, EMsgBtnType::Yes, {&asker, &Asker::Count}, EMsgBtnType::No, {});
        MessageBox::Show(19059, 970001, EMsgBtnType::Confirm, {&asker, &Asker::Count}, {5});
        Loop::Frame(0.02);
    };
    ask();
    const Vec2 button = Play::PlaceOf("MessageBox/Button1");
    const auto answer = [&] {
        Input::ReportPress(1, button);
        Loop::Frame(0.02);
        Input::ReportRelease(1);
        Loop::Frame(0.02);
    };
    const auto both = [&] {
        ask();
        answer();
        answer();
    };
    for (int i = 0; i < 100; ++i) both();
    const size_t before = bench::Allocations();
    for (auto _ : state) both();
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    state.counters["microseconds a frame"] = bench::Best(20, 20, both) / 5 * 1e6;
    if (asker.answers == 0) state.SkipWithError("nothing was answered");
    MessageBox::ForceHide();
}
BENCHMARK(AskAndAnswer);

} // namespace
