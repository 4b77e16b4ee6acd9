// A row of a leaderboard, and the headings above the rows.
#pragma once

#include "protocol/ClientEnums.h"
#include "ui/UICell.h"

namespace varno {

class LobbyRankCell final : public UICell {
public:
    enum class EWidget { RankRoot, FlagImage, NameText, CountText, RateText, Highlight };

    // A medal for the first three, a number for the others.
    class RankNumWidget final : public UIComponent {
    public:
        enum class EWidget { Gold, Silver, Bronze, Number };

        void SetRank(int32_t rank);
    };

    void SetCell(const ListItem& item) override;

private:
    bool Init() override;

    Ref<RankNumWidget> rankWidget;
};

class LobbyRankTitleWidget final : public UIComponent {
public:
    enum class EWidget { CountText, RateText };

    void SetType(ERankType rankType);
};

} // namespace varno
