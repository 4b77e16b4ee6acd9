/*
 * Writes the name, level and two currencies of the player into one text whenever the player's
 * proxy model reports a change to them.
 */
#include "engine/object/Class.h"
#include "engine/ui/Text.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include <fmt/core.h>

#include "varno_pb.pb.h"

namespace varno {
namespace {

// For whoever works on the game: who the lobby says is playing, and how rich they are.
class PlayerPanel : public Component {
public:
    void OnFirstFrame() override {
        using enum ProxyModelIndex::Id;
        // The model as a whole and the four fields that the text shows, all with the same handler.
        for (int32_t id : {PlayerPM, PlayerPM_nickname, PlayerPM_level, PlayerPM_cash1, PlayerPM_cash2}) {
            models().OnChange(id).Add(this, &PlayerPanel::OnChange);
        }
    }

    Ref<Text> text;

private:
    static ProxyModelHandler& models() { return ProxyModelManager::instance().varnoProxyModelHandler(); }

    // Doesn't look at what changed: the text is built anew from the current model each time.
    void OnChange(const ProxyModelUpdateEvent&) {
        const auto& player = models().PlayerPM();
        text->SetString(fmt::format("{}, level {}\n{} gold, {} silver", player->nickname, player->level, player->cash1,
                                    player->cash2));
    }
};
DESCRIBE(PlayerPanel, Component) { fields("text", &PlayerPanel::text); }

} // namespace
} // namespace varno
