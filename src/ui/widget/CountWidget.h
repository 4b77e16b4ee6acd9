#pragma once

#include "engine/ui/Text.h"
#include "ui/UIComponent.h"

namespace varno {

// Two numbers with a slash between them, like the bullets in a magazine: "12/30". Its template may leave out any of the
// three texts.
class CountWidget final : public UIComponent {
public:
    enum class EWidget { Cur, Max, Slash };

    int32_t Cur() const { return cur; }
    void SetCur(int32_t value) { Set(cur, curText, value); }
    int32_t Max() const { return max; }
    void SetMax(int32_t value) { Set(max, maxText, value); }
    bool IsFull() const { return cur >= max; }

    void SetCurColor(Color color) { curText.SetColor(color); }
    void SetMaxColor(Color color) { maxText.SetColor(color); }
    // Back to the template's colour.
    void ResetCurColor() { curText.SetColor(curText.originColor); }
    void ResetMaxColor() { maxText.SetColor(maxText.originColor); }
    void ResetSlashColor() { slashText.SetColor(slashText.originColor); }

    // Shows nothing until the next number comes, or until it is told to recover.
    void Empty();
    void Recover();

protected:
    bool Init() override;

private:
    struct Part {
        void SetColor(Color color) const {
            if (text) text->SetColor(color);
        }
        void SetString(std::string_view string) const {
            if (text) text->SetString(string);
        }
        Ref<Text> text;
        Color originColor;
    };
    void Set(int32_t& number, const Part& part, int32_t value);

    Part curText;
    Part maxText;
    Part slashText;
    int32_t cur = 0;
    int32_t max = 0;
    bool isEmpty = false;
};

} // namespace varno
