/*
 * Registers the answers for the service list, the announcements and the ping. LearnServices puts
 * the list and the announcements under /backup as well, so a client can fall back to either path.
 * The list is built anew for each request from the server's gate and port, while every
 * announcement is serialised once, at registration, and stays fixed from then on.
 */
#include "practice/GameServer.h"
#include "practice/Lessons.h"

#include "core/text/I18NType.h"

#include "varno_pb.pb.h"

#include <fmt/core.h>

using namespace varno;

namespace practice {

namespace {

const struct {
    I18NType language;
    const char* login;
    const char* maintain;
} announcements[] = {
    {I18NType::English,
     "Welcome to Varno, pilot!\n\nThis is the practice server. It runs on your own machine. Most of those you meet "
     "here "
     "are made up; friends can join you. You begin with two titans, some weapons and money to spend.\n\nTry whatever "
     "you like: the server forgets it all when it stops.",
     "The servers are being looked after. Please come back in a little while."},
    {I18NType::German,
     "Willkommen bei Varno!\n\nDies ist der Übungsserver. Er läuft auf deinem eigenen Gerät. Die meisten, die du hier "
     "triffst, sind ausgedacht; Freunde können mitspielen. Du beginnst mit zwei Titanen, einigen Waffen und Geld zum "
     "Ausgeben.\n\nProbier aus, was du willst: Der Server vergisst alles, wenn er anhält.",
     "Die Server werden gerade gewartet. Bitte komm etwas später wieder."},
};

void AnswerWithServices(const GameServer& server, Visitor& visitor) {
    // The gate decides before anything is built: Dead gives a bare 503, and Garbled gives a 200
    // whose body is HTML instead of a ServiceListDTO, so the status alone does not tell a client
    // that it has a list.
    if (server.gate.serviceList == Gate::ServiceList::Dead) return visitor.Answer(503);
    if (server.gate.serviceList == Gate::ServiceList::Garbled) return visitor.Answer(200, "<html>Hotel Wi-Fi</html>");
    pb::ServiceListDTO list;
    for (int32_t part : server.gate.lowestVersion) list.add_version(part);
    // All of them are here.
    for (const pb::ZoneType type : {pb::GE, pb::US}) {
        pb::GameZoneDTO& zone = *list.add_zones();
        zone.set_zonename(pb::ZoneType_Name(type));
        zone.set_loginapi(fmt::format("http://127.0.0.1:{}/api/login", server.Port()));
    }
    visitor.Answer(200, list.SerializeAsString());
}

} // namespace

void LearnServices(GameServer& server) {
    for (const std::string host : {"", "/backup"}) {
        // The handler holds a reference, so it sees the gate and the port as they are when a
        // request comes, and the server has to outlive it.
        server.OnPath(host + "/service_list", [&server](Visitor& visitor) { AnswerWithServices(server, visitor); });
        for (const auto& [language, login, maintain] : announcements) {
            pb::AnnouncementDTO announcement;
            announcement.set_login(login);
            announcement.set_maintain(maintain);
            server.OnPath(fmt::format("{}/announcement/{}", host, static_cast<int32_t>(language)),
                          [body = announcement.SerializeAsString()](Visitor& visitor) { visitor.Answer(200, body); });
        }
    }
    server.OnPath("/api/ping", [](Visitor& visitor) { visitor.Answer(200); });
}

} // namespace practice
