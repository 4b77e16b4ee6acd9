/*
 * Passes lines on to the engine's log while a single flag is on, and drops them otherwise. The
 * flag starts off, EnableChannel sets it and Destroy clears it; the coloured methods share Write,
 * which adds the colour tag.
 */
#include "core/spare/GLog.h"

#include "core/Engine.h"
#include "engine/base/Log.h"

namespace varno {

namespace {

bool defaultChannel = false;

void Write(std::string_view color, std::string_view text) {
    if (defaultChannel) Log::Info("<color={}>{}</color>", color, text);
}

} // namespace

void GLog::EnableChannel(GLogChannel channel, bool enable) {
    if (channel == GLogChannel::GLC_Default) defaultChannel = enable;
}

bool GLog::IsDefaultChannel() { return defaultChannel; }

void GLog::Destroy() { defaultChannel = false; }

void GLog::Red(std::string_view text) { Write("red", text); }
void GLog::Green(std::string_view text) { Write("green", text); }
void GLog::Yellow(std::string_view text) { Write("yellow", text); }
void GLog::Cyan(std::string_view text) { Write("cyan", text); }
void GLog::White(std::string_view text) { Write("white", text); }
void GLog::Blue(std::string_view text) { Write("blue", text); }

// Goes past Write to keep its own log level and carry no colour, so it has to check the flag
// itself. Warnings and errors are silent, too, while the channel is off.
void GLog::Warning(std::string_view text) {
    if (defaultChannel) Log::Warning("{}", text);
}

void GLog::Error(std::string_view text) {
    if (defaultChannel) Log::Error("{}", text);
}

} // namespace varno
