#pragma once

#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "ui/UIBase.h"

namespace varno {

// A line with the time between the bubbles of a chat. While it is hidden it takes no room in the list.
class TimeLineCell final : public UIBase<TimeLineCell> {
public:
    enum class EWidget { TimeLine };

    void SetTimeLine(std::string_view string) { timeLine->SetString(string); }
    void SetActive(bool isActive) override;

protected:
    void SetUIObject() override;

private:
    Ref<Text> timeLine;
    Ref<LayoutElement> element;
};

} // namespace varno
