// What the chat of the lobby and the shouts of a match have in common. Players' words are never read as mark-up: the
// templates that show them switch it off.
#pragma once

#include "protocol/models/ChatPM.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace varno {

class ProxyModelUpdateEvent;

namespace ChatText {

// With places for a name and a message.
constexpr int32_t teamLine = 19285, worldLine = 19286, friendLine = 19287;

// A quick phrase travels as the id of its text, so that each reads it in his own language.
std::string QuickPhrase(int32_t textId);
// The text of a quick phrase; any other message as it is.
std::string GetTeamMessage(const std::string& message);

// What is sent of what was typed: trimmed, no longer than 30, and with banned words starred out.
std::string Tidy(std::string_view typed);

std::string Line(std::string_view format, const std::string& name, const std::string& message);
std::string Localized(int32_t textId);

// A restored link brings the whole model: with the last line again, or with one that was written meanwhile.
bool BringsNewLine(const ProxyModelUpdateEvent& wholeModel, Whole<pb::ChatDTO> ChatPM::* line);

} // namespace ChatText

// The pause after a typed line. It only passes while its owner is shown.
class ChatPause {
public:
    bool canChat() const { return timeNextChat < 0; }
    void Begin() { timeNextChat = 3; }
    void Advance(float deltaTime) {
        if (!canChat()) timeNextChat -= deltaTime;
    }

private:
    float timeNextChat = -1;
};

} // namespace varno
