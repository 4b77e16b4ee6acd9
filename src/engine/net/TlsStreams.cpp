#include "engine/net/Streams.h"

#include <boost/asio/ssl.hpp>
#include <boost/beast/websocket/ssl.hpp>

namespace engine {

using TlsStream = asio::ssl::stream<tcp::socket>;

template<> TlsStream Kind<TlsStream>::Make() {
    // Trusts whom the device trusts.
    static auto* context = [] {
        auto* made = new asio::ssl::context(asio::ssl::context::tls_client);
        made->set_default_verify_paths();
        made->set_verify_mode(asio::ssl::verify_peer);
        return made;
    }();
    return TlsStream(io::Context(), *context);
}

template<> Job Kind<TlsStream>::Greet(TlsStream& stream, const Url& url) {
    // Tells a server that has several names which of its certificates is wanted.
    SSL_set_tlsext_host_name(stream.native_handle(), url.host.c_str());
    stream.set_verify_callback(asio::ssl::host_name_verification(url.host));
    co_await stream.async_handshake(asio::ssl::stream_base::client, use_awaitable);
}

const Transport Transport::secure{Fetch<TlsStream>, Open<TlsStream>};

} // namespace engine
