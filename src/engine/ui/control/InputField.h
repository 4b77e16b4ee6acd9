#pragma once

// One line that the player types. A click opens it; Enter, Escape or a touch elsewhere closes it.

#include "engine/base/Delegate.h"
#include "engine/ui/Text.h"
#include "engine/ui/control/Control.h"

namespace engine {

struct Stroke;

class InputField final : public Control, public TakesClick {
public:
    const std::string& Text() const { return text; }
    void SetText(std::string_view to);
    // In UTF-16 units, as servers count. What is longer is cut. 0 is any length.
    int32_t limit = 0;

    // One at most is open.
    bool Open() const;
    void SetOpen(bool to);
    static bool AnyOpen();
    // Off for fields that the game opens when it thinks fit.
    bool opensByClick = true;
    // Once each time it closes, with the text. Escape has brought back the old one.
    Delegate<std::string> edited;

    // Shows the text: around the place where the player types, as much as has room.
    Ref<engine::Text> label;
    // Shown while there is no text.
    Ref<GameObject> hint;

    std::string Look() const override { return Open() ? "open" : ""; }
    bool IsHeld() const override { return true; }
    void OnCreated() override;
    void OnHidden() override { SetOpen(false); }
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;

    static void Describe(Fields<InputField>& fields);

private:
    friend class Loop;
    // Whatever was typed in this frame goes to the open field.
    static void RunOpen();

    void Take(const Stroke& stroke);
    void Insert(std::string_view typed);
    void Show();
    // From the label's left edge to where the line begins.
    float LineBegin() const;
    void PlaceCaret(float at);

    std::string text;
    std::string textBefore;
    size_t caret = 0; // in bytes
    size_t firstShown = 0;
    Ref<Graphic> caretLine;
    int32_t touchedIn = -1; // which frame
};

} // namespace engine
