#pragma once

// Sets a titan that the player might try beside the one that everybody has. It only shows: the server knows neither
// trials nor this purchase.

#include "economy/shop/titans/TitanTrialOffer.h"
#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"
#include "ui/motion/ShowCharacter.h"

#include <array>

namespace varno {

class ModelRotate;

class TitanAdvGetPop final : public UIBase<TitanAdvGetPop> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::titanAdvGetPath;
    enum class EWidget { close, Left, Right, BtnBuy, BtnFree, GoldNum, FreeText };
    // Of Left and Right.
    enum class ESide { Name, Fire, Life, Speed };

    // TitanAdvGet_Closed follows when it is left, in whatever way, or at once when there is nothing to offer after that
    // mode.
    static void OpenPanelCheck(int32_t fightMode);

    WindowKind KindOfWindow() const override { return WindowKind::Below; }
    void SetActive(bool isActive) override;
    void Close() override;
    void OnShown() override;
    void OnHidden() override;
    void OnFrame() override;

private:
    void SetUIObject() override;
    void OnEndOfInit() override;

    bool TitanModeCheck();
    void OpenPanel();
    void MakeCamera();
    void ShowSide(EWidget side, const TitanItem& titan);
    void ShowModel(EWidget side, int32_t titanRid);

    void ClickFree();
    void ClickBuy();

    std::vector<Shared<TitanItem>> titanList;
    TitanTrialOffer offer;
    // Also while another panel covers it.
    bool isOpen = false;
    ShowCharacter mShowCharacter;
    Ref<GameObject> cameraObj;
    Ref<ModelRotate> modelRotate;
    // Left and right.
    std::array<Ref<GameObject>, 2> titanObjs;
};

} // namespace varno
