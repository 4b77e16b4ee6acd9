#pragma once

#include "ui/UIComponent.h"

namespace varno {

struct UIEvent;

// A row of cells, of which the owner is told which one was clicked. It highlights that cell once it accepts the choice.
class SimpleToggleGroup final : public UIComponent {
public:
    int32_t Index() const { return index; }
    // As if it was clicked.
    void SetIndex(int32_t to);
    void SetHighlight(int32_t index);

    Callback<int32_t> OnClickCellCallBack;

    class Cell final : public UIComponent {
    public:
        enum class EWidget { Highlight };

        void SetHighlight(bool on);

    protected:
        bool Init() override;

    private:
        friend class SimpleToggleGroup;

        void OnClick(UIEvent*) { OnClickCallback(index); }

        Ref<GameObject> highlight;
        Callback<int32_t> OnClickCallback;
        int32_t index = -1;
    };

protected:
    bool Init() override;

private:
    std::vector<Ref<Cell>> cells;
    int32_t index = 0;
};

} // namespace varno
