#include "lobby/shell/process/SequenceProcess.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

struct Step final : BaseProcessClip {
    Step(Step*& self, bool isDue, std::function<void()> start) : isDue(isDue), start(std::move(start)) { self = this; }
    bool CanStart() override { return isDue; }
    void OnStartClip() override { start(); }

    bool isDue;
    std::function<void()> start;
};

TEST(SequenceProcess, WaitsOnlyForTheStepWhoseTurnItIs) {
    SequenceProcess process;
    std::string started;
    Step *a, *b, *c, *d;
    process.Register<Step>(a, true, [&] {
        a->End();
        started += 'a';
    });
    process.Register<Step>(b, false, [&] { started += 'b'; });
    process.Register<Step>(c, true, [&] { started += 'c'; });
    process.Register<Step>(d, true, [&] { started += 'd'; });

    process.Start();
    a->End();
    d->End();
    EXPECT_EQ(started, "ac");
    c->End();
    EXPECT_EQ(started, "acd");

    process.Start();
    process.Stop();
    c->End();
    EXPECT_EQ(started, "acdac");
}

TEST(SequenceProcess, AStepMayStopItOrFailWithoutBreakingTheNextRun) {
    SequenceProcess process;
    int32_t runs = 0;
    Step *first, *second;
    process.Register<Step>(first, true, [&] {
        first->End();
        process.Stop();
    });
    process.Register<Step>(second, true, [&] { throw GameError(std::to_string(++runs)); });
    process.Start();
    EXPECT_EQ(runs, 0);

    first->isDue = false;
    EXPECT_THROW(process.Start(), GameError);
    EXPECT_THROW(process.Start(), GameError);
}

} // namespace
} // namespace varno
