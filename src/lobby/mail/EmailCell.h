// A mail in the list.
#pragma once

#include "ui/UICell.h"

namespace varno {

struct EmailInfo;

class EmailCell final : public UICellTemp {
public:
    enum class EWidget { Open, Title, Attachment, Time, Close };

    void SetCell(const ListItem& item) override;
    void Refress();

    Shared<EmailInfo> emailInfo;

private:
    void OnCellClicked(UIEvent*) override;
    void ShowAge(int32_t minutes);
};

} // namespace varno
