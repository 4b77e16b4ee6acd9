/*
 * Shows the default titan beside one picked by TitanTrialOffer, each with a name, sliders and a
 * model. OpenPanelCheck creates the screen, and TitanModeCheck picks the offer from titanList,
 * which OnEndOfInit fills from the shop's table. OpenPanel then fills both sides, making the
 * camera on first use, and the buttons act on the stored offer. The flag isOpen ties the closing
 * event to a real opening, so that it goes out once and not at each hiding.
 */
#include "economy/shop/titans/TitanAdvGetPop.h"

#include "core/events/EventManager.h"
#include "core/objects/Inventory.h"
#include "core/objects/MonoExtension.h"
#include "data/StaticDataManager.h"
#include "economy/money/CashCheckTools.h"
#include "economy/shop/ShopPanel.h"
#include "economy/shop/model/TitanItem.h"
#include "economy/showroom/Stand.h"
#include "economy/showroom/TitanShowComponent.h"
#include "economy/supply/AdvSupplyPanel.h"
#include "engine/physics/BoxCollider.h"
#include "engine/picture/Camera.h"
#include "engine/ui/control/Slider.h"
#include "game/utility/Fighters.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/AdmobCtrl.h"
#include "ui/motion/ModelRotate.h"
#include "ui/text/LocalizationText.h"

#include "common_generated.h"
#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TitanAdvGetPop, UIComponent) {}

namespace {

int32_t DefaultTitanRid() { return StaticDataManager::instance().GetGameConfig()->DefaultTitan(); }

// None when he called none.
std::optional<int32_t> GetLastFightTitanId() {
    const auto& scene = Models().FightScenePM();
    const auto record = scene ? scene->remotePlayers.Get(JovUtility::GetHostPlayerId()) : nullptr;
    // A rid of 0 or less counts as no titan, just like a missing scene, record or spawnTitan.
    if (!record || !record->spawnTitan || record->spawnTitan->rid <= 0) return {};
    return record->spawnTitan->rid;
}

} // namespace

// A mode that IsTitanModel turns down creates no screen, and a screen without an offer stays
// hidden. Both cases send the closing event from here, so that whoever waits for it can go on.
void TitanAdvGetPop::OpenPanelCheck(int32_t fightMode) {
    const Ref<TitanAdvGetPop> pop = AdvSupplyPanel::IsTitanModel(fightMode) ? CreateScreen<TitanAdvGetPop>() : nullptr;
    if (!pop || !pop->TitanModeCheck()) EventManager::instance().BroadCast(EventID::TitanAdvGet_Closed);
}

void TitanAdvGetPop::SetUIObject() {
    OnClick(EWidget::close, [this] { ReturnPanelContainer::ReturnAndHide(*this); });
    OnClick(EWidget::BtnBuy, &TitanAdvGetPop::ClickBuy);
    OnClick(EWidget::BtnFree, &TitanAdvGetPop::ClickFree);
    // Sends no closing event, as isOpen is still false.
    SetActive(false);
}

void TitanAdvGetPop::OnEndOfInit() {
    for (const auto& [rid, row] : StaticDataManager::instance().getShopTitanMap()) {
        titanList.push_back(MakeShared<TitanItem>());
        // There is no server data here, so the entries rest on the tables alone.
        titanList.back()->Adapt(*row, nullptr);
        TitanItem::SetAdvMessage(*titanList.back());
    }
}

bool TitanAdvGetPop::TitanModeCheck() {
    const auto chosen = TitanTrialOffer::Choose(titanList, DefaultTitanRid(), GetLastFightTitanId());
    if (!chosen) return false;
    offer = *chosen;
    OpenPanel();
    return true;
}

void TitanAdvGetPop::OpenPanel() {
    constexpr int32_t freeTextID[] = {19375, 19374, 18214}; // by FreeBtnType
    if (!cameraObj) MakeCamera();
    // Without an entry for the default titan the left side is hidden, and the offer stands alone.
    const auto usual = std::ranges::find(titanList, DefaultTitanRid(), &TitanItem::GetUniqueID);
    Widget(EWidget::Left)->SetActive(usual != titanList.end());
    if (usual != titanList.end()) ShowSide(EWidget::Left, **usual);
    ShowSide(EWidget::Right, *offer.titan);

    Widget<Text>(EWidget::GoldNum)->SetString(std::to_string(offer.titan->cash1));
    // A price of 0 or less means that the titan cannot be had for gold, so the button goes.
    Widget(EWidget::BtnBuy)->SetActive(offer.titan->cash1 > 0);
    Widget<LocalizationText>(EWidget::FreeText)->SetId(freeTextID[static_cast<size_t>(offer.btnType)]);
    if (!Object().Active()) SetPanelType(PanelType::SecondaryPanel);
    // From here on, a hiding that finds the panel off the return stack counts as closing.
    isOpen = true;
    SetActive(true);
}

void TitanAdvGetPop::MakeCamera() {
    Ref<Camera> camera;
    // The camera comes back through the argument. If it is null, modelRotate stays unset too,
    // which OnFrame allows for.
    cameraObj = mShowCharacter.CreateCamera(camera);
    if (!camera) return;
    // Out of the sight of all other cameras, and not below the canvas, whose scale changes with the screen.
    cameraObj->SetLocalPosition({0, 0, 4000});
    camera->depth = 9;
    modelRotate = &camera->Object().Add<ModelRotate>();
    modelRotate->SetColliderType(Class::Of<BoxCollider>(), camera);
}

void TitanAdvGetPop::ShowSide(EWidget side, const TitanItem& titan) {
    constexpr int32_t yours = 19392, onTrial = 19393;
    const Ref<GameObjectInventory> slots = Widget<GameObjectInventory>(side);
    Widget<LocalizationText>((*slots)[ESide::Name])
        ->Format(side == EWidget::Left ? yours : onTrial,
                 {std::string(StaticDataManager::instance().GetLocalizationText(titan.titleId))});
    slots->GetComponent<Slider>(ESide::Fire)->SetValue(titan.attack);
    // One slider stands for two fractions, so it shows their mean: 0.4 for the shield and 0.8 for
    // health give 0.6.
    slots->GetComponent<Slider>(ESide::Life)->SetValue((titan.protect + titan.defend) / 2);
    slots->GetComponent<Slider>(ESide::Speed)->SetValue(titan.speed);
    ShowModel(side, titan.GetUniqueID());
}

// Anew at each opening, since another titan may be on offer.
void TitanAdvGetPop::ShowModel(EWidget side, int32_t titanRid) {
    constexpr float SCALE_TITAN = 0.48f;
    const bool isLeft = side == EWidget::Left;
    // A reference to the stored slot, so that the clone assigned below is the one destroyed at the
    // next opening.
    Ref<GameObject>& model = titanObjs[isLeft ? 0 : 1];
    if (model) model->Destroy();
    const Shared<const GameObject> look = cameraObj ? mShowCharacter.CreateObject(titanRid) : nullptr;
    if (!look) return;

    // The look is shared and const, so a copy of it is scaled, placed and animated.
    model = &look->Clone(cameraObj.Get());
    model->SetLocalScale(Vec3(SCALE_TITAN));
    model->SetLocalPosition({isLeft ? 3 : -3, 0.15f, -11.8f});
    model->SetLocalEuler({0, isLeft ? -60 : 60, 0});
    GiveGrip(*model, 4, 7);
    const Ref<TitanShowComponent> show = model->GetOrAdd<TitanShowComponent>();
    show->SetJovMaterial(TitanShowComponent::EState::Normal);
    show->PlayShootAnima();
}

// The camera does not lie below the canvas, so hiding the panel would not switch it off; these two
// methods keep them in step.
void TitanAdvGetPop::OnShown() { SetActiveSafely(cameraObj, true); }

void TitanAdvGetPop::OnHidden() { SetActiveSafely(cameraObj, false); }

void TitanAdvGetPop::OnFrame() {
    if (modelRotate) modelRotate->UpdateModel();
}

// GotoShop opens the shop, AdvGet plays a video for a trial ticket, and any other kind does
// nothing.
void TitanAdvGetPop::ClickFree() {
    if (offer.btnType == TitanTrialOffer::FreeBtnType::GotoShop) OpenScreen<ShopPanel>();
    if (offer.btnType != TitanTrialOffer::FreeBtnType::AdvGet) return;
    AdmobCtrl::instance().advGetType = pb::ADV_FREETITAN_TICKET;
    AdmobCtrl::instance().PlayRewardVideo();
}

void TitanAdvGetPop::ClickBuy() {
    if (!offer.titan) return;
    // The action handed over is empty, so this panel itself does nothing further when it is run.
    CashCheckTools::CheckCash(StaticDataManager::instance().GetGameConfig()->Cash1RId(), offer.titan->cash1,
                              {this, [] {}});
}

// Hidden but still on the return stack means covered by another panel, so isOpen stays set and
// nothing is sent. Once it is off the stack, the exchange clears isOpen along with the event, and
// hiding it a second time sends nothing more.
void TitanAdvGetPop::SetActive(bool isActive) {
    UIComponent::SetActive(isActive);
    if (isActive || std::ranges::count(ReturnPanelContainer::GetUIComponentStack(), Ref<UIComponent>(this)) > 0) return;
    if (std::exchange(isOpen, false)) EventManager::instance().BroadCast(EventID::TitanAdvGet_Closed);
}

// The camera is outside the canvas and would outlive the panel, so it is destroyed here before the
// base class closes the rest.
void TitanAdvGetPop::Close() {
    mShowCharacter.Destroy();
    if (cameraObj) cameraObj->Destroy();
    UIComponent::Close();
}

} // namespace varno
