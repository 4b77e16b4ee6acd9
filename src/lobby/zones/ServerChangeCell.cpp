/*
 * Draws one zone and keeps its ping current. SetCell binds the cell to an entry; OnFrame then
 * looks up that zone's measurement and redraws only when the whole number has changed. The ping is
 * written into the shared entry, so the colours and the click go by the number that is shown.
 */
#include "lobby/zones/ServerChangeCell.h"

#include "engine/base/Numbers.h"
#include "engine/time/Random.h"
#include "engine/ui/Text.h"
#include "lobby/zones/ServerChangeContain.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/UIImage.h"

#include <algorithm>

namespace varno {

namespace {
bool Answers(const ServerChangeInfo& zone) { return zone.pingNum < CheckPing::noAnswer; }
} // namespace

DESCRIBE(ServerStateComponent, UIComponent) {}
DESCRIBE(ServerChangeCell, UICellTemp) {}

void ServerStateComponent::SetState(bool doub, bool quatra) {
    Widget(EWidget::Double)->SetActive(doub);
    Widget(EWidget::Quadra)->SetActive(quatra);
}

void ServerStateComponent::SetColor(Color color) {
    for (const EWidget icon : {EWidget::Solo, EWidget::Double, EWidget::Quadra}) Widget<UIImage>(icon)->SetColor(color);
}

void ServerChangeCell::SetUIObject() { contain = AddWidget<ServerStateComponent>(EWidget::contain); }

void ServerChangeCell::SetCell(const ListItem& item) {
    const Shared<ServerChangeInfo> before = std::exchange(info, item.Record<ServerChangeInfo>());
    // Forgetting the old measurement makes OnFrame fill in the new entry's ping even if both zones
    // measure the same, say 80 and 80.
    if (info != before) prePing.reset();
    Widget(EWidget::NowSelect)->SetActive(info->isNowSelect);
    Widget(EWidget::selected)->SetActive(ServerChangeContain::GetInstance().IsSelectedElement(*info));
    Widget<LocalizationText>(EWidget::serverName)->SetId(info->ServerName);
    contain->SetState(info->isDoubleOpen, info->isQuatraOpen);
    ShowPing();
}

void ServerChangeCell::OnFrame() {
    if (!info) return;
    const auto& zones = CheckPing::instance().mPingCtxs;
    // Matched by zone and not by id: the fake entry has the id of AP but the zone US, and so gets
    // the American measurement.
    const auto zone = std::ranges::find_if(
        zones, [this](const auto& each) { return CheckPing::Zone2Type(each->msZone) == info->zone; });
    if (zone == zones.end()) return;
    const int32_t ping = engine::ToInteger((*zone)->mfTime);
    if (std::exchange(prePing, ping) == ping) return;
    // The test above compares the bare measurement, so the random part is drawn once per change. A
    // fake zone measured at 120 might show 131 and keeps that number until the 120 changes.
    info->pingNum = ping + (info->isFake ? engine::Random::Shared().Int(5, 20) : 0);
    ShowPing();
}

void ServerChangeCell::ShowPing() {
    constexpr Color grey{0.5f, 0.5f, 0.5f}, orange{0.95f, 0.65f, 0.12f};
    const Ref<Text> ping = Widget<Text>(EWidget::serPing);
    ping->SetString(std::to_string(info->pingNum));
    ping->SetColor(ServerChangeContain::GetColorByPingNum(info->pingNum));
    Widget<LocalizationText>(EWidget::serverName)->SetColor(Answers(*info) ? Color{} : grey);
    contain->SetColor(Answers(*info) ? orange : grey);
}

void ServerChangeCell::OnCellClicked(UIEvent*) {
    if (Answers(*info)) ServerChangeContain::GetInstance().SetSelectedElement(info);
}

} // namespace varno
