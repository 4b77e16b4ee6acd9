#pragma once

// Asks servers that answer with {"error": 0, "data": "<Base64>"}. Exactly one callback is told how it ended, unless the
// request was aborted.
//
//     HttpHandler::instance().Request(url, {}, HttpHandler::GET, {this, &News::OnNews}, {this, &News::OnFailure}, {});

#include "core/Engine.h"
#include "core/Singleton.h"
#include "engine/net/Http.h"

#include <any>
#include <functional>
#include <list>

namespace varno {

class HttpHandler final : public Singleton<HttpHandler> {
public:
    enum HttpTranscationMethods { GET, POST };
    using Headers = std::vector<std::pair<std::string, std::string>>;
    using OnHttpRequestSuccessCb = Callback<const std::any&>;
    // The server's "error", or -1 when it has not answered as it should.
    using OnHttpRequestFailureCb = Callback<int32_t>;
    using OnHttpRequestTimeOut = Callback<>;

    // The token of its context, which a later request may get again. A POST has no body.
    uint32_t Request(const std::string& url, Headers header, HttpTranscationMethods method,
                     OnHttpRequestSuccessCb successCallback, OnHttpRequestFailureCb failedCallback,
                     OnHttpRequestTimeOut timeoutCallback);
    // None once it is over.
    Ref<HttpCall> RequestObj(uint32_t token) const;

    // Seconds.
    float Timeout = 10;
    // Makes of an address and its decoded data what the success callback gets. Without one that is nothing.
    std::function<std::any(const std::string& api, std::string_view data)> evt_CustomDataHandle;

private:
    struct SyncTaskContext {
        uint32_t token = 0;
        std::string url;
        Ref<HttpCall> httpRequest;
        OnHttpRequestSuccessCb successCallback;
        OnHttpRequestFailureCb failedCallback;
        OnHttpRequestTimeOut timeoutCallback;
    };

    void UnInit() override;
    SyncTaskContext& FetchSyncTask();
    void OnHttpRequestFinished(uint32_t token, const HttpReply& reply);

    std::list<SyncTaskContext> freeTasks, runningTasks;
    uint32_t lastToken = 0;
};

} // namespace varno
