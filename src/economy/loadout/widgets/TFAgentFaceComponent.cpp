/*
 * Sets a pilot's title, and his portrait through OptionalWidget, so that a template without FaceSp
 * works as well.
 */
#include "economy/loadout/widgets/TFAgentFaceComponent.h"

#include "engine/ui/Image.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TFAgentFaceComponent, UIComponent) {}

void TFAgentFaceComponent::Refress(const TFPolit& pilot) {
    Widget<LocalizationText>(EWidget::Title)->SetId(pilot.title);
    if (const Ref<Image> face = OptionalWidget<Image>(EWidget::FaceSp)) face->SetSprite(pilot.sprite());
}

} // namespace varno
