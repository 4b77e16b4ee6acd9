/*
 * Holds two linked values that the parts of the screen listen to. Setting the titan runs
 * OnTitanChanged, which moves the subscription to the new titan's active page and has
 * FollowActivePage copy that page over.
 */
#include "economy/chips/equip/WaferEquipContext.h"

#include "economy/chips/model/WaferModel.h"
#include "protocol/models/PilotPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

WaferEquipContext::WaferEquipContext() {
    // Listens before EnsureTitan, so that the first titan already brings its page along.
    subscriptions.Listen(editingTitanInfo, this, &WaferEquipContext::OnTitanChanged);
    EnsureTitan();
    // After WaferModel, which is there by now.
    subscriptions.Listen(ProxyModelIndex::PilotPM, this, &WaferEquipContext::EnsureTitan);
}

void WaferEquipContext::SavePage() const {
    if (editingPageInfo.Value()) editingPageInfo.Value()->Save();
}

void WaferEquipContext::OnTitanChanged(const Shared<WaferTitanInfo>& before, const Shared<WaferTitanInfo>& now) {
    if (before) subscriptions.StopListening(before->activePage);
    if (now) subscriptions.Listen(now->activePage, this, &WaferEquipContext::FollowActivePage);
    FollowActivePage();
}

// SavePage still sees the page being left; after the assignment below it would save the new one.
void WaferEquipContext::FollowActivePage() {
    // The server can turn the page too.
    SavePage();
    const Shared<WaferTitanInfo>& titan = editingTitanInfo.Value();
    editingPageInfo.SetValue(titan ? titan->activePage.Value() : nullptr);
}

void WaferEquipContext::EnsureTitan() {
    const WaferModel& model = WaferModel::instance();
    const Shared<WaferTitanInfo>& titan = editingTitanInfo.Value();
    // Compares objects and not just uids: if the model now holds another object for the same
    // titan, the old one is replaced.
    if (titan && model.GetTitanInfo(titan->Uid()) == titan) return;
    editingTitanInfo.SetValue(model.GetTitanInfo(Models().PilotPM()->activeTitan));
}

} // namespace varno
