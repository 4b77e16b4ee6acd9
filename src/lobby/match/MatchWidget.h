#pragma once

// In the top bar while the player is queued: the mode, the time spent and the time expected, and for whoever may end
// the search a button for that. It also moves the game's stage between lobby and queue.

#include "ui/UIComponent.h"

namespace engine {
class Text;
}

namespace varno {

class MatchWidget final : public UIComponent {
public:
    enum class EWidget { CurTimeText, ForTimeText, CancelBtn, Solo, Double, Quadra, Robot };

    void OnFrame() override;

private:
    bool Init() override;
    void RegisterListener() override;
    void OnStatusUpdate();
    void UpdatePlayerStatus();
    void ShowCancelBtn();
    void StartCount();
    void ChangeImgForMatch(int32_t mode);
    void OnForceStopMatch();

    Ref<Text> curTimeText;
    bool isStartCount = false;
    float curTime = 0; // seconds in the queue
};

} // namespace varno
