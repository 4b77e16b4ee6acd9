#include "engine/ui/control/InputField.h"

#include "engine/base/Utf8.h"
#include "engine/platform/Input.h"
#include "engine/time/Time.h"
#include "engine/ui/Font.h"
#include "engine/ui/Image.h"

#include <algorithm>

namespace engine {

DESCRIBE(InputField, Control) { InputField::Describe(fields); }

void InputField::Describe(Fields<InputField>& fields) {
    fields("text", &InputField::text);
    fields("limit", &InputField::limit);
    fields("opensByClick", &InputField::opensByClick);
    fields("label", &InputField::label);
    fields("hint", &InputField::hint);
}

namespace {

Ref<InputField>& OpenField() {
    static auto* field = new Ref<InputField>;
    return *field;
}

// The next character, taken off the text as it was written.
std::string_view TakeWritten(std::string_view& text) {
    const std::string_view all = text;
    TakeCharacter(text);
    return all.substr(0, all.size() - text.size());
}

int32_t Units(std::string_view text) {
    int32_t units = 0;
    while (!text.empty()) units += TakeCharacter(text) > 0xFFFF ? 2 : 1;
    return units;
}

size_t Before(const std::string& text, size_t at) {
    do {
        if (at > 0) --at;
    } while (at > 0 && (text[at] & 0xC0) == 0x80);
    return at;
}

size_t After(std::string_view text, size_t at) {
    std::string_view rest = text.substr(at);
    return rest.empty() ? at : at + TakeWritten(rest).size();
}

float WidthAt(const Text& label, std::string_view text, size_t at) {
    text.remove_prefix(at);
    return text.empty() ? 0 : Font::Advance(TakeCharacter(text), label.Bold()) * label.FontSize();
}

} // namespace

void InputField::OnCreated() {
    if (label) {
        label->SetMarkUp(false);
        label->SetWrap(false);
    }
    SetText(std::exchange(text, {}));
}

void InputField::SetText(std::string_view to) {
    const std::string written(to);
    text.clear();
    caret = 0;
    Insert(written);
}

void InputField::Insert(std::string_view typed) {
    int32_t units = Units(text);
    while (!typed.empty()) {
        const std::string_view character = TakeWritten(typed);
        if (static_cast<uint8_t>(character[0]) < ' ') continue;
        units += Units(character);
        if (limit > 0 && units > limit) break;
        text.insert(caret, character);
        caret += character.size();
    }
    Show();
}

bool InputField::Open() const { return OpenField() == this; }

bool InputField::AnyOpen() { return static_cast<bool>(OpenField()); }

void InputField::SetOpen(bool to) {
    if (to == Open()) return;
    const Ref<InputField> closed = std::exchange(OpenField(), to ? this : nullptr);
    if (to) {
        textBefore = text;
        caret = text.size();
        Show();
    }
    if (!closed) return;
    closed->Show();
    // Last, because the handler may open and close whatever it likes.
    closed->edited(std::string(closed->text));
}

void InputField::OnPointerDown(PointerEvent& event) {
    Control::OnPointerDown(event);
    touchedIn = Time::FrameCount();
}

void InputField::OnPointerClick(PointerEvent& event) {
    if (opensByClick) SetOpen(true);
    const std::optional<Vec2> point = label ? label->Rect().ScreenToLocal(event.position, event.camera) : std::nullopt;
    if (!Open() || !point) return;
    // To the nearer side of the letter that was touched.
    const float way = point->x - label->Rect().Local().x - LineBegin();
    // Somebody else may have written into the label.
    const size_t end = std::min(text.size(), firstShown + label->String().size());
    float passed = 0;
    for (caret = firstShown; caret < end; caret = After(text, caret)) {
        const float width = WidthAt(*label, text, caret);
        if (way < passed + width / 2) break;
        passed += width;
    }
    PlaceCaret(passed);
}

void InputField::RunOpen() {
    const Ref<InputField> field = OpenField();
    if (!field) return;
    const bool touched =
        std::ranges::any_of(Input::Touches(), [](const Touch& touch) { return touch.phase == Touch::Phase::Began; });
    if (touched && field->touchedIn != Time::FrameCount()) return field->SetOpen(false);
    for (const Stroke& stroke : Input::Strokes()) {
        if (field->Open()) field->Take(stroke);
    }
}

void InputField::Take(const Stroke& stroke) {
    if (stroke.kind == Stroke::Kind::Text) return Insert(stroke.text);
    if (stroke.kind == Stroke::Kind::Up) return;
    switch (stroke.key) {
    case Key::Escape:
        SetText(textBefore);
        [[fallthrough]];
    case Key::Enter:
        return SetOpen(false);
    case Key::Backspace: {
        const size_t end = std::exchange(caret, Before(text, caret));
        text.erase(caret, end - caret);
        break;
    }
    case Key::Delete:
        text.erase(caret, After(text, caret) - caret);
        break;
    case Key::Left:
        caret = Before(text, caret);
        break;
    case Key::Right:
        caret = After(text, caret);
        break;
    case Key::Home:
        caret = 0;
        break;
    case Key::End:
        caret = text.size();
        break;
    default:
        return;
    }
    Show();
}

void InputField::Show() {
    if (hint) hint->SetActive(text.empty());
    if (!label) return;
    if (caretLine) caretLine->SetEnabled(Open());
    firstShown = 0;
    if (!Open()) return label->SetString(text);

    // Back from the caret as far as there is room, and from there on as much as fits.
    const float room = label->Rect().Width();
    float beforeCaret = 0;
    for (firstShown = caret; firstShown > 0; firstShown = Before(text, firstShown)) {
        const float width = WidthAt(*label, text, Before(text, firstShown));
        if (beforeCaret + width > room) break;
        beforeCaret += width;
    }
    float shown = 0;
    size_t end = firstShown;
    for (; end < text.size(); end = After(text, end)) {
        shown += WidthAt(*label, text, end);
        if (shown > room) break;
    }
    label->SetString(std::string_view(text).substr(firstShown, end - firstShown));
    PlaceCaret(beforeCaret);
}

float InputField::LineBegin() const {
    return AlignedFraction(label->Alignment(), Axis::Horizontal) * (label->Rect().Width() - label->PreferredWidth());
}

void InputField::PlaceCaret(float at) {
    if (!caretLine) {
        caretLine = &GameObject::Create("Caret", &label->Object()).Add<Image>();
        caretLine->touchable = false;
    }
    caretLine->SetColor(label->Color());
    Rectangle& line = caretLine->Rect();
    const float height = 1 - AlignedFraction(label->Alignment(), Axis::Vertical);
    line.SetAnchors({0, height}, {0, height});
    line.SetPivot({0.5f, height});
    line.SetSizeDelta({2, label->FontSize() * 1.2f});
    line.SetAnchoredPosition({LineBegin() + at, 0});
}

} // namespace engine
