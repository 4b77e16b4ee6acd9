#pragma once

// The table of scores of a running titan match. It waits hidden until the score bar is touched.

#include "ui/UIComponent.h"

namespace varno {

class TitanBattleInfoPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Battle/Prefab/TitanBattleInfoPanel";
    enum class EWidget { ReturnBtn, SoloRoot, TeamRoot };

private:
    bool Init() override;
    void RegisterListener() override;
};

class TitanBattleInfoTeamContentWidget final : public UIComponent {
public:
    enum class EWidget { Left, Right };

private:
    bool Init() override;
};

class TitanBattleSoloInfoContentWidget final : public UIComponent {
public:
    enum class EWidget { List };

private:
    bool Init() override;
};

} // namespace varno
