#pragma once

// What lies over the preview: the name of what is shown or a word about it, a pilot's price, a titan's pages, and the
// place where a finger turns the model. The shop and the screen of pilots, hats and backpacks share the one there is.
//
//     descWidget = CreateScreen<ShopDescWidget>();
//     descWidget->SetActive(true); // the preview too

#include "ui/UIComponent.h"

namespace varno {

class HeroPriceComponent;
class LocalizationText;
class ShopItemBase;
class TitanShowRootComponent;
struct HeroInfo;
enum class EShopItemType : int32_t;

class ShopDescWidget final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Lobby/Prefabs/ShopDescPanel";
    enum class EWidget { NameText, DescText, TouchArea, BtnContain, TitanContain };

    void SetActive(bool isActive) override;

    // May be none.
    void SetItem(const Shared<ShopItemBase>& item);
    void SetDescprib(int32_t textId);
    void HeroSkillSetPanel(bool isShown);

    // With `forward` the pilot shows his back.
    void SetAvatar(int32_t rid, bool forward);
    void SetParachute(int32_t baseRid, int32_t patternRid);

private:
    bool Init() override;
    void RegisterListener() override;
    void RefressUI(const Shared<HeroInfo>& hero);

    Ref<LocalizationText> nameText;
    Ref<LocalizationText> descText;
    Ref<HeroPriceComponent> BtnContain;
    Ref<TitanShowRootComponent> TitanContain;
    EShopItemType ItemTypeShow{};
};

} // namespace varno
