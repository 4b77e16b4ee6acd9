/*
 * Cuts an address into its parts by position alone and decodes nothing. Text that it doesn't take
 * gives a Url with an empty host, so `host` has to be looked at before the rest is used.
 */
#include "engine/net/Url.h"

#include <algorithm>

namespace engine {

Url Url::Read(std::string_view text) {
    // A line break in an address would let it add lines to the request.
    if (std::ranges::any_of(text, [](unsigned char c) { return c <= ' ' || c == 127; })) return {};
    const size_t schemeEnd = text.find("://");
    if (schemeEnd == text.npos) return {};
    const std::string_view scheme = text.substr(0, schemeEnd);
    // Without a '#' the count is still huge, and substr stops at the end of the text.
    text = text.substr(schemeEnd + 3, text.find('#') - schemeEnd - 3);

    Url url;
    url.secure = scheme == "https" || scheme == "wss";
    if (!url.secure && scheme != "http" && scheme != "ws") return {};
    const size_t hostEnd = std::min(text.find_first_of("/?"), text.size());
    url.target = text.substr(hostEnd);
    if (!url.target.starts_with('/')) url.target.insert(0, 1, '/');

    std::string_view host = text.substr(0, hostEnd);
    url.authority = host;
    // In "[::1]:8080" the search starts at the ']', so no colon inside the brackets passes for the
    // one before the port.
    const size_t colon = host.find(':', host.starts_with('[') ? host.find(']') : 0);
    url.port = colon == host.npos ? "" : host.substr(colon + 1);
    if (url.port.empty()) url.port = url.secure ? "443" : "80";
    host = host.substr(0, colon);
    // A number of version 6 stands in brackets.
    if (host.starts_with('[') && host.ends_with(']')) host = host.substr(1, host.size() - 2);
    url.host = host;
    return url;
}

} // namespace engine
