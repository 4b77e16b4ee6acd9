#include "lobby/mail/EmailRoot.h"

#include "core/events/EventManager.h"
#include "engine/ui/Text.h"
#include "lobby/LobbyEvents.h"
#include "lobby/mail/AllEmailModel.h"

namespace varno {

DESCRIBE(EmailRoot, UIComponent) {}

void EmailRoot::SetUIObject() { AllEmailModel::GetInstance().InitContainer(); }

void EmailRoot::RegisterListener() { Listen(EventID::MailBox_Closed, &EmailRoot::Refress); }

void EmailRoot::Refress() {
    const int32_t unread = AllEmailModel::GetInstance().GetHasNotRead();
    Widget<Text>(EWidget::num)->SetString(unread < 100 ? std::to_string(unread) : "99+");
    Widget(EWidget::redPoint)->SetActive(unread > 0);
}

void EmailRoot::Close() {
    UIComponent::Close();
    AllEmailModel::GetInstance().ClearMQWhileClose();
    AllEmailModel::GetInstance().ClearConitainer();
}

} // namespace varno
