/*
 * Brings connections and answers together. Receive turns a visitor into a Client or serves a page;
 * a client's frame then goes through OnReceived and both Takes to the answer registered for its
 * channel, and what the server says leaves through Client::Send. Either direction passes a Way,
 * which may hold frames back until the network callback delivers them. An answer may remove
 * clients, even the one it is answering, so the loops here check what is still there after each
 * step.
 */
#include "practice/GameServer.h"

#include "practice/Lessons.h"

#include "core/text/Base64.h"
#include "core/text/TextParts.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"

#include "varno_channels_generated.h"

#include <google/protobuf/message.h>

#include <algorithm>
#include <charconv>

using namespace varno;

namespace practice {

namespace {

// Base64 with its special characters escaped.
std::string BytesOf(std::string_view cookie) {
    std::string text;
    for (size_t i = 0; i < cookie.size(); ++i) {
        // Turns "ab%3D%3D" into "ab==". A percent sign with fewer than two characters after it is
        // copied as it stands.
        if (cookie[i] != '%' || i + 2 >= cookie.size()) {
            text += cookie[i];
            continue;
        }
        uint8_t code = 0;
        std::from_chars(&cookie[i + 1], &cookie[i + 1] + 2, code, 16);
        text += static_cast<char>(code);
        i += 2;
    }
    return FromBase64(text).value_or("");
}

// A cookie that is missing or no number gives user id 0.
int32_t UserIdOf(const Visitor& visitor) { return ReadInteger<int32_t>(visitor.Cookie("PLATFORM_ID")).value_or(0); }
std::string TokenOf(const Visitor& visitor) { return BytesOf(visitor.Cookie("TOKEN")); }

} // namespace

Client::Client(GameServer& server, const Visitor& visitor, std::unique_ptr<WebSocket> socket)
    : userId(UserIdOf(visitor)), token(TokenOf(visitor)), server(server), socket(std::move(socket)) {
    this->socket->received.Add(this, &Client::OnReceived);
    // Leave destroys this client together with its socket, so nothing may follow it in these two
    // handlers.
    this->socket->closed.Add(this, [this](uint16_t, const std::string&) { this->server.Leave(*this); });
    this->socket->failed.Add(this, [this](const std::string&) { this->server.Leave(*this); });
}

void Client::Send(ChannelId channel, const google::protobuf::Message& message) {
    Send(channel, message.SerializeAsString());
}

void Client::Send(ChannelId channel, std::string_view payload) {
    if (dead) return;
    // The number is taken before the frame may be held back, so numbers follow the order of
    // sending. The first is 1.
    const std::vector<uint8_t> frame = WriteFrame(channel, ++sent, payload);
    if (!out.Hold(server.matches.terms, frame)) socket->Send(frame);
}

void Client::OnReceived(std::span<const uint8_t> frame) {
    if (!dead && !in.Hold(server.matches.terms, frame)) Take(frame);
}

void Client::Take(std::span<const uint8_t> frame) {
    if (auto message = ReadFrame(frame)) server.Take(*this, std::move(*message));
}

// The result points into heard, and is good until the next message is remembered or the client
// goes.
const Message& Client::Remember(Message message) {
    constexpr size_t most = 10'000, mostBytes = 64 << 20;
    bytesHeard += message.payload.size();
    if (heard.size() == most || bytesHeard > mostBytes) {
        // The older half goes by count, not by size: of 10,000 messages 5,000 stay, and the new
        // one makes 5,001. The bytes are then counted afresh, the new message included.
        heard.erase(heard.begin(), heard.begin() + std::ssize(heard) / 2);
        bytesHeard = message.payload.size();
        for (const Message& each : heard) bytesHeard += each.payload.size();
    }
    return heard.emplace_back(std::move(message));
}

bool Client::HasStoppedReading() const {
    constexpr size_t mostUnread = 32 << 20;
    return socket->Unsent() > mostUnread;
}

void Client::Deliver() {
    while (const auto frame = out.Arrived()) socket->Send(*frame);
    // An answer may drop this client.
    for (const Ref<Client> self = this; self;) {
        // Asked for one at a time, because taking a frame may destroy this client and its queue;
        // self then turns false and the loop ends without touching either.
        const auto frame = in.Arrived();
        if (!frame) return;
        Take(*frame);
    }
}

bool Client::Way::Hold(const Terms& terms, std::span<const uint8_t> frame) {
    // Even when nothing is to be delayed any more, a frame has to queue behind those still held,
    // or it would overtake them.
    if (terms.delay <= 0 && terms.unevenness <= 0 && frames.empty()) return false;
    const double due = Time::RealNow() + terms.delay + Random::Shared().Float(0, terms.unevenness);
    // Never due before its predecessor, however the random part falls: after one due at 10.30, a
    // frame drawn for 10.25 waits until 10.30 too.
    frames.emplace_back(frames.empty() ? due : std::max(due, frames.back().first),
                        std::vector(frame.begin(), frame.end()));
    return true;
}

std::optional<std::vector<uint8_t>> Client::Way::Arrived() {
    if (frames.empty() || frames.front().first > Time::RealNow()) return {};
    std::vector<uint8_t> frame = std::move(frames.front().second);
    frames.pop_front();
    return frame;
}

// The member http is declared last, so it starts when the tables that Receive uses exist, and is
// destroyed before them.
GameServer::GameServer(uint16_t port)
    : http(port, [this](std::unique_ptr<Visitor> visitor) { Receive(std::move(visitor)); }) {
    LearnAll(*this);
    Loop::At().network.Add(this, [this] {
        for (size_t i = clients.size(); i-- > 0;) {
            // Deliver can remove several clients at once. If the last of three cuts every link, i
            // goes on to 1 while the list is empty, and this skips it.
            if (i >= clients.size()) continue;
            clients[i]->HasStoppedReading() ? Leave(*clients[i]) : clients[i]->Deliver();
        }
    });
}

bool GameServer::IsConnected(int32_t userId) const {
    return std::ranges::any_of(clients, [userId](const auto& client) { return client->userId == userId; });
}

void GameServer::CutLink(Client* client) {
    if (client) Leave(*client);
}

void GameServer::FallSilent() {
    // Those who connect later are not affected.
    for (const auto& client : clients) client->dead = true;
}

void GameServer::SetAway(bool to) {
    away = to;
    if (away) CutLinks();
}

void GameServer::Receive(std::unique_ptr<Visitor> visitor) {
    if (away) return;
    if (visitor->WantsLink()) {
        // Refused before Accept, which takes away the socket that an answer needs.
        if (!gate.Admits(UserIdOf(*visitor), TokenOf(*visitor))) return visitor->Answer(401);
        auto socket = visitor->Accept();
        // The client is in the list before joined is called, so listeners already find it
        // connected.
        joined(*clients.emplace_back(std::make_unique<Client>(*this, *visitor, std::move(socket))));
        return;
    }
    const std::string_view path = visitor->Path();
    // Pages are found without the query: "/zones?x=1" looks for "/zones". With no question mark
    // the whole path is used.
    if (const Page* page = pages.Find(path.substr(0, path.find('?')))) {
        (*page)(*visitor);
    } else {
        visitor->Answer(404);
    }
}

void GameServer::Take(Client& client, Message message) {
    // The answer gets a copy of the payload, because kept lies in the client, which the answer may
    // drop. Neither is touched after that.
    const Message& kept = client.Remember(std::move(message));
    if (const Answer* answer = answers.Find(kept.channel)) {
        (*answer)(client, std::string(kept.payload));
    } else {
        Log::Warning("No lesson answers the request {} {}", kept.channel,
                     fb::EnumNameVarnoChannel(fb::VarnoChannel(kept.channel)));
    }
    stirred();
}

void GameServer::Leave(Client& client) {
    // The reference is dead after this line.
    std::erase_if(clients, [&](const auto& each) { return each.get() == &client; });
    stirred();
}

} // namespace practice
