#pragma once

// For servers that do what the practice server never would.

#include <openssl/evp.h>
#include <openssl/sha.h>

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <string>

// Listens on the loopback address, and says no word by itself.
class Listener {
public:
    Listener() {
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t length = sizeof address;
        const int on = 1;
        setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
        bind(socket, reinterpret_cast<sockaddr*>(&address), length);
        listen(socket, 5);
        getsockname(socket, reinterpret_cast<sockaddr*>(&address), &length);
        port = ntohs(address.sin_port);
    }
    ~Listener() { close(socket); }
    Listener(const Listener&) = delete;

    // Waits for a visitor. The caller closes his socket.
    int Accept() const { return accept(socket, nullptr, nullptr); }
    int port = 0;

private:
    int socket = ::socket(AF_INET, SOCK_STREAM, 0);
};

// The reply that grants a request for a WebSocket.
inline std::string Welcome(std::string_view request) {
    constexpr std::string_view field = "Sec-WebSocket-Key: ";
    const std::string key =
        std::string(request.substr(request.find(field) + field.size(), 24)) + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
    uint8_t digest[SHA_DIGEST_LENGTH];
    SHA1(reinterpret_cast<const uint8_t*>(key.data()), key.size(), digest);
    char proof[29];
    EVP_EncodeBlock(reinterpret_cast<uint8_t*>(proof), digest, sizeof digest);
    return std::string("HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n") +
           "Sec-WebSocket-Accept: " + proof + "\r\n\r\n";
}
