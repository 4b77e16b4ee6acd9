/*
 * Opens a window with three grids over the same ten thousand numbers, to try out scrolling.
 * SetUIObject builds the numbers and binds them to each grid, and ListTrialCell works out all it
 * shows from the number of its item, so a cell keeps no state of its own.
 */
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/UIBase.h"
#include "ui/list/UIGridAdapter.h"

#include <fmt/format.h>

namespace varno {
namespace {

// Three lists of ten thousand pilots, to be scrolled.
class ListTrial final : public UIBase<ListTrial> {
public:
    static constexpr std::string_view windowPath = "Lists";
    enum class EWidget { Rows, Cards, Tiles };

protected:
    void SetUIObject() override;
};
DESCRIBE(ListTrial, UIComponent) {}

class ListTrialCell final : public UICellTemp {
public:
    enum class EWidget { Number, Name, Mark };

    void SetCell(const ListItem& item) override {
        static constexpr const char* names[] = {"Anvil", "Bramble", "Cobalt", "Drifter", "Ember", "Falcon", "Gravel"};
        static const engine::Color colors[] = {
            {0.35f, 0.7f, 0.91f, 1}, {0.91f, 0.71f, 0.3f, 1}, {0.5f, 0.78f, 0.5f, 1}};
        const auto number = static_cast<size_t>(item.Number());
        Widget<Text>(EWidget::Number)->SetString(fmt::to_string(number));
        // Seven names and three colours repeat at different rates: number 10 gets name 3,
        // "Drifter", and colour 1, and a pair comes back only after 21 numbers.
        Widget<Text>(EWidget::Name)->SetString(names[number % std::size(names)]);
        Widget<Image>(EWidget::Mark)->SetColor(colors[number % std::size(colors)]);
    }
};
DESCRIBE(ListTrialCell, UICellTemp) {}

// Defined after ListTrialCell, which AddGrid needs as its type argument.
void ListTrial::SetUIObject() {
    // All three grids share this one list, so a change to it would concern each of them.
    const auto numbers = MakeShared<std::vector<int32_t>>();
    for (int32_t number = 1; number <= 10'000; ++number) numbers->push_back(number);
    for (const EWidget list : {EWidget::Rows, EWidget::Cards, EWidget::Tiles}) {
        AddGrid<ListTrialCell>(list)->Refresh(numbers);
    }
}

} // namespace
} // namespace varno
