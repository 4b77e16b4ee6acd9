#include "net/session/requests/SureRequests.h"

#include "net/session/JovLobbyClient.h"

#include "common_protocol_generated.h"

#include <algorithm>
#include <optional>

namespace varno {

namespace {

class SureRequests final : public Singleton<SureRequests> {
public:
    void Add(fb::VarnoChannel channel, const std::string& payload, const SureAnswer& answer);
    bool Contains(fb::VarnoChannel channel) const;

private:
    struct Request {
        fb::VarnoChannel channel;
        std::string payload;
        int32_t sessionUid; // whose it is
        SureAnswer answer;
        std::optional<int32_t> before{}; // what that read when the request first left
        bool isSent = false;
        int32_t pings = 0; // since then

        bool IsDone() const {
            return sessionUid != JovLobbyClient::instance().sessionUid() || (before && answer() != *before);
        }
        void Send();
    };

    void Init() override;
    void OnClosed();
    void OnPing(Packet&);

    std::vector<Request> requests;
};

void SureRequests::Init() {
    JovLobbyClient& client = JovLobbyClient::instance();
    client.AddDelegateOnClosed({this, &SureRequests::OnClosed});
    client.RegisterDispatcher(common_fb::Channel::E_PING_TIME, {this, &SureRequests::OnPing});
}

void SureRequests::Add(fb::VarnoChannel channel, const std::string& payload, const SureAnswer& answer) {
    // Or one that this takes back would leave again later.
    std::erase_if(requests, &Request::IsDone);
    // Behind one that still waits for the new link, or an old choice would replace this one.
    const bool isNext = std::ranges::all_of(requests, &Request::isSent);
    requests.push_back({channel, payload, JovLobbyClient::instance().sessionUid(), answer});
    if (isNext) requests.back().Send();
}

bool SureRequests::Contains(fb::VarnoChannel channel) const {
    return std::ranges::any_of(requests,
                               [channel](const Request& each) { return each.channel == channel && !each.IsDone(); });
}

// Without a link it waits. The end of a ping may be the last word of one that has just been lost.
void SureRequests::Request::Send() {
    if (!JovLobbyClient::instance().IsConnected()) return;
    isSent = true;
    if (!before) before = answer();
    pings = 0;
    const std::span bytes(reinterpret_cast<const uint8_t*>(payload.data()), payload.size());
    JovLobbyClient::instance().Send(Packet::New(channel, bytes), true);
}

void SureRequests::OnClosed() {
    for (Request& request : requests) request.isSent = false;
}

// The end of a ping shows that the server hears us, and that all it had to say before has come: with a new link, the
// models as they are now.
void SureRequests::OnPing(Packet&) {
    std::erase_if(requests, [](Request& request) {
        if (request.IsDone()) return true;
        // The first ping may have been on its way already. After the second the request was heard, and refused.
        if (request.isSent) return ++request.pings > 1;
        request.Send();
        return false;
    });
}

} // namespace

void SendSurely(fb::VarnoChannel channel, const std::string& payload, const SureAnswer& answer) {
    SureRequests::instance().Add(channel, payload, answer);
}

bool IsUnderWay(fb::VarnoChannel channel) {
    return SureRequests::HasInstance() && SureRequests::instance().Contains(channel);
}

} // namespace varno
