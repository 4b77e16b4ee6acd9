/*
 * Checks how faults are collected and that the log cannot bring the program down. A fault that
 * matches an expected part of a message is not kept, the others wait until they are taken. Taking
 * at the end also complains of expectations that never came and forgets all of them. Cases that
 * must end a program run in a child process, so the test itself goes on.
 */
#include "engine/base/Faults.h"
#include "engine/base/Log.h"

#include <gmock/gmock.h>

#include <fcntl.h>
#include <unistd.h>

#include <cstdlib>

namespace engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

TEST(Faults, AreLoggedAndKeptUnlessExpected) {
    LogCapture log;
    Faults::Expect("sprite");
    Faults::Expect("sound");
    Faults::Report("no sprite {}", 1);
    Faults::Report("no template {}", 2);
    Faults::Note("no text 3");
    EXPECT_THAT(Faults::Take(), ElementsAre("no template 2", "no text 3"));
    EXPECT_EQ(log.Count(Log::Level::Error), 2u);

    // Expectations outlast Take, so this one is still swallowed. TakeAtEnd drops them, and the
    // same kind of message is kept afterwards.
    Faults::Report("no sprite {}", 4);
    EXPECT_THAT(Faults::TakeAtEnd(), ElementsAre("expected, but never came: sound"));
    Faults::Report("no sprite {}", 5);
    EXPECT_THAT(Faults::Take(), ElementsAre("no sprite 5"));
}

TEST(Faults, AFloodKeepsItsFirstOnesAndHidesNoOther) {
    Faults::Expect("harmless");
    // The expected ones must not use up the limited room, so the first fault kept is "0".
    for (int i = 0; i < 1000; ++i) Faults::Note("harmless");
    for (int i = 0; i < 1000; ++i) Faults::Note(std::to_string(i));
    const std::vector<std::string> kept = Faults::TakeAtEnd();
    ASSERT_EQ(kept.size(), Faults::mostKept);
    EXPECT_EQ(kept.front(), "0");
    EXPECT_THAT(Faults::Take(), IsEmpty());
}

#if __has_feature(address_sanitizer)
// Fails where the sanitizers are switched off from outside, or only print what they find.
TEST(Faults, WhatTheSanitizersFindFailsTheProgram) {
    // Being volatile, the pointer and the index keep the compiler from leaving out the faulty
    // accesses. Index 4 lies just behind the four numbers, and 1 << 40 is too far for an int.
    static int* volatile numbers = nullptr;
    volatile int four = 4;
    EXPECT_DEATH((numbers = new int[4], numbers[four] = 1), "heap-buffer-overflow");
    EXPECT_DEATH(four = 1 << (four * 10), "shift exponent");
    const auto leak = [] {
        // Each round overwrites the only pointer to the array before, so 99 of the 100 arrays can
        // no longer be reached at exit.
        for (int i = 0; i < 100; ++i) numbers = new int[4];
        std::exit(0);
    };
    EXPECT_DEATH(leak(), "detected memory leaks");
}
#endif

// Sends both output streams into the file and logs a long and a short line. Only if both calls
// return is the code 0 reached. It runs in a child process, as the streams are not put back.
[[noreturn]] void LogInto(int file) {
    dup2(file, STDOUT_FILENO);
    dup2(file, STDERR_FILENO);
    Log::Info("{}", std::string(100'000, 'x'));
    Log::Error("short");
    _exit(0);
}

TEST(Log, ThatCannotBeWrittenDoesNotEndTheGame) {
    // On this device each write fails as if the disk were full.
    EXPECT_EXIT(LogInto(open("/dev/full", O_WRONLY)), testing::ExitedWithCode(0), "");

    int ends[2];
    ASSERT_EQ(pipe(ends), 0);
    // With the reading end closed, a write into the pipe raises SIGPIPE, which by default ends the
    // process.
    close(ends[0]);
    EXPECT_EXIT(LogInto(ends[1]), testing::ExitedWithCode(0), "");
}

} // namespace
} // namespace engine
