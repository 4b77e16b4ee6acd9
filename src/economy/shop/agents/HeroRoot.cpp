/*
 * Shows a red point until the object is clicked, remembering the click in the preferences under
 * the object's name.
 */
#include "economy/shop/agents/HeroRoot.h"

#include "engine/platform/Preferences.h"

namespace varno {

DESCRIBE(HeroRoot, UIComponent) {}

void HeroRoot::ClickRoot() {
    Preferences::SetInt(Object().Name(), 1);
    RedPointControl();
}

void HeroRoot::RedPointControl() { Widget(EWidget::RedPoint)->SetActive(Preferences::GetInt(Object().Name()) != 1); }

} // namespace varno
