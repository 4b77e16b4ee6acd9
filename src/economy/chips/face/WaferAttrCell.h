#pragma once

// One line about what chips do: an attribute and its value, the same before and after a level-up, or a task in words.

#include "economy/chips/model/WaferAttrInfo.h"
#include "ui/UIComponent.h"

namespace engine {
class Text;
}

namespace varno {

class TextDisplayWidget;

class WaferAttrCell final : public UIComponent {
public:
    enum class EWidget { Text, LineObj, Num1, Num2 };
    // In its FloatInventory: the room for the name beside one number, and beside two.
    enum class EFloat { AttrWidth, ComposeWidth };

    void Set(const WaferAttrInfo& attr, EValueType kind);
    void Compare(const WaferAttrInfo& origin, const WaferAttrInfo& target, EValueType kind);
    void Set(const fbs::TextDisplay* description);

private:
    bool Init() override;
    void ShowName(const WaferAttrInfo& attr);
    // Makes the line as high as its text needs at this width.
    void Rebuild(float width, bool withSeparator);

    Ref<TextDisplayWidget> mainText;
    Ref<Text> numText1;
    Ref<Text> numText2;
    float initHeight = 0; // of the separator
    float initPosY = 0;   // of a text below it
    float mainTextCompareWidth = 0;
    float mainTextAttrWidth = 0;
    float mainTextFullWidth = 0;
};

} // namespace varno
