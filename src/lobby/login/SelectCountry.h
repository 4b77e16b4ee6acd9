#pragma once

// The choice of a flag to fight under: a window of its own for a new player, later a page of the lobby's menu.

#include "core/events/EventID.h"
#include "engine/ui/Image.h"
#include "ui/UIComponent.h"

#include <optional>

namespace varno {

class FlagCell;
struct Country;

class SelectCountry final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Login/Prefabs/ChooseCountry";
    static constexpr Event openedBy = EventID::CountryFlagOpen;
    enum class EWidget { NoFalg, FlagList, BtnSelect, BtnSelectChange, BtnCancel };
    enum class States { Create, Change };

    // A change begins with the player's own flag. Otherwise the selection stays as it is.
    void ChangeStateAndInit(States state);
    const Shared<Country>& GetSelectedCountry() const { return selectCountry; }

private:
    bool Init() override;
    void RegisterListener() override;

    void CreatCountryList();
    void Select(Shared<Country> chosen);
    void OnFalgCellSeleceted(const Ref<FlagCell>& cell);
    void ClickOK();
    void ClickOKChange();
    void AnnounceChange();

    Ref<Image> NoFalg;
    Ref<UIGridAdapter> FlagList;
    // A page has none.
    Ref<GameObject> BtnCancel;
    std::vector<Shared<Country>> countryList;
    Shared<Country> selectCountry;
    std::optional<int32_t> nationBefore; // until the server has changed it, if he has asked for that
};

} // namespace varno
