#pragma once

#include "protocol/Messages.h"
#include "ui/UIComponent.h"

namespace varno {

// Lists what the player has just been given.
class GetItemDialog final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Common/Prefabs/GetItemDialog";
    enum class EWidget { Grid, ConfirmBtn, AgainBtn };

    // These open it, unless the pack is missing or empty. After a video it may offer another one.
    static void ShowItem(const pb::GoodsExchangePackDTO* pack) { Show(pack, false); }
    static void ShowAdv(const pb::GoodsExchangePackDTO* pack) { Show(pack, true); }

private:
    static void Show(const pb::GoodsExchangePackDTO* pack, bool offersVideo);
    bool Init() override;
    void Confirm();

    Ref<UIGridAdapter> grid;
};

} // namespace varno
