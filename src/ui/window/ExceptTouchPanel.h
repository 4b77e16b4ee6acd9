#pragma once

#include "ui/UIBase.h"
#include "ui/touch/UITouchArea.h"

namespace varno {

// Tells a pop-up list that the player has touched something else, so that it closes.
//
//     ExceptTouchPanel::Show({box, list}, {this, &UIComboBox::CloseList});
class ExceptTouchPanel final : public SingleWindow<ExceptTouchPanel> {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Common/Prefabs/ExceptTouchPanel";
    enum class EWidget { TouchArea };

    static Ref<ExceptTouchPanel> ShowWindow();
    static Ref<ExceptTouchPanel> HideWindow();

    // The next touch outside of these rectangles calls, and only that one.
    static void Show(std::vector<Ref<Rectangle>> transList, const Callback<>& OnTouched);
    static void Hide();

protected:
    bool Init() override;

private:
    Ref<UIExceptTouchArea> touchArea;
};

} // namespace varno
