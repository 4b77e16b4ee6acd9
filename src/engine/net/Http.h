#pragma once

// Requests over http and https. Nothing is cached.
//
//     Http::Send({.url = address}, {this, &Notices::OnReply});        (const HttpReply& reply)
//     const HttpReply reply = co_await HttpFetch({.url = address});   in a routine

#include "engine/base/Delegate.h"
#include "engine/time/Routine.h"

#include <optional>
#include <string>
#include <vector>

namespace engine {

struct HttpRequest {
    enum class Method { Get, Post };

    std::string url;
    Method method = Method::Get;
    std::vector<std::pair<std::string, std::string>> headers;
    std::vector<uint8_t> body;
    // When there is a name, the body travels as the one binary field of a form.
    std::string formField;
    // Real seconds until there must be a connection, and until the whole reply must be there.
    float connectTimeout = 20;
    float timeout = 60;
};

struct HttpReply {
    enum class End { Finished, Error, Aborted, ConnectTimeout, Timeout };

    End end = End::Error;
    // What went wrong in an Error, for the log.
    std::string error;
    // Of a reply that arrived whole, which may still be a refusal.
    int32_t status = 0;
    std::string statusText;
    std::vector<uint8_t> body;

    bool Success() const { return end == End::Finished && status >= 200 && status < 300; }
};

// A request on its way.
class HttpCall final : public Trackable {
public:
    // It ends as Aborted; like every end, that is told in the next frame.
    void Abort();

    class Exchange;
    HttpCall(std::shared_ptr<Exchange> exchange, Callback<HttpReply> done);

private:
    friend class Http;
    void End(const HttpReply& reply);

    std::shared_ptr<Exchange> exchange;
    Callback<HttpReply> done;
};

class Http {
public:
    // What it returns is gone once the request is over.
    static Ref<HttpCall> Send(HttpRequest request, Callback<HttpReply> done);
    // From now on, addresses that begin with the one text begin with the other instead. There is one such diversion.
    static void Divert(std::string from, std::string to);
};

// The same for co_await. When the routine is stopped, the request is given up.
class HttpFetch final : public Wait, public Trackable {
public:
    explicit HttpFetch(HttpRequest request);
    ~HttpFetch();
    bool Done() override { return reply.has_value(); }
    HttpReply await_resume() { return std::move(*reply); }

private:
    void OnReply(const HttpReply& to) { reply = to; }

    Ref<HttpCall> call;
    std::optional<HttpReply> reply;
};

} // namespace engine
