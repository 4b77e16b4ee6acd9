// The number of unread mails on the top bar's button. The mail's model lives as long as this does.
#pragma once

#include "ui/UIBase.h"

namespace varno {

class EmailRoot final : public UIBase<EmailRoot> {
public:
    enum class EWidget { redPoint, num };

    void Refress() override;
    void Close() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
};

} // namespace varno
