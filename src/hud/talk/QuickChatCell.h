// A phrase that one touch sends to the team, in the lobby or in a match.
#pragma once

#include "ui/UICell.h"

namespace varno {

class QuickChatCell final : public UICellTemp {
public:
    enum class EWidget { quickText };
    // The types of QuickChatInfo.
    enum class Place { Lobby = 1, Battle };

    // Their text ids, for a list of these cells.
    static std::vector<int32_t> PhrasesOf(Place place);

    void SetCell(const ListItem& item) override;

private:
    void OnCellClicked(UIEvent*) override;

    int32_t textId = 0;
};

} // namespace varno
