#pragma once

// A small game server on the loopback address, for ./run and for tests. It works inside the frames of this process, so
// that whoever owns their time owns the server's too.
//
// It knows nothing by itself. Each thing that the real servers do is a lesson: a function in a file of its own, named
// in Lessons.h, that says which messages are answered and how.

#include "practice/Frames.h"
#include "practice/HttpServer.h"
#include "practice/lobby/Teams.h"
#include "practice/login/Gate.h"
#include "practice/match/Matches.h"

#include "core/Engine.h"

#include <deque>

namespace google::protobuf {
class Message;
}

namespace practice {

class GameServer;
struct Account;

// Somebody who is connected, for as long as the connection lasts.
class Client final : public varno::Trackable {
public:
    Client(GameServer& server, const Visitor& visitor, std::unique_ptr<varno::WebSocket> socket);

    void Send(varno::ChannelId channel, const google::protobuf::Message& message);
    void Send(varno::ChannelId channel, std::string_view payload);
    void Close(uint16_t code = 1000, std::string text = "") { socket->Close(code, std::move(text)); }

    // As the cookies say that came with the request for the link.
    const int32_t userId;
    const std::string token;
    // What it has sent, in order. Only of those who talk for very long, or very much, the beginning is forgotten.
    std::vector<Message> heard;
    // A line that has died, though nobody has hung up: what either side says is lost.
    bool dead = false;

    // It takes in nothing more, and the server would have to keep all of it.
    bool HasStoppedReading() const;
    // What was held back for long enough; see Terms::delay.
    void Deliver();

private:
    // Messages that are under way, in their order.
    struct Way {
        std::deque<std::pair<double, std::vector<uint8_t>>> frames;
        // False when nothing is to be held back, nor still is.
        bool Hold(const Terms& terms, std::span<const uint8_t> frame);
        std::optional<std::vector<uint8_t>> Arrived();
    };

    friend GameServer;
    const Message& Remember(Message message);
    void OnReceived(std::span<const uint8_t> frame);
    void Take(std::span<const uint8_t> frame);

    GameServer& server;
    std::unique_ptr<varno::WebSocket> socket;
    int32_t sent = 0;
    size_t bytesHeard = 0;
    Way in, out;
};

class GameServer final : public varno::Trackable {
public:
    // Port 0 is any that is free.
    explicit GameServer(uint16_t port = 0);
    // 0 when somebody else has the port.
    uint16_t Port() const { return http.Port(); }

    // For lessons, and for tests that want something special. The last answer to a thing counts, and On gives back
    // the one before.
    using Answer = std::function<void(Client& client, const std::string& payload)>;
    Answer On(varno::ChannelId channel, Answer answer) { return std::exchange(answers[channel], std::move(answer)); }
    using Page = std::function<void(Visitor& visitor)>;
    void OnPath(const std::string& path, Page page) { pages[path] = std::move(page); }
    varno::Delegate<Client&> joined;
    // A message has been answered, or somebody has left.
    varno::Delegate<> stirred;

    const std::vector<std::unique_ptr<Client>>& Clients() const { return clients; }
    bool IsConnected(int32_t userId) const;
    // Of the player who is connected there.
    Account& AccountOf(const Client& client);
    // By user id, of all who have been here.
    const varno::OrderedMap<int32_t, std::shared_ptr<Account>>& Accounts() const { return accounts; }
    // Null unless somebody has a character under this user id.
    Account* FindPlayer(int32_t userId) const;
    // An empty one, for a player without a client.
    Account& AddAccount(int32_t userId);
    Gate gate;
    Teams teams{*this};
    Matches matches{*this};

    // As when the network fails: every connection ends without a word.
    void CutLinks() { clients.clear(); }
    void CutLink(Client* client);
    // As in a tunnel: no connection ends, and nothing more comes through any of them.
    void FallSilent();
    // Cuts the links, and hangs up on all who come meanwhile. It keeps its port and all that it knows.
    void SetAway(bool to);

private:
    friend Client;
    void Receive(std::unique_ptr<Visitor> visitor);
    void Take(Client& client, Message message);
    void Leave(Client& client);

    varno::OrderedMap<uint16_t, Answer> answers;
    varno::OrderedMap<std::string, Page> pages;
    varno::OrderedMap<int32_t, std::shared_ptr<Account>> accounts;
    std::vector<std::unique_ptr<Client>> clients;
    bool away = false;
    HttpServer http;
};

} // namespace practice
