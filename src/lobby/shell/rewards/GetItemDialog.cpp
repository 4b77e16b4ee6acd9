#include "lobby/shell/rewards/GetItemDialog.h"

#include "core/events/EventManager.h"
#include "economy/adverts/LobbyAdvBtn.h"
#include "ui/Screens.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/ItemIcon.h"
#include "ui/widget/LocalReward.h"

#include "varno_pb.pb.h"

namespace varno {
namespace {

class GetItemCell final : public UICell {
public:
    enum class EWidget { Icon, Count, NameText, SolidIcon };

    void SetCell(const ListItem& item) override {
        const Shared<LocalReward> goods = item.Record<LocalReward>();
        SetSpriteByItemRid(Widget<UIImage>(EWidget::Icon), goods->GetUniqueID());
        SetSpriteByItemRid(Widget<Image>(EWidget::SolidIcon), goods->GetUniqueID());
        Widget<Text>(EWidget::Count)->SetString(std::to_string(goods->num));
        Widget<LocalizationText>(EWidget::NameText)->SetId(goods->nameId);
    }
};

DESCRIBE(GetItemCell, UICell) {}

} // namespace

DESCRIBE(GetItemDialog, UIComponent) {}

bool GetItemDialog::Init() {
    grid = AddGrid<GetItemCell>(EWidget::Grid);
    AddWidget<LobbyAdvBtn>(EWidget::AgainBtn)->SetHideInCd(true);
    OnClick(EWidget::ConfirmBtn, &GetItemDialog::Confirm);
    return true;
}

void GetItemDialog::Show(const pb::GoodsExchangePackDTO* pack, bool offersVideo) {
    if (!pack || pack->goods().empty()) return;
    std::vector<Shared<LocalReward>> list;
    for (const pb::GoodsExchangeDTO& goods : pack->goods()) list.push_back(RewardOfItem(goods.rid(), goods.count()));
    const Ref<GetItemDialog> dialog = OpenScreen<GetItemDialog>();
    dialog->Widget<LobbyAdvBtn>(EWidget::AgainBtn)->SetAlwaysHide(!offersVideo);
    dialog->grid->Refresh(std::move(list));
}

void GetItemDialog::Confirm() {
    SetActive(false);
    EventManager::instance().BroadCast(EventID::GetItemDialog_Closed);
}

} // namespace varno
