// The program: loads the first scene and runs frame after frame, in real time or as fast as it can.
#include "app/Practice.h"
#include "app/Window.h"
#include "core/events/EventManager.h"
#include "core/pool/ObjectPool.h"
#include "core/settings/GameSettings.h"
#include "core/settings/SettingManager.h"
#include "core/system/SystemUtility.h"
#include "core/time/Scheduler.h"
#include "data/Install.h"
#include "data/JovLocalizationMgr.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "data/resource/ResourceManager.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/net/Network.h"
#include "engine/object/Objects.h"
#include "engine/picture/Picture.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"
#include "proxymodel/ProxyModelPlugin.h"

#include <algorithm>
#include <charconv>
#include <csignal>
#include <cstdio>
#include <optional>
#include <thread>

namespace varno {
namespace {

struct Options {
    // The first one, by its name in content/scenes.
    std::string scene = "FallingCrates";
    // Ends after so many frames, each as long as it should be, without waiting for the clock. 0 is no end.
    int32_t frames = 0;
    // Opens no window.
    bool headless = false;
    // Runs no game but the practice server, for others to meet on.
    bool server = false;
    // Where the last picture goes, as a PNG file.
    std::string shot;
    // The display that is played on; of a window, how large it opens.
    Screen::Size size;

    bool Read(int count, char** arguments) {
        for (int i = 1; i < count; ++i) {
            const std::string_view option = arguments[i];
            const std::string_view value = i + 1 < count ? arguments[i + 1] : "";
            if (option == "--headless" || option == "--server") {
                (option == "--server" ? server : headless) = true;
                continue;
            }
            if (option == "--scene") {
                scene = value;
            } else if (option == "--shot") {
                shot = value;
            } else if (option == "--frames" ? !ReadNumber(value, frames) : option != "--size" || !ReadSize(value)) {
                return false;
            }
            if (value.empty()) return false;
            ++i;
        }
        return true;
    }

private:
    static bool ReadNumber(std::string_view text, int32_t& to) {
        const char* end = text.data() + text.size();
        return std::from_chars(text.data(), end, to).ptr == end && to > 0;
    }
    bool ReadSize(std::string_view text) {
        const size_t middle = std::min(text.find('x'), text.size());
        return ReadNumber(text.substr(0, middle), size.width) &&
               ReadNumber(text.substr(std::min(middle + 1, text.size())), size.height);
    }
};

// Says how long each frame took, and keeps the next from coming too early.
class Pace {
public:
    double Wait() {
        // A late frame is not caught up with.
        due = std::max(due + std::chrono::nanoseconds(1'000'000'000 / Time::TargetFrameRate()), Clock::now());
        std::this_thread::sleep_until(due);
        const Clock::time_point before = std::exchange(last, Clock::now());
        return std::chrono::duration<double>(last - before).count();
    }

private:
    using Clock = std::chrono::steady_clock;
    Clock::time_point last = Clock::now(), due = last;
};

// Shows the game to whoever watches: in a window, or in a picture at the end, or not at all.
class View : public Trackable {
public:
    explicit View(const Options& options) {
        if (options.size.width) TheScreen().size = TheScreen().native = options.size;
        if (!options.headless) display = Window::Open("Varno", options.size.width ? options.size : windowSize);
        if (display) Loop::At().picture.Add(this, &View::Show);
        if (!display && !options.shot.empty()) display = Display::OpenHidden();
        if (display) picture.emplace();
    }

    void Listen() {
        if (display) display->Listen();
    }

    bool Save(const std::string& file) {
        if (!picture) return false;
        picture->Draw(Picture::Use::Kept);
        return picture->Save(file);
    }

private:
    void Show() {
        picture->Draw();
        display->Show(*picture);
    }

    static constexpr Screen::Size windowSize{1280, 720};
    std::unique_ptr<Display> display;
    std::optional<Picture> picture;
};

template<class... Managers> void Create() {
    (..., (Managers::CreateInstance(), Log::Info("{} is there", TypeName(typeid(Managers)))));
}

volatile std::sig_atomic_t interrupted = 0;

template<class Before> void RunFrames(const Options& options, const Before& before) {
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

int Serve(const Options& options) {
    InstallData();
    if (!Practice::Start()) return 1;
    RunFrames(options, [] {});
    return 0;
}

int Run(const Options& options) {
    InstallData();
    View view(options);
    // In the order in which they build on each other.
    Create<EventManager, SettingManager>();
    SystemUtility::AutoCheckQuality();
    Create<GameSettings, ObjectPool, Scheduler, StaticDataManager, JovLocalizationMgr>();
    const StaticDataManager::Summary& data = StaticDataManager::instance().Loaded();
    Log::Info("{} tables with {} rows, read in {:.1f} ms, and {} texts", data.files, data.rows, data.milliseconds,
              JovLocalizationMgr::instance().Count());
    UISpriteUtility::PrepareOnGameInitialize();
    Routines::Start(Scheduler::instance(), ResourceManager::instance().LoadResidentAssetBundles());

    InstallProxyModel();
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
} // namespace varno

int main(int count, char** arguments) {
    varno::Options options;
    if (options.Read(count, arguments)) return options.server ? varno::Serve(options) : varno::Run(options);
    std::fprintf(
        stderr,
        "usage: varno [--server] [--scene NAME] [--frames N] [--headless] [--shot FILE.png] [--size 1280x720]\n");
    return 2;
}
