/*
 * Turns the command line into the fields of Options. Read goes through the arguments once:
 * ReadSwitch gets each option first, and only what is no switch goes to ReadValue together with
 * the argument after it. The first mistake ends the reading with a message, and fields set until
 * then stay set, so the answer must be looked at before the fields are used.
 */
#include "app/Options.h"

#include <fmt/core.h>

#include <charconv>

namespace varno {

namespace {

bool ReadPositive(std::string_view text, int32_t& to) {
    // The number must fill the whole text: "30x" stops at the x and is refused. A number too large
    // for 32 bits is an error and leaves the target as it was, but 0 is written to it before being
    // refused.
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, to);
    return error == std::errc() && stop == end && to > 0;
}

bool ReadSize(std::string_view text, engine::Screen::Size& to) {
    // "1280x720" is parted at index 4. Only the first x parts, so "1280x720x2" fails on "720x2".
    const size_t middle = text.find('x');
    return middle != text.npos && ReadPositive(text.substr(0, middle), to.width) &&
           ReadPositive(text.substr(middle + 1), to.height);
}

} // namespace

std::string Options::Read(int count, const char* const* arguments) {
    for (int i = 1; i < count; ++i) {
        const std::string_view option = arguments[i];
        if (ReadSwitch(option)) continue;
        // Takes the next argument along, so the loop does not meet it again as an option. An
        // option at the very end gets an empty value, which counts as a mistake.
        const std::string_view value = ++i < count ? arguments[i] : "";
        if (value.empty()) return fmt::format("cannot make sense of {}", option);
        if (!ReadValue(option, value)) return fmt::format("cannot make sense of {} {}", option, value);
    }
    if (!script.empty() && (server || frames)) return "--script goes with neither --server nor --frames";
    return "";
}

bool Options::ReadSwitch(std::string_view option) {
    if (option == "--headless") return headless = true;
    if (option == "--in-step") return inStep = true;
    if (option == "--server") return server = true;
    if (option == "--help" || option == "-h") return help = true;
    return false;
}

bool Options::ReadValue(std::string_view option, std::string_view value) {
    if (option == "--frames") return ReadPositive(value, frames);
    if (option == "--join") return ReadPositive(value, join);
    if (option == "--port") return ReadPositive(value, port);
    // A single digit, because Program::Run writes it as one character at the end of the device's
    // id.
    if (option == "--phone") return ReadPositive(value, phone) && phone < 10;
    if (option == "--size") return ReadSize(value, size);
    std::string* text = option == "--scene"    ? &scene
                        : option == "--script" ? &script
                        : option == "--shot"   ? &shot
                                               : nullptr;
    if (text) *text = value;
    return text != nullptr;
}

std::string Options::Usage(std::string_view program) {
    // In a file of its own, which ./run shows without building anything.
    constexpr std::string_view options =
#include "app/Usage.inc"
        ;
    return fmt::format("usage: {} [OPTION]...{}", program, options);
}

} // namespace varno
