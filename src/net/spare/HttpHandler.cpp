/*
 * Sends requests and sorts each reply into success, failure or timeout. Request moves a context
 * from freeTasks to runningTasks and gives the HTTP callback only its token. OnHttpRequestFinished
 * finds the context by that token, puts it back among the free ones and then calls at most one
 * callback. Moving between the lists relinks the node, so references to a context stay valid.
 */
#include "net/spare/HttpHandler.h"

#include "core/text/Base64.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"

#include <nlohmann/json.hpp>

#include <algorithm>

namespace varno {

namespace {

// The default is a failure, so every early return of {} in AnswerIn reports -1.
struct ServerAnswer {
    int32_t error = -1;
    std::string data;
};

ServerAnswer AnswerIn(const HttpReply& reply) {
    if (reply.end != HttpReply::End::Finished || reply.status != 200) return {};
    // With exceptions off, broken text gives a discarded value. Finding a key in that, or in
    // anything but an object, gives end(), so after the log line it ends as -1.
    const auto json = nlohmann::json::parse(reply.body, nullptr, false);
    if (json.is_discarded() || json.is_null()) Log::Error("OnHttpRequestFinished json parse data is null");
    const auto error = json.find("error"), data = json.find("data");
    if (error == json.end() || !error->is_number()) return {};
    // The code is judged before the data: {"error":7} gives 7 without any data, {"error":0} alone
    // gives -1, and {"error":0,"data":"aGk="} gives 0 and "hi".
    if (const int32_t code = ToInteger(error->get<double>()); code != 0) return {.error = code};
    if (data == json.end() || !data->is_string()) return {};
    std::optional<std::string> bytes = FromBase64(data->get_ref<const std::string&>());
    return bytes ? ServerAnswer{0, std::move(*bytes)} : ServerAnswer{};
}

} // namespace

uint32_t HttpHandler::Request(const std::string& url, Headers header, HttpTranscationMethods method,
                              OnHttpRequestSuccessCb successCallback, OnHttpRequestFailureCb failedCallback,
                              OnHttpRequestTimeOut timeoutCallback) {
    SyncTaskContext& task = FetchSyncTask();
    task.url = url;
    task.successCallback = std::move(successCallback);
    task.failedCallback = std::move(failedCallback);
    task.timeoutCallback = std::move(timeoutCallback);
    task.httpRequest =
        Http::Send({.url = url,
                    .method = method == POST ? HttpRequest::Method::Post : HttpRequest::Method::Get,
                    .headers = std::move(header),
                    .connectTimeout = Timeout,
                    .timeout = Timeout},
                   {this, [this, token = task.token](const HttpReply& reply) { OnHttpRequestFinished(token, reply); }});
    return task.token;
}

Ref<HttpCall> HttpHandler::RequestObj(uint32_t token) const {
    const auto task = std::ranges::find(runningTasks, token, &SyncTaskContext::token);
    return task != runningTasks.end() ? task->httpRequest : nullptr;
}

void HttpHandler::UnInit() {
    for (const SyncTaskContext& task : runningTasks) {
        if (task.httpRequest) task.httpRequest->Abort();
    }
}

HttpHandler::SyncTaskContext& HttpHandler::FetchSyncTask() {
    // A token belongs to its context and is made only when none is free. Three requests at once
    // hold 1, 2 and 3; when 2 has ended, the next request gets 2 again.
    if (freeTasks.empty()) freeTasks.push_back({.token = ++lastToken});
    runningTasks.splice(runningTasks.end(), freeTasks, freeTasks.begin());
    return runningTasks.back();
}

void HttpHandler::OnHttpRequestFinished(uint32_t token, const HttpReply& reply) {
    const auto running = std::ranges::find(runningTasks, token, &SyncTaskContext::token);
    if (running == runningTasks.end()) return;
    // The context is free before the callback, which may ask anew.
    const SyncTaskContext task = std::exchange(*running, {.token = token});
    freeTasks.splice(freeTasks.end(), runningTasks, running);

    // Nobody is told, but the context has already gone back to the free list.
    if (reply.end == HttpReply::End::Aborted) return;
    if (reply.end == HttpReply::End::Timeout || reply.end == HttpReply::End::ConnectTimeout) {
        if (task.timeoutCallback) task.timeoutCallback();
    } else if (const ServerAnswer answer = AnswerIn(reply); answer.error != 0) {
        if (task.failedCallback) task.failedCallback(answer.error);
    } else {
        // The handler runs even when there is no success callback.
        const std::any dataObj = evt_CustomDataHandle ? evt_CustomDataHandle(task.url, answer.data) : std::any();
        if (task.successCallback) task.successCallback(dataObj);
    }
}

} // namespace varno
