#include "engine/net/Network.h"

#include "engine/base/Faults.h"
#include "engine/net/Io.h"
#include "engine/object/Objects.h"
#include "engine/time/Time.h"

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/post.hpp>
#include <openssl/ssl.h>

#include <mutex>
#include <semaphore>
#include <thread>
#include <vector>

namespace asio = boost::asio;
using asio::ip::tcp;

namespace engine {

namespace {

struct Alarm {
    double due;
    std::function<void()> call;
};

std::mutex mutex;
// Stays to the very end: what is still in it then may hold itself.
auto& handed = *new std::vector<std::function<void()>>;
std::vector<Alarm> alarms;

// A connection of the thread with itself. Whatever the process wrote to one of its sockets before a byte sent here
// arrives before that byte.
class Echo {
public:
    explicit Echo(asio::io_context& context) : near(context), far(context) {
        tcp::acceptor acceptor(context, {asio::ip::address_v4::loopback(), 0});
        near.connect(acceptor.local_endpoint());
        acceptor.accept(far);
        near.set_option(tcp::no_delay(true));
    }
    template<class Done> void Send(Done done) {
        far.async_read_some(asio::buffer(&received, 1), [done](const auto&, size_t) { done(); });
        near.write_some(asio::buffer("", 1));
    }

private:
    tcp::socket near, far;
    char received = 0;
};

class Thread {
public:
    // False when anything else happened on the thread since the last time, or while this was on its way.
    bool NothingElseMoves() {
        bool quiet = false;
        std::binary_semaphore known(0);
        asio::post(context, [&] {
            echo.Send([&] {
                // Without others, there were two handlers since: the one that ended the last echo, and the one above.
                quiet = handlers == handlersAtEcho + 2;
                handlersAtEcho = handlers;
                known.release();
            });
        });
        known.acquire();
        return quiet;
    }

    void Stop() {
        context.stop();
        thread.join();
    }

    asio::io_context context{1};

private:
    void Run() {
        const auto forever = asio::make_work_guard(context);
        while (context.run_one()) ++handlers;
    }

    Echo echo{context};
    uint64_t handlers = 0;
    uint64_t handlersAtEcho = 0;
    std::thread thread{[this] { Run(); }};
};

Thread* running = nullptr;

Thread& TheThread() {
    if (running) return *running;
    // Cleans up when the program ends, and must find the thread gone by then.
    OPENSSL_init_ssl(0, nullptr);
    // Sockets may outlive everything else, so the thread ends but its context stays.
    running = new Thread;
    static const struct AtExit {
        ~AtExit() { running->Stop(); }
    } atExit;
    return *running;
}

} // namespace

asio::io_context& io::Context() { return TheThread().context; }

void io::Caught(std::exception_ptr thrown) {
    try {
        if (thrown) std::rethrow_exception(thrown);
    } catch (const boost::system::system_error&) {
        // Links break.
    } catch (const std::exception& error) {
        Faults::Report("the network's thread: {}", error.what());
    } catch (...) {
        Faults::Report("the network's thread: an unknown exception");
    }
}

void io::Hand(std::function<void()> call) {
    std::lock_guard lock(mutex);
    handed.push_back(std::move(call));
}

void io::After(double seconds, std::function<void()> call) {
    alarms.push_back({Time::RealNow() + seconds - Time::Slack, std::move(call)});
}

void Network::Deliver() {
    static std::vector<std::function<void()>> calls;
    {
        std::lock_guard lock(mutex);
        std::swap(calls, handed);
    }
    for (size_t i = 0; i < alarms.size();) {
        if (alarms[i].due > Time::RealNow()) {
            ++i;
            continue;
        }
        calls.push_back(std::move(alarms[i].call));
        alarms.erase(alarms.begin() + static_cast<ptrdiff_t>(i));
    }
    for (const auto& call : calls) Objects::Guard(nullptr, "network", call);
    calls.clear();
}

void Network::Settle() {
    while (!TheThread().NothingElseMoves()) {
    }
}

} // namespace engine
