#pragma once

#include "core/objects/Inventory.h"

namespace varno {

struct UIEvent;

// A question with texts of its own, for screens that bring along its object: a caption, a text, and a layout each for
// one, two and three buttons.
class MessageBoxImpl final : public Component {
public:
    enum class EWidget { Caption, Context, Tab1, Tab2, Tab3 };

    Delegate<> onButton1Click;
    Delegate<> onButton2Click;
    Delegate<> onButton3Click;

    void setCaption(std::string_view caption);
    void setContext(std::string_view context);
    // In every layout that has the button.
    void setButton1Caption(std::string_view caption) { SetButtonCaption(0, caption); }
    void setButton2Caption(std::string_view caption) { SetButtonCaption(1, caption); }
    void setButton3Caption(std::string_view caption) { SetButtonCaption(2, caption); }

    // The layout with index + 1 buttons.
    void Show(int32_t index);
    void Close();
    bool isShown() const { return m_isShown; }

    void OnCreated() override;

private:
    void SetButtonCaption(size_t button, std::string_view caption);
    void Button1Click(UIEvent*) { onButton1Click(); }
    void Button2Click(UIEvent*) { onButton2Click(); }
    void Button3Click(UIEvent*) { onButton3Click(); }

    static constexpr size_t layouts = 3;

    Ref<Text> m_caption;
    Ref<Text> m_context;
    std::array<Ref<GameObject>, layouts> tabs;
    // By layout, and then by button.
    std::array<std::vector<Ref<Text>>, layouts> captions;
    bool m_isShown = false;
};

} // namespace varno
