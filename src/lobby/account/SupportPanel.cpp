/*
 * Opens the website, the privacy page and the two help views of ElvaAIHelper, and shows the
 * player's id for him to quote. It starts hidden, and whoever owns it switches it on.
 */
#include "lobby/account/SupportPanel.h"

#include "core/system/SystemUtility.h"
#include "engine/platform/WebPage.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/ElvaAIHelper.h"

namespace varno {

DESCRIBE(SupportPanel, UIComponent) {}

bool SupportPanel::Init() {
    idRoot = Widget(EWidget::IdRoot);
    idText = Widget<Text>(EWidget::IdText);
    OnClick(EWidget::LinkBtn, [] { engine::WebPage::Open(SystemUtility::officalSite()); });
    OnClick(EWidget::AgreementBtn, [] { engine::WebPage::Open(SystemUtility::privacyAddress()); });
    OnClick(EWidget::ServiceBtn, [] { ElvaAIHelper::instance().OpenElva(); });
    OnClick(EWidget::FAQSBtn, [] { ElvaAIHelper::instance().OpenFaqs(); });
    // Not every layout has a close button, so it is looked for before it gets a handler.
    if (OptionalWidget(EWidget::CloseBtn)) OnClick(EWidget::CloseBtn, [this] { SetActive(false); });
    ShowPlayerId();
    SetActive(false);
    return true;
}

void SupportPanel::RegisterListener() { Listen(ProxyModelIndex::PlayerPM, &SupportPanel::ShowPlayerId); }

void SupportPanel::ShowPlayerId() {
    const auto& player = Models().PlayerPM();
    // Without a player or with uid 0 there is no id to show, and the row is left as it was. The
    // listener tries again when PlayerPM changes.
    if (!player || player->uid == 0) return;
    idRoot->SetActive(true);
    idText->SetString(std::to_string(player->uid));
}

} // namespace varno
