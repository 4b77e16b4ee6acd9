#include "lobby/mail/EmailCell.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/text/TextUnits.h"
#include "engine/ui/Text.h"
#include "lobby/LobbyEvents.h"
#include "lobby/mail/AllEmailModel.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(EmailCell, UICellTemp) {}

void EmailCell::SetCell(const ListItem& item) {
    emailInfo = item.Record<EmailInfo>();
    Refress();
}

void EmailCell::Refress() {
    constexpr int32_t longestTitle = 15;
    Widget(EWidget::Open)->SetActive(emailInfo->hasReadIt);
    Widget(EWidget::Close)->SetActive(!emailInfo->hasReadIt);
    Widget(EWidget::Attachment)->SetActive(emailInfo->type == EmailInfo::Type::Attachment);
    const std::string title = emailInfo->Title();
    Widget<Text>(EWidget::Title)
        ->SetString(TextLength(title) >= longestTitle ? CutText(title, longestTitle) + "..." : title);
    ShowAge(emailInfo->time);
}

void EmailCell::ShowAge(int32_t minutes) {
    constexpr int32_t hour = 60, day = 24 * hour;
    constexpr struct {
        int32_t below, textId, unit;
    } ages[] = {
        {2, 16059, 1}, {hour, 16060, 1}, {day, 16061, hour}, {7 * day, 16062, day}, {EmailInfo::noTime, 16090, day}};
    const Ref<LocalizationText> text = Widget<LocalizationText>(EWidget::Time);
    for (const auto& [below, textId, unit] : ages) {
        if (minutes < below) return text->Format(textId, {minutes / unit});
    }
    text->SetText("");
}

void EmailCell::OnCellClicked(UIEvent*) {
    EventManager::instance().BroadCast(EventID::MailCellSelected, Ref<EmailCell>(this));
    EventManager::instance().BroadCast(EventID::EVT_OPEN_MAIL);
}

} // namespace varno
