#include "engine/net/Http.h"

#include "engine/loop/Loop.h"

#include <fmt/format.h>
#include <gtest/gtest.h>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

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

// Greets one visitor over TLS.
class Greeter {
public:
    explicit Greeter(const Certificate& certificate) {
        SSL_CTX_use_certificate(context, certificate.x509);
        SSL_CTX_use_PrivateKey(context, certificate.key);
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t length = sizeof address;
        bind(door, reinterpret_cast<sockaddr*>(&address), length);
        listen(door, 1);
        getsockname(door, reinterpret_cast<sockaddr*>(&address), &length);
        port = ntohs(address.sin_port);
        thread = std::thread([this] { Greet(); });
    }
    ~Greeter() {
        thread.join();
        close(door);
        SSL_CTX_free(context);
    }
    int port = 0;

private:
    void Greet() {
        const int visitor = accept(door, nullptr, nullptr);
        SSL* ssl = SSL_new(context);
        SSL_set_fd(ssl, visitor);
        char request[1000];
        if (SSL_accept(ssl) == 1 && SSL_read(ssl, request, sizeof request) > 0) {
            constexpr std::string_view reply = "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello";
            SSL_write(ssl, reply.data(), static_cast<int>(reply.size()));
        }
        SSL_free(ssl);
        close(visitor);
    }

    SSL_CTX* context = SSL_CTX_new(TLS_server_method());
    int door = ::socket(AF_INET, SOCK_STREAM, 0);
    std::thread thread;
};

struct Caller : Trackable {
    HttpReply Ask(int port) {
        reply.reset();
        Http::Send({.url = fmt::format("https://127.0.0.1:{}", port)}, {this, &Caller::OnReply});
        // The other end has a thread of its own, so there is no telling when it is done.
        while (!reply) Loop::Frame(0);
        return *reply;
    }
    void OnReply(const HttpReply& to) { reply = to; }
    std::optional<HttpReply> reply;
};

TEST(Tls, TalksOnlyToWhomItWanted) {
    const Certificate friendly("IP:127.0.0.1"), misled("IP:127.0.0.2"), stranger("IP:127.0.0.1");
    const std::string trusted = std::filesystem::temp_directory_path() / fmt::format("varno-trusted-{}", getpid());
    FILE* file = fopen(trusted.c_str(), "w");
    PEM_write_X509(file, friendly.x509);
    PEM_write_X509(file, misled.x509);
    fclose(file);
    setenv("SSL_CERT_FILE", trusted.c_str(), 1);

    Caller caller;
    const HttpReply reply = caller.Ask(Greeter(friendly).port);
    EXPECT_TRUE(reply.Success()) << reply.error;
    EXPECT_EQ(std::string(reply.body.begin(), reply.body.end()), "hello");
    for (const Certificate* each : {&misled, &stranger}) {
        const HttpReply refused = caller.Ask(Greeter(*each).port);
        EXPECT_EQ(refused.end, HttpReply::End::Error);
        EXPECT_NE(refused.error.find("certificate verify failed"), std::string::npos) << refused.error;
    }
    std::filesystem::remove(trusted);
}

} // namespace
