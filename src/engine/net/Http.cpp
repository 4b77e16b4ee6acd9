/*
 * Carries the main thread's half of a request. Send starts the exchange and sets two alarms;
 * reply, timeout and abort all meet in End, where the first to come wins. What the network's
 * thread has to tell is handed to the main thread, where a reply finds its call through the
 * exchange's owner.
 */
#include "engine/net/Http.h"

#include "engine/net/Connection.h"
#include "engine/net/Io.h"

namespace engine {

namespace {
std::string divertedFrom, divertedTo;
}

HttpCall::HttpCall(std::shared_ptr<Exchange> exchange, Callback<HttpReply> done)
    : exchange(std::move(exchange)), done(std::move(done)) {
    this->exchange->owner = this;
}

void HttpCall::End(const HttpReply& reply) {
    if (LifeEnded()) return;
    EndLife();
    exchange->owner = nullptr;
    exchange->GiveUp();
    // Emptied before it runs, since the alarms may keep this object long after the end, and would
    // keep what the callback holds too.
    std::exchange(done, {})(reply);
}

void HttpCall::Abort() {
    // A reply already handed over now finds no owner, so it cannot overtake the abort.
    exchange->owner = nullptr;
    io::After(0, [call = Ref(this)] {
        if (call) call->End({.end = HttpReply::End::Aborted});
    });
}

void HttpCall::Exchange::TellConnected() {
    io::Hand([self = As<Exchange>()] { self->connected = true; });
}

void HttpCall::Exchange::TellEnd(HttpReply reply) {
    io::Hand([self = As<Exchange>(), reply = std::move(reply)] {
        if (self->owner) self->owner->End(reply);
    });
}

void Http::Divert(std::string from, std::string to) {
    divertedFrom = std::move(from);
    divertedTo = std::move(to);
}

Ref<HttpCall> Http::Send(HttpRequest request, Callback<HttpReply> done) {
    if (request.url.starts_with(divertedFrom)) request.url.replace(0, divertedFrom.size(), divertedTo);
    // Read here because the request is moved away below.
    const float connectTimeout = request.connectTimeout, timeout = request.timeout;
    const Url url = Url::Read(request.url);
    auto exchange = Transport::For(url).fetch(std::move(request), url);
    auto call = std::make_shared<HttpCall>(std::move(exchange), std::move(done));
    io::After(connectTimeout, [call] {
        if (!call->exchange->connected) call->End({.end = HttpReply::End::ConnectTimeout});
    });
    // This one keeps the call until it is over for sure.
    io::After(timeout, [call] { call->End({.end = HttpReply::End::Timeout}); });
    return call.get();
}

HttpFetch::HttpFetch(HttpRequest request) : call(Http::Send(std::move(request), {this, &HttpFetch::OnReply})) {}

HttpFetch::~HttpFetch() {
    if (call) call->Abort();
}

} // namespace engine
