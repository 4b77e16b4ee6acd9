/*
 * Shows or hides an object by flags that other code broadcasts. Each flag event is passed to the
 * conditions, which store it if they list its type, and the object is allowed while at least one
 * condition matches. Show joins that with the wish of a widget on the same object.
 */
#include "hud/panel/HidableWidget.h"

#include "core/events/EventManager.h"
#include "engine/base/Faults.h"

#include <algorithm>

// Its elements are bits, which the reader of other lists cannot refer to.
template<> struct engine::FieldValue<std::vector<bool>> : PlainValue<std::vector<bool>> {
    static void Read(const Value& from, std::vector<bool>& to, References& references) {
        to.clear();
        for (const Value& item : from.AsList()) {
            bool value = false;
            FieldValue<bool>::Read(item, value, references);
            to.push_back(value);
        }
    }
};

namespace varno {

DESCRIBE(HidableCondition, Component) {
    fields("flagTypes", &HidableCondition::flagTypes);
    fields("flagCoes", &HidableCondition::flagCoes);
}

void HidableCondition::Init() {
    flags.assign(flagTypes.size(), false);
    // Flag compares whole vectors, which are equal only at equal length. Two types with flagCoes
    // [true] become [true, false], and a condition without types always holds.
    flagCoes.resize(flagTypes.size(), false);
}

void HidableCondition::Set(EHideFlagType type, bool flag) {
    // The event reaches each condition, so a type that this one does not list is simply ignored.
    const auto found = std::ranges::find(flagTypes, type);
    if (found != flagTypes.end()) flags.at(found - flagTypes.begin()) = flag;
}

bool HidableCondition::Flag() const { return flags == flagCoes; }

DESCRIBE(HidableWidget, ShowsItsObject) { fields("conditions", &HidableWidget::conditions); }

bool HidableWidget::Init() {
    for (const Ref<HidableCondition>& condition : conditions) condition->Init();
    // Starting from the template's state means that a wish made before the first flag cannot show
    // an object which the template hides.
    isAllowed = isShown = Object().Active();
    return true;
}

void HidableWidget::RegisterListener() { Listen(EventID::Battle_Widget_HideFlag, &HidableWidget::OnHideFlagUpdate); }

void HidableWidget::OnHideFlagUpdate(EHideFlagType type, bool flag) {
    for (const Ref<HidableCondition>& condition : conditions) condition->Set(type, flag);
    isAllowed = std::ranges::any_of(conditions, [](const Ref<HidableCondition>& each) { return each->Flag(); });
    // The check must precede Show, which would overwrite the state that somebody else had set.
    if (Object().Active() != isShown)
        Faults::Report("'{}' has a HidableWidget, and somebody else sets it active", Object().Name());
    Show();
}

void HidableWidget::SetWish(bool to) {
    isWished = to;
    Show();
}

void HidableWidget::Show() {
    isShown = isAllowed && isWished;
    Object().SetActive(isShown);
}

} // namespace varno
