#pragma once

// Carries the notices of a match, which stay when the controls step back.

#include "ui/UIComponent.h"

namespace varno {

class BattleTopPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Battle/Prefab/BattleTopPanel";
    enum class EWidget {
        ProgressBar,
        TeamNotify,
        WrongNotify,
        PoiNotify,
        KillNotify,
        PickNotify,
        TitanSceneNotify,
        TitanKillNotify,
        TitanScoreNotify,
        RebornWidget,
        LogText,
        AttrLogRoot,
        TaskDescRoot,
        LockWidget
    };

    // For developers; no button leads to it.
    static void ShowAttrLog();

private:
    bool Init() override;
    void RegisterListener() override;
};

} // namespace varno
