#include "app/Program.h"

#include "app/Companions.h"
#include "app/Install.h"
#include "app/Options.h"
#include "app/Pace.h"
#include "app/Practice.h"
#include "app/Rehearsal.h"
#include "app/ServerSteps.h"
#include "app/View.h"
#include "data/resource/ResourceManager.h"
#include "engine/base/Faults.h"
#include "engine/loop/Loop.h"
#include "engine/net/Network.h"
#include "engine/object/Objects.h"
#include "engine/platform/Device.h"
#include "engine/platform/Screen.h"
#include "engine/play/Play.h"
#include "engine/play/Script.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"
#include "practice/Lessons.h"

#include <fmt/core.h>

#include <csignal>
#include <cstdio>

namespace varno {

namespace {

volatile std::sig_atomic_t interrupted = 0;

void CatchInterrupts() {
    struct sigaction action{};
    action.sa_handler = [](int) { interrupted = 1; };
    // Unlike with std::signal, a script's wait for its next line ends too.
    for (const int number : {SIGINT, SIGTERM}) sigaction(number, &action, nullptr);
}

// Nobody says beforehand that a machine will sleep, or a program be stopped. Awake again, the game hears of a pause, as
// it does on a phone.
void TellOfStandstill() {
    constexpr int64_t longestFrame = 10 * Time::TicksPerSecond;
    static int64_t lastFrame = Time::UtcTicks();
    const int64_t now = Time::UtcTicks();
    if (now - std::exchange(lastFrame, now) <= longestFrame) return;
    Loop::Pause(true);
    Loop::Pause(false);
}

void RunFrames(const Options& options, const std::function<void()>& before) {
    // The clock of a fast run stays in step with its frames.
    if (!options.frames) Time::SetClock({.utcTicks = Time::DeviceUtcTicks});
    Pace pace;
    const auto isLast = [&] { return options.frames && Time::FrameCount() >= options.frames; };
    while (!interrupted && !Loop::Quitting() && !isLast()) {
        before();
        // A fast run does not leave its own messages behind.
        if (options.frames) Network::Settle();
        const double seconds = options.frames ? 1.0 / Time::TargetFrameRate() : pace.Wait();
        TellOfStandstill();
        Loop::Frame(seconds);
    }
}

// Its frames are equally long, however long they take: a window only keeps them from coming too fast.
bool RunScript(const Options& options, View& view, const std::function<void()>& before) {
    using engine::Play, engine::Script, engine::Words;
    std::optional<Leader> leader;
    if (options.inStep) leader.emplace();
    Companions companions;
    Play::Frame() = [&, pace = Pace()]() mutable {
        if (interrupted) throw GameError("interrupted");
        before();
        const double seconds = 1.0 / Time::TargetFrameRate();
        if (leader)
            leader->Follow(seconds);
        else if (!options.headless || options.join || options.port)
            pace.Wait();
        Network::Settle();
        if (!Loop::Quitting()) Loop::Frame(seconds);
        companions.PlayAlong(seconds);
    };
    Script::AddStep("picture", [&](Words& words) {
        if (!view.Save(words.Name())) throw GameError("the picture was not saved");
    });
    Script::AddStep("let the display be", [](Words& words) {
        const Vec2 size = words.Pixels();
        engine::TheScreen().size =
            engine::TheScreen().native = {static_cast<int32_t>(size.x), static_cast<int32_t>(size.y)};
    });
    Script::AddStep("let another player play",
                    [&](Words& words) { companions.Start(Script::Beside(words.Name()), options.headless); });
    // As in a pocket: it plays no frame, while other programs go on, and the next one is as long as all that.
    Script::AddStep("let the game stand still for", [&](Words& words) {
        const double seconds = words.Number(), hours = seconds / 3600;
        Loop::Pause(true);
        if (leader) leader->Follow(seconds);
        Rehearsal::Skip(hours);
        Loop::Pause(false);
        Rehearsal::Skip(-hours);
        Loop::Frame(seconds);
    });
    Script::AddFact("all players see the same", [&](Words&) { return companions.SeeTheSame(); });
    AddServerSteps();
    // The first step finds the scene begun.
    before();
    Loop::Frame(0);
    std::optional<std::string> failure = Script::Run(options.script);
    try {
        while (!failure && companions.AreThere()) Play::Frame()();
    } catch (const GameError& error) {
        failure = fmt::format("{}\n", error.what());
    }
    if (failure) fmt::print(stderr, "{}", *failure);
    return !failure && !interrupted;
}

bool StartServer() {
    if (!Practice::Start()) return false;
    practice::RepeatShopDigests(Practice::Server());
    return true;
}

int RunServer(const Options& options) {
    if (options.port) Practice::Address().port = options.port;
    if (!StartServer()) return 1;
    Practice::KeepCompany();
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
    const bool scripted = !options.script.empty();
    if (options.port || options.frames || scripted) Practice::Address().port = options.port;
    if (options.join)
        Practice::Join(options.join);
    else if (StartServer() && !scripted)
        Practice::KeepCompany();
    Scenes::Load(options.scene);
    Loop::Frame(0);
    if (Objects::RunningScene().Name() != options.scene) return 1;

    const auto before = [&] {
        view.Listen();
        ResourceManager::instance().CustomUpdate();
    };
    const bool played = !scripted || RunScript(options, view, before);
    if (!scripted) RunFrames(options, before);
    const bool saved = options.shot.empty() || view.Save(options.shot);
    Loop::Quit();
    // What goes wrong while the game ends is the script's failure too.
    return played && saved && (!scripted || engine::Faults::Take().empty()) ? 0 : 1;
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
    CatchInterrupts();
    std::optional<Rehearsal> rehearsal;
    if (!options.script.empty() && !rehearsal.emplace().Ready()) {
        fmt::print(stderr, "{}: a script needs a temporary folder, and none can be made.\n", name);
        return 1;
    }
    // A script's phone is always the same one, and the other game may be playing on it.
    if (rehearsal && options.join) engine::ThisDevice().uniqueId.back() = static_cast<char>('0' + options.phone);
    InstallRooms();
    return options.server ? RunServer(options) : RunGame(*this, options);
}

} // namespace varno
