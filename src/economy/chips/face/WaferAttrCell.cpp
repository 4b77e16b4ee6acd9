/*
 * Draws one line in one of three forms: a name with one number, a name with two, or a description
 * over the full width. Init reads the measures of the template, and Rebuild then fits the text and
 * the height of the whole line to the form. Cells come from a pool and are used again, so each
 * form sets both numbers, the separator and the size anew.
 */
#include "economy/chips/face/WaferAttrCell.h"

#include "core/objects/Inventory.h"
#include "data/StaticDataManager.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "ui/widget/TextDisplayWidget.h"

namespace varno {

DESCRIBE(WaferAttrCell, UIComponent) {}

namespace {
void ShowNumber(Text& text, const std::string& number) {
    // An empty number hides its text, which is how the forms with fewer numbers drop what an
    // earlier use left behind.
    text.Object().SetActive(!number.empty());
    text.SetString(number);
}
} // namespace

bool WaferAttrCell::Init() {
    mainText = AddWidget<TextDisplayWidget>(EWidget::Text);
    numText1 = Widget<Text>(EWidget::Num1);
    numText2 = Widget<Text>(EWidget::Num2);

    const Ref<Rectangle> mainTrans = Widget<Rectangle>(EWidget::Text);
    const Ref<FloatInventory> widths = Widget<FloatInventory>(Object());
    // These are read once, before the first Rebuild overwrites the width, the position and the
    // preferred height they come from.
    mainTextFullWidth = mainTrans->Width();
    mainTextAttrWidth = widths->Get(EFloat::AttrWidth);
    mainTextCompareWidth = widths->Get(EFloat::ComposeWidth);
    initHeight = Widget<LayoutElement>(Object())->PreferredHeight();
    initPosY = mainTrans->AnchoredPosition().y;
    return true;
}

void WaferAttrCell::Set(const WaferAttrInfo& attr, EValueType kind) {
    ShowName(attr);
    ShowNumber(*numText1, attr.GetDisplayValue(kind));
    ShowNumber(*numText2, "");
    Rebuild(mainTextAttrWidth, false);
}

void WaferAttrCell::Compare(const WaferAttrInfo& origin, const WaferAttrInfo& target, EValueType kind) {
    ShowName(origin);
    // The new value goes into Num1 and the old one into Num2: from 10 to 15 puts 15 in Num1.
    ShowNumber(*numText1, target.GetDisplayValue(kind));
    ShowNumber(*numText2, origin.GetDisplayValue(kind));
    Rebuild(mainTextCompareWidth, false);
}

void WaferAttrCell::Set(const fbs::TextDisplay* description) {
    mainText->SetText(Row(description));
    ShowNumber(*numText1, "");
    ShowNumber(*numText2, "");
    Rebuild(mainTextFullWidth, true);
}

void WaferAttrCell::ShowName(const WaferAttrInfo& attr) {
    mainText->SetText(StaticDataManager::instance().GetLocalizationText(attr.NameId()));
}

void WaferAttrCell::Rebuild(float width, bool withSeparator) {
    const Ref<Rectangle> mainTrans = Widget<Rectangle>(EWidget::Text);
    mainTrans->SetWidth(width);
    // The width must be set first, since the height a wrapped text needs depends on it.
    mainTrans->SetHeight(Widget<Text>(EWidget::Text)->PreferredHeight());
    mainTrans->SetAnchoredPosition({mainTrans->AnchoredPosition().x, withSeparator ? initPosY : 0});
    Widget(EWidget::LineObj)->SetActive(withSeparator);
    // With a text 40 high and an initHeight of 12, a line with a separator asks for 52 and one
    // without for 40.
    Widget<LayoutElement>(Object())->SetPreferredHeight(mainTrans->Height() + (withSeparator ? initHeight : 0));
}

} // namespace varno
