/*
 * Sends one HTTP request and tells at most one of two callbacks how it went. The static
 * StartTask() sets up an object with the task on it and starts it; the reply comes back to
 * OnHttpRequestFinished(), which may destroy the object. `_isWorking` spans that time and keeps a
 * second request from starting beside the first.
 */
#include "net/spare/WWWTaskRoutine.h"

#include "engine/object/GameObject.h"
#include "engine/object/Objects.h"
#include "engine/time/Time.h"

#include <fmt/format.h>

namespace varno {

DESCRIBE(WWWTaskRoutine, Component) {}

namespace {

std::string FailureOf(const HttpReply& reply) {
    switch (reply.end) {
    case HttpReply::End::Finished:
        return fmt::format("{}: {}\r\n{}", reply.status, reply.statusText,
                           std::string(reply.body.begin(), reply.body.end()));
    case HttpReply::End::Error:
        return reply.error.empty() ? "Unknown Failure." : reply.error;
    default:
        // An aborted request would land here too, but the caller leaves it out.
        return "Request time out.";
    }
}

} // namespace

Ref<WWWTaskRoutine> WWWTaskRoutine::StartTask(std::string url, OnDataRetrievedCallback callback,
                                              OnDataErrorCallback errorCallback, bool destroyWhenFinish,
                                              int32_t timeOutMs, std::vector<uint8_t> postData) {
    if (url.empty()) return {};
    GameObject& object = GameObject::Create("_www_task");
    object.KeepAcrossScenes();
    WWWTaskRoutine& task = object.Add<WWWTaskRoutine>();
    task._url = std::move(url);
    task._callback = std::move(callback);
    task._errorCallback = std::move(errorCallback);
    task._destroyWhenFinish = destroyWhenFinish;
    task._timeOutMs = timeOutMs;
    task._postData = std::move(postData);
    task.StartTask();
    return &task;
}

void WWWTaskRoutine::StartTask() {
    // The old value is tested while the new one is set, so a second call during a request returns
    // here.
    if (std::exchange(_isWorking, true)) return;
    constexpr int64_t ticksUntil1970 = 621'355'968'000'000'000;
    // The cast comes before the division and keeps the fraction: 1500 ms are 1.5 s, not 1.
    const float seconds = static_cast<float>(_timeOutMs) / 1000;
    // The time makes it an address that no cache has seen. It begins with "?" even after a query.
    HttpRequest request{.url = fmt::format("{}?p={}", _url, ticksUntil1970 + Time::UtcTicks()),
                        .connectTimeout = seconds,
                        .timeout = seconds};
    if (!_postData.empty()) {
        request.method = HttpRequest::Method::Post;
        request.body = _postData;
        request.formField = "data";
    }
    _req = Http::Send(std::move(request), {this, &WWWTaskRoutine::OnHttpRequestFinished});
}

void WWWTaskRoutine::Stop() {
    if (_isWorking && _req) _req->Abort();
}

void WWWTaskRoutine::OnHttpRequestFinished(const HttpReply& reply) {
    // It is over even if a callback fails.
    Objects::Guard(this, "request finished", [&] {
        if (reply.Success()) {
            if (_callback) _callback(this, reply.body);
        } else if (reply.end != HttpReply::End::Aborted && _errorCallback) {
            _errorCallback(this, FailureOf(reply));
        }
    });
    // Cleared only after the callbacks, so a callback that calls StartTask() starts nothing. It
    // comes before Destroy(), so that Stop() from OnDestroyed() finds nothing to abort.
    _isWorking = false;
    if (_destroyWhenFinish) Object().Destroy();
}

} // namespace varno
