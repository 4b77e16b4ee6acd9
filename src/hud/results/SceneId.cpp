#include "hud/results/SceneId.h"

#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include <charconv>

namespace varno {

std::optional<int64_t> RunningSceneId() {
    const std::string& text = Models().FightScenePM()->sceneUUId;
    int64_t id = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), id);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(id) : std::nullopt;
}

} // namespace varno
