#include "ui/widget/CountWidget.h"

#include "core/text/NumericStringManager.h"

namespace varno {

DESCRIBE(CountWidget, UIComponent) {}

bool CountWidget::Init() {
    const auto take = [&](EWidget widget) {
        const Ref<Text> text = OptionalWidget<Text>(widget);
        return Part{text, text ? text->Color() : Color()};
    };
    curText = take(EWidget::Cur);
    maxText = take(EWidget::Max);
    slashText = take(EWidget::Slash);
    Recover();
    return UIComponent::Init();
}

void CountWidget::Set(int32_t& number, const Part& part, int32_t value) {
    if (value != number) {
        number = value;
        part.SetString(NumericStringManager::GetNumber(value));
    }
    if (isEmpty) Recover();
}

void CountWidget::Empty() {
    isEmpty = true;
    for (const Part* part : {&curText, &maxText, &slashText}) part->SetString("");
}

void CountWidget::Recover() {
    isEmpty = false;
    slashText.SetString("/");
    curText.SetString(NumericStringManager::GetNumber(cur));
    maxText.SetString(NumericStringManager::GetNumber(max));
}

} // namespace varno
