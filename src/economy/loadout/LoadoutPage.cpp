/*
 * Ties a page's visibility to its shop watch: opening the page requests the list, and a new digest
 * is passed on even while it is hidden.
 */
#include "economy/loadout/LoadoutPage.h"

#include "proxymodel/ProxyModelManager.h"

namespace varno {

void LoadoutPage::OnEndOfInit() {
    Listen(shop.Digest(), [this] { shop.OnDigest(); });
    SetActive(false);
}

void LoadoutPage::OpenPanel() {
    // SetActive asks only on the step from hidden to shown, so an open page asks here.
    if (IsActive()) return shop.OnOpened();
    SetPanelType(PanelType::SecondaryPanel);
    SetActive(true);
}

void LoadoutPage::SetActive(bool isActive) {
    // Checked before the base call, which changes what IsActive returns.
    if (isActive && !IsActive()) shop.OnOpened();
    UIComponent::SetActive(isActive);
}

} // namespace varno
