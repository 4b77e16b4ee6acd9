// The page of mails. It does not wait for the server: what is claimed leaves the list at once, and comes back if the
// server says no.
#pragma once

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class EmailCell;
class EmailMainWithCoins;
class EmailMainWithoutCoins;

class EmailContainer final : public UIBase<EmailContainer> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::emailPanelPath;
    static constexpr Event openedBy = EventID::MailBox_Opened;
    enum class EWidget { BtnBack, NoMail, MailList, BtnDel, BtnReceive, MessageBox, MessageBox1 };

    void Refress() override;
    void SetActive(bool isActive) override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenMailPanel();
    void ClosePanel();
    void OnEmailCellSeleceted(const Ref<EmailCell>& cell);
    void OnMailRewardShow();
    void ReceiveAll();
    void DeleteAll();

    Ref<UIGridAdapter> grid;
    Ref<EmailMainWithoutCoins> viewBox;
    Ref<EmailMainWithCoins> rewardBox;
};

} // namespace varno
