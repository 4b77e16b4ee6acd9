#include "app/Program.h"

#include "app/Install.h"
#include "app/Options.h"
#include "app/Pace.h"
#include "app/Practice.h"
#include "app/View.h"
#include "data/resource/ResourceManager.h"
#include "engine/loop/Loop.h"
#include "engine/net/Network.h"
#include "engine/object/Objects.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"

#include <fmt/core.h>

#include <csignal>
#include <cstdio>

namespace varno {

namespace {

volatile std::sig_atomic_t interrupted = 0;

void RunFrames(const Options& options, const std::function<void()>& before) {
    std::signal(SIGINT, [](int) { interrupted = 1; });
    std::signal(SIGTERM, [](int) { interrupted = 1; });
    // The clock of a fast run stays in step with its frames.
    if (!options.frames) Time::SetClock({.utcTicks = Time::DeviceUtcTicks});
    Pace pace;
    const auto isLast = [&] { return options.frames && Time::FrameCount() >= options.frames; };
    while (!interrupted && !Loop::Quitting() && !isLast()) {
        before();
        // A fast run does not leave its own messages behind.
        if (options.frames) Network::Settle();
        Loop::Frame(options.frames ? 1.0 / Time::TargetFrameRate() : pace.Wait());
    }
}

int RunServer(const Options& options) {
    if (!Practice::Start()) return 1;
    RunFrames(options, [] {});
    return 0;
}

int RunGame(const Program& program, const Options& options) {
    View view;
    if (!view.Open(options)) {
        fmt::print(stderr, "{}: there is no display to open a window on. --headless runs without one.\n", program.name);
        return 1;
    }
    program.prepare();
    // A fast run keeps to itself: no other program is in step with it.
    if (options.frames) Practice::Address().port = 0;
    Practice::Start();
    Scenes::Load(options.scene);
    Loop::Frame(0);
    if (Objects::RunningScene().Name() != options.scene) return 1;

    RunFrames(options, [&] {
        view.Listen();
        ResourceManager::instance().CustomUpdate();
    });
    const bool saved = options.shot.empty() || view.Save(options.shot);
    Loop::Quit();
    return saved ? 0 : 1;
}

} // namespace

int Program::Run(int count, char** arguments) const {
    Options options{.scene = firstScene};
    if (const std::string mistake = options.Read(count, arguments); !mistake.empty()) {
        fmt::print(stderr, "{}: {}\n{}", name, mistake, Options::Usage(name));
        return 2;
    }
    if (options.help) {
        fmt::print("{}", Options::Usage(name));
        return 0;
    }
    InstallRooms();
    return options.server ? RunServer(options) : RunGame(*this, options);
}

} // namespace varno
