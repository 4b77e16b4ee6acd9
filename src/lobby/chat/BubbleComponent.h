// A conversation, the newest line at the bottom: those of others on the left, the player's on the right. It is the
// content of a scroll view, and has cells only for the lines that can be seen, however many there are.
#pragma once

#include "protocol/Messages.h"
#include "ui/UIBase.h"

#include <array>
#include <optional>

namespace varno {

class BubbleCell;
struct PlayerBase;

// The channels of the lobby's chat.
enum class BubbleType : int32_t { Friend, Team, World };

class BubbleComponent final : public UIBase<BubbleComponent> {
public:
    enum class EWidget { LeftBubble, RightBubble };

    // One who is no longer among the player's friends, or in his team, is shown as this portrait has him.
    void SetLeftBubble(BubbleType type, int32_t uid, const std::string& bubble, const pb::PlayerPortraitDTO& portrait);
    void SetRightBubble(const std::string& bubble) { Append(nullptr, bubble); }
    void ResetAllMessage();

    void OnShown() override { followsNewest = true; }
    void OnLateFrame() override;

private:
    struct Line {
        Shared<PlayerBase> sender;
        std::string text;
        float top = 0, bottom = 0; // downwards
    };
    struct Side {
        // Never shown: it measures lines, and the cells are copies of it.
        Ref<BubbleCell> pattern;
        std::vector<Ref<BubbleCell>> cells;
        size_t used = 0;
    };

    void SetUIObject() override;
    Side& SideOf(const Shared<PlayerBase>& sender) { return sides[sender ? 0 : 1]; }
    void Append(const Shared<PlayerBase>& sender, const std::string& text);
    void ShowLines(size_t first, size_t end);

    std::vector<Line> lines;
    // Not while the player reads older ones.
    bool followsNewest = true;
    std::array<Side, 2> sides;
    // The lines that have cells; none when they have changed.
    std::optional<std::pair<size_t, size_t>> shown;
};

} // namespace varno
