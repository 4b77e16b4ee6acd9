/*
 * Lets the player choose a flag, either for a new character or to change the present one. A
 * touched cell leads to Select, which keeps the choice, shows its sprite and redraws the list.
 * ClickOK only hands the choice on as an event, while ClickOKChange asks the server and
 * AnnounceChange waits for the new nation to arrive.
 */
#include "lobby/login/SelectCountry.h"

#include "common_generated.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "lobby/LobbyEvents.h"
#include "lobby/login/FlagCell.h"
#include "net/session/requests/AccountRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/list/UIGridAdapter.h"

#include <algorithm>

namespace varno {

DESCRIBE(SelectCountry, UIComponent) {}

bool SelectCountry::Init() {
    NoFalg = Widget<Image>(EWidget::NoFalg);
    FlagList = AddGrid<FlagCell>(EWidget::FlagList);
    BtnCancel = OptionalWidget(EWidget::BtnCancel);
    OnClick(EWidget::BtnSelect, &SelectCountry::ClickOK);
    OnClick(EWidget::BtnSelectChange, &SelectCountry::ClickOKChange);
    if (BtnCancel) OnClick(BtnCancel, [this] { SetActive(false); });
    CreatCountryList();
    // The list must be filled first, as at(0) throws on an empty one. The first entry is the one
    // with the lowest priority number.
    Select(countryList.at(0));
    SetActive(false);
    return true;
}

void SelectCountry::RegisterListener() {
    Listen(EventID::SelectFlag, &SelectCountry::OnFalgCellSeleceted);
    Listen(openedBy, [this] { SetActive(true); });
    Follow(ProxyModelIndex::PlayerPM_nation, &SelectCountry::AnnounceChange);
}

void SelectCountry::CreatCountryList() {
    for (const auto& [rid, row] : StaticDataManager::instance().GetCountryMap()) {
        const Shared<Country>& country = countryList.emplace_back(MakeShared<Country>());
        country->rid = rid;
        country->name = row->Name();
        country->priority = row->Priority();
        country->sprite = UISpriteUtility::GetNationSprite(rid);
    }
    // Ascending, so priorities 3, 1, 2 are shown as 1, 2, 3.
    std::ranges::sort(countryList, {}, [](const Shared<Country>& country) { return country->priority; });
}

void SelectCountry::ChangeStateAndInit(States state) {
    Widget(EWidget::BtnSelect)->SetActive(state == States::Create);
    Widget(EWidget::BtnSelectChange)->SetActive(state == States::Change);
    const auto own = std::ranges::find(countryList, Models().PlayerPM()->nation, &Country::rid);
    // A nation that isn't in the list leaves the selection alone.
    if (state == States::Change && own != countryList.end()) Select(*own);
}

void SelectCountry::Select(Shared<Country> chosen) {
    selectCountry = std::move(chosen);
    NoFalg->SetSprite(selectCountry->sprite);
    // Compares pointers, so the choice must be an entry of countryList; otherwise no flag is
    // marked.
    for (const Shared<Country>& country : countryList) country->seleted = country == selectCountry;
    FlagList->Refresh(countryList);
}

void SelectCountry::OnFalgCellSeleceted(const Ref<FlagCell>& cell) { Select(cell->country); }

void SelectCountry::ClickOK() {
    EventManager::instance().BroadCast(EventID::FlagHasSelected, selectCountry);
    SetActive(false);
}

void SelectCountry::ClickOKChange() {
    // Noted before the request, so that AnnounceChange can tell the old nation from the new one.
    nationBefore = Models().PlayerPM()->nation;
    ChangeNation(selectCountry->rid);
    if (BtnCancel) SetActive(false);
}

void SelectCountry::AnnounceChange() {
    constexpr int32_t nationChangedText = 19475;
    // Reports only a change that was asked for here. With 3 noted, an update that still says 3
    // keeps waiting; one that says 5 is announced, and the reset keeps it from being announced
    // twice.
    if (!nationBefore || nationBefore == Models().PlayerPM()->nation) return;
    nationBefore.reset();
    EventManager::instance().BroadCast(EventID::LobbyIdNotify, nationChangedText);
}

} // namespace varno
