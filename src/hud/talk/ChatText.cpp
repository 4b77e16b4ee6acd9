/*
 * Prepares chat text for sending and for display. Typed words pass through Tidy before they are
 * sent, while a quick phrase is sent as a key with a text id, which GetTeamMessage turns back into
 * words. Line then puts name and message into a localized template.
 */
#include "hud/talk/ChatText.h"

#include "core/text/FormatText.h"
#include "core/text/TextParts.h"
#include "core/text/TextUnits.h"
#include "data/PhraseUtility.h"
#include "data/StaticDataManager.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "proxymodel/ProxyModelUpdateEvent.h"

#include "varno_pb.pb.h"

namespace varno {

namespace ChatText {
namespace {

// GetTeamMessage reads the id after the last '@', so the key has to end in one.
constexpr std::string_view quickChatKey = "@_QUICK_CHAT_KEY_@";
constexpr int32_t longestMessage = 30;

// The server's parser refuses a message with broken characters.
std::string WithSoundCharacters(std::string_view text) {
    std::string sound;
    while (!text.empty()) {
        const std::string_view before = text;
        const char32_t character = engine::TakeCharacter(text);
        const bool isBroken = character == 0xFFFD || (character >= 0xD800 && character < 0xE000);
        // TakeCharacter shortens the text, and the difference in size is what it took: from 10
        // bytes to 7, the first 3 are copied unchanged.
        sound += isBroken ? "\uFFFD" : before.substr(0, before.size() - text.size());
    }
    return sound;
}

} // namespace

std::string QuickPhrase(int32_t textId) { return std::string(quickChatKey) + std::to_string(textId); }

std::string GetTeamMessage(const std::string& message) {
    if (message.find(quickChatKey) == message.npos) return message;
    // The key followed by 42 gives text 42. If no number follows, the message is shown as it came.
    if (const auto textId = ReadInteger<int32_t>(message.substr(message.rfind('@') + 1))) return Localized(*textId);
    Log::Warning("A quick phrase names no text: {}", message);
    return message;
}

std::string Tidy(std::string_view typed) {
    // Cutting comes before the filter, so the filter sees just what will be sent.
    std::string message = CutText(WithSoundCharacters(TrimText(typed)), longestMessage);
    PhraseUtility::FilterWordSlow(message, '*');
    return message;
}

std::string Line(std::string_view format, const std::string& name, const std::string& message) {
    // A template that cannot be filled still lets the message through, without the name.
    return TryFormatText(format, {name, message}).value_or(message);
}

std::string Localized(int32_t textId) { return std::string(StaticDataManager::instance().GetLocalizationText(textId)); }

bool BringsNewLine(const ProxyModelUpdateEvent& wholeModel, Whole<pb::ChatDTO> ChatPM::* line) {
    // Comparing the serialized form covers all fields at once, so the same words from another
    // sender count as new.
    const auto lineIn = [line](const ModelValue& model) { return ((*model.Get<ChatPM>()).*line)->SerializeAsString(); };
    return lineIn(wholeModel.updateObj) != lineIn(wholeModel.oldValue);
}

} // namespace ChatText

} // namespace varno
