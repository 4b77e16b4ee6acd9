/*
 * Sets up the fixture that the login, zone, relay and reconnection tests share, joining the
 * client's singletons to a practice server of its own for each test. The helpers act like a player
 * and then let time pass, so a test can check the result directly: LogIn comes before Create, and
 * Guest() needs an open link. What the player would see is read from the drawn Sight objects, and
 * changes of the game state are caught by a hook that fills wentTo.
 */
#pragma once

// A client with its boxes and spinner, and a server that lets in only those who have logged in.

#include "core/StateMachine.h"
#include "data/StaticDataManager.h"
#include "engine/play/Play.h"
#include "engine/play/Sight.h"
#include "engine/ui/Text.h"
#include "net/session/Install.h"
#include "net/session/JovLobbyClient.h"
#include "net/session/LoginModel.h"
#include "net/session/SessionHooks.h"
#include "net/session/SessionTexts.h"
#include "net/session/requests/AccountRequests.h"
#include "practice/Account.h"
#include "proxymodel/ProxyModelManager.h"
#include "proxymodel/ProxyModelPlugin.h"
#include "support/Online.h"
#include "support/Windows.h"
#include "ui/window/MessageBox.h"
#include "ui/window/WaitingPanel.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"

#include <gtest/gtest.h>

namespace varno {

struct Session : testing::Test, Trackable {
    Session() {
        InstallProxyModel();
        InstallSession();
        // Only a user and token handed out by the login open a link. Tests that connect by bare
        // address set this back to true.
        server.gate.admitsStrangers = false;
        Hooks<SessionHooks>().ChangeState = [this](const StateType& to) { wentTo = &to; };
        login.ServerUrl = Address("/api/login");
    }
    // The hook holds a pointer to this fixture and would outlive it otherwise.
    ~Session() { Hooks<SessionHooks>().ChangeState = nullptr; }

    std::string Address(std::string_view path) { return fmt::format("http://127.0.0.1:{}{}", server.Port(), path); }
    practice::Client& Guest() { return *server.Clients().at(0); }
    static JovLobbyClient& Lobby() { return JovLobbyClient::instance(); }

    void LogIn(const std::string& device = "a phone") {
        login.Login(device);
        RunOnline(1.5);
    }
    void Create(const std::string& name) {
        CreateCharacter(name, ECharactorSex::Female, 35002, "");
        RunOnline(0.5);
    }
    void EnterLobby() {
        LogIn();
        Create("Kim");
    }
    // The half second is needed because an open link finishes closing during the run, not inside
    // Close.
    void LogOut() {
        Lobby().Close();
        RunOnline(0.5);
    }

    // Counts on the present link alone, since each new connection is a new client with its own
    // list.
    int64_t Heard(fb::VarnoChannel channel) {
        return std::ranges::count(Guest().heard, static_cast<uint16_t>(channel), &practice::Message::channel);
    }
    // The whole text has to match. The cast gives null for a sight that draws something else,
    // which is then passed over.
    static bool Shows(int32_t textId) {
        const std::string_view wanted = StaticDataManager::instance().GetLocalizationText(textId);
        return std::ranges::any_of(Sight::All(), [&](const Sight& sight) {
            const auto* text = dynamic_cast<const Text*>(sight.drawn);
            return text && text->String() == wanted;
        });
    }
    static void Confirm() {
        for (const Sight& sight : Sight::All()) {
            if (!sight.control) continue;
            // The middle is the corner plus half the size: an area at 100, 50 of 200 by 40 gives
            // 200, 70. A drag that ends where it began is a tap.
            const Vec2 middle = Vec2(sight.area.x, sight.area.y) + sight.area.Size() / 2.f;
            return Play::Drag(middle, middle, 1);
        }
        // FAIL returns from the function without a value, so it works only in one that returns
        // void.
        FAIL() << "there is no button";
    }
    static bool Spins() { return WaitingPanel::CreateWindow()->Object().Active(); }

    TestWindows windows;
    practice::GameServer server;
    LoginModel& login = LoginModel::instance();
    const StateType* wentTo = nullptr;
};

} // namespace varno
