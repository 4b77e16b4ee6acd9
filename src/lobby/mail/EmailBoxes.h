// What lies over the list of mails: one of them to be read, and what one of them has brought.
#pragma once

#include "ui/UIBase.h"

namespace varno {

struct EmailInfo;

class EmailMainWithoutCoins final : public UIBase<EmailMainWithoutCoins> {
public:
    enum class EWidget { top, Content, ItemList, BtnConfirm, BtnLink, BtnDelete, Close, LinkText };

    void Show(const Shared<EmailInfo>& mail);

    Shared<EmailInfo> info;

private:
    void SetUIObject() override;
    void RecieveReward();
    void LinkToURL();
    void DeleteEmail();

    Ref<UIGridAdapter> rewards;
};

class EmailMainWithCoins final : public UIBase<EmailMainWithCoins> {
public:
    enum class EWidget { ItemList, BtnConfirm, Close };

    // One after the other.
    void Show(std::vector<Shared<EmailInfo>> mails);
    void ShowNext();

private:
    void SetUIObject() override;

    Ref<UIGridAdapter> rewards;
    std::vector<Shared<EmailInfo>> emailsWithCoins;
};

} // namespace varno
