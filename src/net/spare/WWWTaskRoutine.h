#pragma once

// One download, or one upload of a single form field, on an object of its own. It is not tried again.
//
//     WWWTaskRoutine::StartTask(url, {this, &Loader::OnFile}, {this, &Loader::OnError}, true, 3000);

#include "core/Engine.h"
#include "engine/net/Http.h"
#include "engine/object/Component.h"

#include <any>
#include <span>

namespace varno {

class WWWTaskRoutine final : public Component {
public:
    using OnDataRetrievedCallback = Callback<WWWTaskRoutine*, std::span<const uint8_t>>;
    using OnDataErrorCallback = Callback<WWWTaskRoutine*, const std::string&>;

    // None without an address. With bytes it is a POST.
    static Ref<WWWTaskRoutine> StartTask(std::string url, OnDataRetrievedCallback callback,
                                         OnDataErrorCallback errorCallback, bool destroyWhenFinish = true,
                                         int32_t timeOutMs = 5000, std::vector<uint8_t> postData = {});
    // The same again, unless it is still under way.
    void StartTask();
    // Neither callback is called.
    void Stop();

    const std::string& url() const { return _url; }
    // Empty so far: the callback is told of every error.
    const std::string& LastErr() const { return _lastError; }
    std::any userdata;

    void OnDestroyed() override { Stop(); }

private:
    void OnHttpRequestFinished(const HttpReply& reply);

    std::string _url;
    OnDataRetrievedCallback _callback;
    OnDataErrorCallback _errorCallback;
    bool _destroyWhenFinish = true;
    int32_t _timeOutMs = 5000;
    std::vector<uint8_t> _postData;
    Ref<HttpCall> _req;
    std::string _lastError;
    bool _isWorking = false;
};

} // namespace varno
