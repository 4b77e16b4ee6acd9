#include "engine/platform/WebPage.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <array>
#include <string_view>

namespace engine {

namespace {

constexpr std::array<std::string_view, 3> allowed = {"http://", "https://", "market://"};

WebPage::Opener& TheOpener() {
    static auto* opener = new WebPage::Opener([](const std::string&) {});
    return *opener;
}

bool BeginsWith(std::string_view address, std::string_view scheme) {
    const auto same = [](char a, char b) { return (a >= 'A' && a <= 'Z' ? a + 'a' - 'A' : a) == b; };
    return std::ranges::equal(address.substr(0, scheme.size()), scheme, same);
}

} // namespace

bool WebPage::Open(const std::string& address) {
    if (std::ranges::none_of(allowed, [&](std::string_view scheme) { return BeginsWith(address, scheme); })) {
        Log::Warning("an address that is neither a web page nor a store link is not opened");
        return false;
    }
    TheOpener()(address);
    return true;
}

void WebPage::SetOpener(Opener opener) { TheOpener() = std::move(opener); }

} // namespace engine
