/*
 * Keeps a list of chosen chips in step with the mark that each chip carries, and turns the list
 * into the experience shown by the level widget. OnReady sets the chip to be levelled, UpdateList
 * gathers the candidates, and touches and the automatic choice both go through Select. Select may
 * put a chip on hold in cachedComposeInfo and raise a warning, whose reply calls Select again. The
 * request carries only uids; the choice stays as it is until OnExpChanged reports the edited chip
 * and clears it.
 */
#include "economy/chips/compose/WaferComposePanel.h"

#include "economy/chips/compose/WaferComposeLevelWidget.h"
#include "economy/chips/compose/WaferComposeRightCell.h"
#include "economy/chips/compose/WaferComposeTabList.h"
#include "economy/chips/face/WaferView.h"
#include "economy/chips/model/WaferModel.h"
#include "lobby/LobbyEvents.h"
#include "net/session/requests/ChipRequests.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/window/WaitingPanel.h"

#include <algorithm>

namespace varno {

DESCRIBE(WaferComposePanel, UIComponent) {}

namespace {

constexpr int32_t EmptySelect = 70253;
// Up to this quality nobody misses a chip.
constexpr int32_t CheckQuality = 2;

bool IsCheap(const WaferInfo& chip) {
    // An Exp chip passes whatever its quality. Another of quality 2 passes with 0 experience, but
    // not with 10, since that would be lost without a question.
    return chip.Type() == EWaferType::Exp || (chip.Quality() <= CheckQuality && chip.Exp() <= 0);
}

} // namespace

bool WaferComposePanel::Init() {
    gridAdapter = AddGrid<WaferComposeRightCell>(EWidget::ItemList);
    AddWidget<WaferComposeTabList>(EWidget::TabList);
    levelWidget = AddWidget<WaferComposeLevelWidget>(EWidget::LevelRoot);
    targetView = AddWidget<WaferView>(EWidget::TargetCell);
    originView = AddWidget<WaferView>(EWidget::OriginCell);
    warnDialog = AddWidget<WaferComposeWarnDialog>(EWidget::WarnDialog);
    OnClick(EWidget::ComposeBtn, &WaferComposePanel::OnComposeBtnClick);
    OnClick(EWidget::AutoPutBtn, &WaferComposePanel::OnAutoPutBtnClick);
    return true;
}

void WaferComposePanel::RegisterListener() {
    Listen(EventID::WaferCompose_Ready, &WaferComposePanel::OnReady);
    Listen(EventID::WaferPanel_ComposeTab_Click, &WaferComposePanel::OnTabChanged);
    // Only asks for an update, where a change of PilotPM rebuilds the list at once.
    Listen(EventID::Wafer_Added, [this] { update.Ask(); });
    Listen(EventID::Wafer_Removed, &WaferComposePanel::OnWaferRemoved);
    Listen(ProxyModelIndex::PilotPM, &WaferComposePanel::UpdateList);
    Listen(EventID::WaferCompose_Warn_Reply, &WaferComposePanel::OnWarnReply);
    Listen(EventID::WaferPanel_ComposeList_Item_Clicked, &WaferComposePanel::OnComposeItemClicked);
    Listen(EventID::Wafer_ExpChanged, &WaferComposePanel::OnExpChanged);
}

void WaferComposePanel::SetActive(bool isActive) {
    if (!isActive) {
        // The reply to Cancel drops the chip on hold. The marks sit on the chips themselves and
        // would outlast this screen, so they are taken off as well.
        warnDialog->Cancel();
        ClearSelect();
    }
    UIComponent::SetActive(isActive);
}

void WaferComposePanel::OnReady(const Shared<WaferInfo>& chip) {
    // This has to come first: it makes the screen active, and UpdateList, which OnTabChanged calls
    // below, does nothing on an inactive one.
    EventManager::instance().BroadCast(EventID::WaferPanel_TopWidget_Changed, Ref<UIComponent>(this));
    editingWaferInfo = chip;
    originView->SetInfo(chip);
    levelWidget->SetInfo(chip);
    targetView->SetActive(false);
    // The tab of the last visit is kept, but the list starts from its beginning.
    OnTabChanged(tabIndex);
}

void WaferComposePanel::OnTabChanged(int32_t index) {
    tabIndex = index;
    gridAdapter->Rewind();
    UpdateList();
}

void WaferComposePanel::OnWaferRemoved(int32_t uid) {
    // A hidden screen has no choice to repair, and its list is built anew by OnReady.
    if (!IsActive()) return;
    // Without the edited chip there is nothing left to level, so the equip screen is called to the
    // front.
    if (editingWaferInfo->uid == uid) return EventManager::instance().BroadCast(EventID::WaferEquip_Open);
    // Otherwise a later yes would choose a chip that is gone.
    if (cachedComposeInfo && cachedComposeInfo->uid == uid) warnDialog->Cancel();
    // The bar moves only if the chip was among the chosen ones; the loss of a mere candidate
    // leaves the sum as it was.
    if (std::erase_if(composeList, [uid](const Shared<WaferInfo>& chip) { return chip->uid == uid; }) > 0) {
        levelWidget->StartLerp(ComposedExp());
    }
    targetView->SetActive(false);
    update.Ask();
}

void WaferComposePanel::UpdateList() {
    if (!IsActive()) return;
    infoList = WaferModel::instance().InfoList();
    std::erase_if(infoList, [this](const Shared<WaferInfo>& chip) {
        // Tab 0 takes every type, so the types are shifted by one: the type with value 2 belongs
        // to tab 3.
        const bool isOfTab = tabIndex == 0 || static_cast<int32_t>(chip->Type()) + 1 == tabIndex;
        // A chip cannot be fed to itself, and one that is in use on a page is not offered.
        return !isOfTab || chip == editingWaferInfo || chip->EquipedCount() > 0;
    });
    std::ranges::sort(infoList, WaferInfo::SortCompose);
    Widget(EWidget::Empty)->SetActive(infoList.empty());
    gridAdapter->Refresh(infoList);
    gridAdapter->ReturnIntoList();
}

void WaferComposePanel::OnComposeItemClicked(const Shared<WaferInfo>& chip) {
    Select(chip, !chip->isSelectedInUnComposedList.Value());
}

void WaferComposePanel::Select(const Shared<WaferInfo>& chip, bool isChosen) {
    // The touched chip is shown even if it is then refused, put on hold or taken out of the
    // choice.
    targetView->SetActive(true);
    targetView->SetInfo(chip);
    if (isChosen) {
        // A chip chosen twice would be in composeList twice and count double. Once the limit is
        // reached nothing more is added, but chips can still be taken out.
        if (IsExpMax() || chip->isSelectedInUnComposedList.Value()) return;
        if (const EWaferComposeWarnType warning = CanAdd(*chip); warning != EWaferComposeWarnType::None) {
            // The chip is neither listed nor marked yet. OnWarnReply finds it here and calls
            // Select again if the player agrees.
            cachedComposeInfo = chip;
            return EventManager::instance().BroadCast(EventID::WaferCompose_Warn, warning);
        }
        composeList.push_back(chip);
    } else {
        std::erase(composeList, chip);
    }
    chip->isSelectedInUnComposedList.SetValue(isChosen);
    levelWidget->StartLerp(ComposedExp());
}

EWaferComposeWarnType WaferComposePanel::CanAdd(const WaferInfo& chip) const {
    // One question is enough for a chip.
    if (cachedComposeInfo || chip.Type() == EWaferType::Exp) return EWaferComposeWarnType::None;
    // Quality is asked about first. A chip of quality 3 and level 2 raises only that question, and
    // the one about level comes up for it only when skipQuality is set.
    if (!skipQuality && chip.Quality() > CheckQuality) return EWaferComposeWarnType::Quality;
    return !skipLevel && chip.Level() >= 2 ? EWaferComposeWarnType::Level : EWaferComposeWarnType::None;
}

void WaferComposePanel::OnWarnReply(EWaferComposeWarnType type, bool isConfirmed, bool skip) {
    (type == EWaferComposeWarnType::Quality ? skipQuality : skipLevel) = skip;
    // cachedComposeInfo must still be set during this call, as CanAdd takes it as the sign that
    // the player was asked. Cleared earlier, it would leave Select without a chip.
    if (isConfirmed) Select(cachedComposeInfo, true);
    cachedComposeInfo = nullptr;
}

void WaferComposePanel::OnAutoPutBtnClick() {
    for (const Shared<WaferInfo>& chip : infoList) {
        // Checked before each chip, so the last one may overshoot: with a limit of 1000 and 990
        // reached, a chip worth 100 is still taken, and the loop ends at 1090. The order is that
        // of SortCompose.
        if (IsExpMax()) return;
        if (IsCheap(*chip)) Select(chip, true);
    }
}

void WaferComposePanel::ClearSelect() {
    // The marks go first, while the list still knows which chips carry them.
    for (const Shared<WaferInfo>& chip : composeList) chip->isSelectedInUnComposedList.SetValue(false);
    composeList.clear();
}

float WaferComposePanel::ComposedExp() const {
    // Summed anew on each call, so there is no running total that could drift from composeList.
    auto exp = static_cast<float>(editingWaferInfo->Exp());
    for (const Shared<WaferInfo>& chip : composeList) exp += chip->ComposeExp();
    return exp;
}

bool WaferComposePanel::IsExpMax() const {
    return ComposedExp() >= static_cast<float>(editingWaferInfo->staticInfo.MaxExp());
}

void WaferComposePanel::OnComposeBtnClick() {
    // An empty choice gives a notice and sends no request.
    if (composeList.empty()) return EventManager::instance().BroadCast(EventID::LobbyIdNotify, EmptySelect);
    std::vector<int32_t> deadUids;
    for (const Shared<WaferInfo>& chip : composeList) deadUids.push_back(chip->uid);
    LevelUpTitanChip(editingWaferInfo->uid, deadUids);
    // Closed again by OnExpChanged, once the new experience of this very chip arrives.
    WaitingPanel::TryOpen(WaitingID::WaferCompose);
}

void WaferComposePanel::OnExpChanged(int32_t uid, int32_t) {
    if (!editingWaferInfo || editingWaferInfo->uid != uid) return;
    WaitingPanel::TryClose(WaitingID::WaferCompose);
    ClearSelect();
    // Sets the bar to the chip's new experience at once, without counting, and makes its new level
    // the one to compare with.
    levelWidget->SetInfo(editingWaferInfo);
}

} // namespace varno
