#pragma once

// The notices that only titan matches have.

#include "ui/notify/NotifyWidget.h"
#include "ui/notify/SimpleNotifyCell.h"

namespace varno {

// The host's titan is ready or comes, and who has won.
class BattleTitanSceneNotifyWidget final : public NotifyWidget<SimpleNotifyCell> {
    void RegisterListener() override;
};

// Says one thing when the host has killed a pilot, and another when he has destroyed a titan.
class TitanFeatNotifyWidget : public NotifyWidget<WaveNotifyCell> {
protected:
    std::string killStr, destroyStr;

private:
    void RegisterListener() override;
};

// In words.
class BattleTitanKillNotifyWidget final : public TitanFeatNotifyWidget {
    bool Init() override;
};

// In points.
class BattleTitanScoreNotifyWidget final : public TitanFeatNotifyWidget {
    bool Init() override;
};

} // namespace varno
