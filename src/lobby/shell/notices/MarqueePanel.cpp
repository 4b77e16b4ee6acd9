#include "lobby/shell/notices/MarqueePanel.h"

#include "core/events/EventManager.h"
#include "data/UISpriteUtility.h"
#include "engine/time/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "game/states/GameManager.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {
namespace {

bool IsForHere(int32_t popupType) {
    const StateMachine& game = GameManager::instance().stateMachine;
    if (game.IsIn(EStateType::LobbyState)) return popupType == pb::BOTH || popupType == pb::OUT_FIGHT;
    if (game.IsIn(EStateType::BattleState)) return popupType == pb::BOTH || popupType == pb::IN_FIGHT;
    return false;
}

} // namespace

DESCRIBE(MarqueePanel, UIComponent) {}

bool MarqueePanel::Init() {
    contentTrans = Widget<Rectangle>(EWidget::Content);
    SetActive(false);
    return true;
}

void MarqueePanel::RegisterListener() {
    Listen(ProxyModelIndex::GameSystemPM_marqueeTrigger, &MarqueePanel::OnMarqueeUpdate);
    Listen(EventID::Exit_Lobby, [this] { StopAndDrop(pb::OUT_FIGHT); });
    Listen(EventID::Exit_Battle, [this] { StopAndDrop(pb::IN_FIGHT); });
}

void MarqueePanel::OnMarqueeUpdate(const ProxyModelUpdateEvent& event) {
    const auto message = event.attachData.Get<pb::MarqueeDTO>();
    if (!message || !IsForHere(message->popuptype())) return;
    if (std::optional<MarqueeInfo> info = MarqueeInfo::Adapt(*message)) AddInfo(*std::move(info));
}

void MarqueePanel::AddInfo(MarqueeInfo info) {
    const auto place = std::ranges::upper_bound(infoList, info.priority, std::greater(), &MarqueeInfo::priority);
    infoList.insert(place, std::move(info));
    if (!IsActive()) StartNextScroll();
}

void MarqueePanel::StartNextScroll() {
    SetActive(!infoList.empty());
    if (infoList.empty()) return;
    Show(infoList.front());
    if (--infoList.front().count < 1) infoList.erase(infoList.begin());

    // The content is held by its right end, so this is just outside the strip.
    Layout::RebuildNow(*contentTrans);
    const float start = Widget<Rectangle>(EWidget::Mask)->Width() + contentTrans->Width();
    contentTrans->SetAnchoredPosition({start, contentTrans->AnchoredPosition().y});
}

void MarqueePanel::Show(const MarqueeInfo& info) {
    Widget<Text>(EWidget::Text)->SetString(info.textStr);
    for (int32_t i = 0; i < playerCount; ++i) {
        const Ref<Image> flag = Widget<Image>(Slot(EWidget::Flag1, i));
        const Ref<Text> name = Widget<Text>(Slot(EWidget::Name1, i));
        const bool isTaken = i < std::ssize(info.playerInfoList);
        flag->Object().SetActive(isTaken);
        name->Object().SetActive(isTaken);
        if (!isTaken) continue;
        const MarqueeInfo::Winner& winner = info.playerInfoList[static_cast<size_t>(i)];
        flag->SetSprite(UISpriteUtility::GetNationSprite(winner.nation));
        name->SetString(winner.name);
    }
}

void MarqueePanel::OnFrame() {
    contentTrans->SetAnchoredPosition(contentTrans->AnchoredPosition() + Velocity * Time::Delta());
    if (contentTrans->AnchoredPosition().x < 0) StartNextScroll();
}

void MarqueePanel::StopAndDrop(int32_t type) {
    std::erase_if(infoList, [type](const MarqueeInfo& info) { return info.type == type; });
    SetActive(false);
}

} // namespace varno
