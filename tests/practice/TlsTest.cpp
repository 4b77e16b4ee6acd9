/*
 * Checks over real TLS connections that the engine's client talks only to a server whose
 * certificate it knows and whose address matches, for https as well as wss. A Greeter shows a
 * Certificate from a thread of its own and serves a single visitor, so each attempt needs a new
 * one. Meanwhile Caller turns the loop's frames until a reply, a close or a failure arrives. The
 * list of accepted certificates is set through the environment, and this has to happen before the
 * first attempt.
 */
#include "engine/net/Http.h"

#include "engine/loop/Loop.h"
#include "engine/net/WebSocket.h"
#include "practice/Handmade.h"

#include <fmt/format.h>
#include <gtest/gtest.h>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>

#include <cstring>
#include <filesystem>
#include <thread>

using namespace engine;

namespace {

// Says who somebody is, signed by nobody but himself.
struct Certificate {
    explicit Certificate(const char* name) {
        X509_gmtime_adj(X509_getm_notBefore(x509), -60);
        X509_gmtime_adj(X509_getm_notAfter(x509), 3600);
        X509_set_pubkey(x509, key);
        X509_NAME* holder = X509_get_subject_name(x509);
        X509_NAME_add_entry_by_txt(holder, "CN", MBSTRING_ASC, reinterpret_cast<const uint8_t*>(name), -1, -1, 0);
        X509_set_issuer_name(x509, holder);
        X509_EXTENSION* names = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, name);
        X509_add_ext(x509, names, -1);
        // X509_add_ext has put a copy into the certificate, so this one still has to be freed
        // here.
        X509_EXTENSION_free(names);
        X509_sign(x509, key, EVP_sha256());
    }
    ~Certificate() {
        X509_free(x509);
        EVP_PKEY_free(key);
    }
    X509* x509 = X509_new();
    EVP_PKEY* key = EVP_EC_gen("P-256");
};

// Says "hello" to one visitor over TLS: as a page, or as a message when he asks for a WebSocket.
class Greeter {
public:
    explicit Greeter(const Certificate& certificate) {
        SSL_CTX_use_certificate(context, certificate.x509);
        SSL_CTX_use_PrivateKey(context, certificate.key);
        // Started only here, after the context has its certificate and key, because the thread
        // uses the context at once.
        thread = std::thread([this] { Greet(); });
    }
    ~Greeter() {
        // The thread uses the context and the door, so it must end before either goes. It waits in
        // Accept until somebody comes: a Greeter whom nobody visits would hang here for good.
        thread.join();
        SSL_CTX_free(context);
    }
    Listener door;

private:
    void Greet() {
        const int visitor = door.Accept();
        SSL* ssl = SSL_new(context);
        SSL_set_fd(ssl, visitor);
        // Filled with zeros and read one byte short, so that strstr and Welcome find an end to the
        // text.
        char request[1000]{};
        // A client that refuses the certificate breaks off the handshake; then nothing is said and
        // the thread just cleans up.
        if (SSL_accept(ssl) == 1 && SSL_read(ssl, request, sizeof request - 1) > 0) {
            // The message goes out in one write with the reply that opens the WebSocket. The
            // client may thus read both at once and must not lose what follows the reply.
            const std::string reply = std::strstr(request, "Upgrade: websocket")
                                          ? Welcome(request) + "\x82\x05hello"
                                          : "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello";
            SSL_write(ssl, reply.data(), static_cast<int>(reply.size()));
        }
        SSL_free(ssl);
        close(visitor);
    }

    SSL_CTX* context = SSL_CTX_new(TLS_server_method());
    std::thread thread;
};

// The other end has a thread of its own, so there is no telling when it is done.
struct Caller : Trackable {
    HttpReply Ask(const Greeter& greeter) {
        // A reply left from an earlier call would end the wait below before the new one has come.
        reply.reset();
        Http::Send({.url = fmt::format("https://127.0.0.1:{}", greeter.door.port)}, {this, &Caller::OnReply});
        while (!reply) Loop::Frame(0);
        return *reply;
    }
    void OnReply(const HttpReply& to) { reply = to; }
    std::optional<HttpReply> reply;

    // All that comes over a link until it ends.
    std::string Listen(const Greeter& greeter) {
        WebSocket socket({.url = fmt::format("wss://127.0.0.1:{}", greeter.door.port)});
        std::string heard;
        bool over = false;
        socket.opened.Add(this, [&] { heard += "opened "; });
        socket.received.Add(this, [&](std::span<const uint8_t> bytes) { heard.append(bytes.begin(), bytes.end()); });
        socket.closed.Add(this, [&](uint16_t, const std::string&) { over = true; });
        // A link that is refused fails without having opened, so both ways to end must stop the
        // wait. Listen then returns an empty text.
        socket.failed.Add(this, [&](const std::string&) { over = true; });
        while (!over) Loop::Frame(0);
        return heard;
    }
};

TEST(Tls, TalksOnlyToWhomItWanted) {
    // Each of the bad ones breaks a single condition: misled is in the file but names another
    // address, stranger names the right address but is not in the file.
    const Certificate friendly("IP:127.0.0.1"), misled("IP:127.0.0.2"), stranger("IP:127.0.0.1");
    const std::string trusted = std::filesystem::temp_directory_path() / fmt::format("varno-trusted-{}", getpid());
    FILE* file = fopen(trusted.c_str(), "w");
    PEM_write_X509(file, friendly.x509);
    PEM_write_X509(file, misled.x509);
    fclose(file);
    // OpenSSL takes this file in place of its default list of authorities when that list is
    // loaded, so a later call could come too late for the client.
    setenv("SSL_CERT_FILE", trusted.c_str(), 1);

    Caller caller;
    const HttpReply reply = caller.Ask(Greeter(friendly));
    EXPECT_TRUE(reply.Success()) << reply.error;
    EXPECT_EQ(std::string(reply.body.begin(), reply.body.end()), "hello");
    EXPECT_EQ(caller.Listen(Greeter(friendly)), "opened hello");
    for (const Certificate* each : {&misled, &stranger}) {
        const HttpReply refused = caller.Ask(Greeter(*each));
        EXPECT_EQ(refused.end, HttpReply::End::Error);
        // Error alone could also mean that no connection came about, so the text has to name the
        // certificate as the reason.
        EXPECT_NE(refused.error.find("certificate verify failed"), std::string::npos) << refused.error;
        EXPECT_EQ(caller.Listen(Greeter(*each)), "");
    }
    std::filesystem::remove(trusted);
}

} // namespace
