#pragma once

#include "engine/ui/Text.h"
#include "ui/UICell.h"

namespace varno {

// A row of plain texts, one for each slot of the cell.
struct SimpleStringCellInfo final : ListRecord {
    int32_t index = 0; // told when it is clicked
    std::vector<std::string> strList;
    Callback<int32_t> OnCellClicked;
};

class SimpleStringCell final : public UICellTemp {
public:
    void SetCell(const ListItem& item) override;

protected:
    void OnCellClicked(UIEvent*) override;

private:
    Shared<SimpleStringCellInfo> info;
};

} // namespace varno
