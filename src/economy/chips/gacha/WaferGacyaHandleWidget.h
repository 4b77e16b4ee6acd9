#pragma once

// The screen of a roll. The strip starts when the request leaves and stops on what the server has drawn; a touch
// hurries it. A roll that is refused or gets no answer ends without a prize, and an answer that comes after that is
// listed by the gain dialog.

#include "economy/chips/gacha/WaferRollStrip.h"
#include "ui/UIComponent.h"

namespace varno {

class ProxyModelUpdateEvent;
class WaferGacyaSelectBtn;

class WaferGacyaHandleWidget final : public UIComponent {
public:
    // Winner frames the middle of the strip once the prize is there.
    enum class EWidget { Grid, GacyaBtn1, GacyaBtn2, Mask, TouchMask, Title, Winner };

    void SetActive(bool isActive) override;
    void OnFrame() override;
    void OnHidden() override;

private:
    bool Init() override;
    void RegisterListener() override;
    void OnReady();
    void OnGacyaStart(const Shared<WaferGacyaSelectBtnInfo>& button);
    void OnRollChipsUpdate(const ProxyModelUpdateEvent& event);
    void MoveStrip();
    void EndRoll(bool hasLanded);
    void ShowButtons();
    // A roll is asked for, and what was won is not known yet.
    bool Waits() const { return strip.IsRolling() && gainItemList.empty(); }

    std::array<Ref<WaferGacyaSelectBtn>, 2> btns;
    Ref<UIGridAdapter> gridAdapter;
    WaferRollStrip strip;
    const WaferGacyaSelectGroupInfo* groupInfo = nullptr;
    WaferGacyaItems gainItemList;
    float waited = 0;
};

} // namespace varno
