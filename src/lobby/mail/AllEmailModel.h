// The player's mail: that which everybody has, and that which the server holds for him. The list is built anew with
// each word from the server, and all of it is unread again then. MailBox_Closed says that it has changed.
#pragma once

#include "core/events/Subscriptions.h"
#include "core/time/OnceAFrame.h"
#include "protocol/Messages.h"
#include "ui/list/TemplateModel.h"
#include "ui/widget/LocalReward.h"

#include <limits>
#include <optional>

namespace varno {

// Its id is that of its template, which several mails may share.
struct EmailInfo final : TemplateForCell {
    enum class Type { Initial = -1, Plain = 11, Attachment };
    static constexpr int32_t noTime = std::numeric_limits<int32_t>::max();
    static constexpr int32_t noUid = -1;

    struct MailButton {
        int32_t rid = 0; // the text id of its caption
        std::string url;
    };

    // In the player's language, if it comes from a template.
    std::string Title() const;
    std::string Desc() const;

    int32_t uid = noUid;
    Type type = Type::Initial;
    bool isTemplate = true;
    int32_t title = 0, desc = 0;
    std::string titleStr, descStr;
    int32_t time = noTime; // its age in minutes
    std::vector<Shared<LocalReward>> reward;
    std::optional<MailButton> button;
    bool hasReadIt = false;
};

class AllEmailModel final : public TemplateForContainer<AllEmailModel, EmailInfo> {
public:
    using Mails = std::vector<Shared<EmailInfo>>;

    void InitContainer() override;
    void ClearMQWhileClose() override { subscriptions.Clear(); }
    int32_t GetComparer(const EmailInfo& a, const EmailInfo& b) const override;

    int32_t GetHasNotRead() const;
    Mails GetAllRewardEmails() const;
    // The plain ones that are read.
    Mails GetDeleteEmails() const;
    // From the list only, and until it is built anew.
    void Remove(const Mails& mails);
    void Tell() const;

private:
    void SetRewardEmails();
    void AddInitialMails();
    void AddRewardMail(const pb::RewardMailDTO& record);
    // None, and a line in the log, when there is no such template.
    Shared<EmailInfo> AddMail(int32_t rid);

    // One word from the server may change several fields.
    OnceAFrame rebuild{this, &AllEmailModel::SetRewardEmails};
    Subscriptions subscriptions;
};

} // namespace varno
