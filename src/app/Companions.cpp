/*
 * Starts this program again for more players and keeps them in step over socket pairs. Companions
 * is the leading end: it says how many seconds to play, or asks its question, and waits for each
 * answer. Leader is the following end, which asks for time when it has used up its own. Every
 * message ends with a null byte, and a link that closes is how either end learns that the other is
 * gone.
 */
#include "app/Companions.h"

#include "app/Everybody.h"
#include "app/Practice.h"
#include "engine/base/Errors.h"
#include "engine/net/Network.h"
#include "engine/time/Time.h"
#include "practice/GameServer.h"

#include <boost/asio/buffer.hpp>
#include <boost/asio/read_until.hpp>
#include <boost/asio/write.hpp>
#include <fmt/core.h>

#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <iterator>
#include <vector>

namespace asio = boost::asio;

namespace varno {

namespace {

// Leader::Follow compares with this text to tell the question from a number of seconds.
const std::string question = "What do you see?";

// The same program once more, with that socket as its standard input. It inherits nothing else: a link that the server
// cuts would stay open in there.
int StartProgram(std::vector<std::string> arguments, int input) {
    std::vector<char*> pointers;
    // The pointers lead into the strings of arguments, which must therefore stay unchanged until
    // the program is started. The list has to end with a null pointer.
    for (std::string& argument : arguments) pointers.push_back(argument.data());
    pointers.push_back(nullptr);

    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    // The copy at 0 stays open in the new program, although the pair itself was made to close
    // there.
    posix_spawn_file_actions_adddup2(&actions, input, 0);
    posix_spawn_file_actions_addclosefrom_np(&actions, 3);
    pid_t process = 0;
    const int error = posix_spawn(&process, "/proc/self/exe", &actions, nullptr, pointers.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    if (error) throw GameError("another program can't be started");
    return process;
}

} // namespace

Pipe::Pipe(int descriptor) : socket(context, asio::local::stream_protocol(), descriptor) {}

void Pipe::Say(const std::string& words) {
    boost::system::error_code ignored;
    // One more than the size sends the closing null too, at which Hear stops. A failed write is
    // not reported here; the Hear that follows finds the link closed.
    asio::write(socket, asio::buffer(words.c_str(), words.size() + 1), ignored);
}

std::optional<std::string> Pipe::Hear() {
    boost::system::error_code error;
    // May read beyond the first null. Only the first message is erased, and the rest waits in
    // heard for the next call.
    const size_t length = asio::read_until(socket, asio::dynamic_buffer(heard), '\0', error);
    if (error) return {};
    const std::string words = heard.c_str();
    heard.erase(0, length);
    return words;
}

void Companions::Start(const std::string& script, bool headless) {
    const int32_t port = Practice::Server().Port();
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends))
        throw GameError("there is no pipe to another program");
    std::vector<std::string> arguments{"varno",  "--in-step",          "--script", script,
                                       "--join", std::to_string(port), "--phone",  std::to_string(++phones)};
    if (headless) arguments.emplace_back("--headless");
    const int process = StartProgram(arguments, ends[1]);
    // The new program has its own copy. With this one left open, Hear would never see the link
    // close when that program ends.
    close(ends[1]);
    all.emplace_back(std::filesystem::path(script).filename(), process, ends[0]);
    // Its script begins with this program's next frame, however long it takes to load.
    if (!all.back().pipe.Hear()) SeeOut(std::prev(all.end()));
}

void Companions::PlayAlong(double seconds) {
    if (!AreThere()) return;
    // What the server has told them is there before they go on.
    Network::Settle();
    for (auto each = all.begin(); each != all.end();) {
        // Stepped on before SeeOut can erase the companion; erasing from a list leaves the other
        // iterators valid.
        const auto companion = each++;
        companion->pipe.Say(fmt::format("{}", seconds));
        if (!companion->pipe.Hear()) SeeOut(companion);
    }
}

engine::Script::Finding Companions::SeeTheSame() {
    const std::string own = TellOfEverybody();
    for (Companion& each : all) {
        each.pipe.Say(question);
        // A companion whose link has closed counts as having seen nothing.
        const std::string difference = FindDifference(own, each.pipe.Hear().value_or(""));
        if (!difference.empty()) return {false, fmt::format("{}: {}", each.script, difference)};
    }
    return {AreThere() && !own.empty(), "nobody else is there"};
}

void Companions::SeeOut(std::list<Companion>::iterator companion) {
    int status = 0;
    waitpid(companion->process, &status, 0);
    // Copied, since erasing the companion destroys its script's name before the message is made.
    const std::string script = companion->script;
    all.erase(companion);
    if (status) throw GameError(fmt::format("the other player's {} has failed", script));
}

Companions::~Companions() {
    // Without a leader they end.
    std::vector<int> processes;
    // The processes are noted first, because clearing the list closes the pipes and that is what
    // ends them. Waiting before that would never finish.
    for (const Companion& each : all) processes.push_back(each.process);
    all.clear();
    for (const int process : processes) waitpid(process, nullptr, 0);
}

void Leader::Follow(double seconds) {
    // What is left of the leader's time is kept in ahead. If it says 0.05 and frames take 0.02,
    // two frames pass and leave 0.01, so the third asks again. The slack absorbs rounding.
    while (ahead < seconds - Time::Slack) {
        // The leader goes on once all that was said here is on its way.
        Network::Settle();
        pipe.Say("");
        std::optional<std::string> words;
        while ((words = pipe.Hear()) == question) pipe.Say(TellOfEverybody());
        if (!words) throw GameError("the program that started this one has ended");
        ahead += std::stod(*words);
    }
    ahead -= seconds;
}

} // namespace varno
