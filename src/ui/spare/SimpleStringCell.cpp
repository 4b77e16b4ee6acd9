/*
 * SetCell keeps the record, so that a later click can hand its index to its own callback.
 */
#include "ui/spare/SimpleStringCell.h"

#include "core/values/CommonExtension.h"

namespace varno {

DESCRIBE(SimpleStringCell, UICellTemp) {}

void SimpleStringCell::SetCell(const ListItem& item) {
    info = item.Record<SimpleStringCellInfo>();
    // By slot, not by string: a slot without a string is emptied of its earlier text.
    for (int32_t i = 0; i < SlotCount(); ++i) {
        const std::string* string = TryGetValue(info->strList, i);
        Widget<Text>(Slot(i))->SetString(string ? *string : "");
    }
}

void SimpleStringCell::OnCellClicked(UIEvent*) {
    if (info) info->OnCellClicked(info->index);
}

} // namespace varno
