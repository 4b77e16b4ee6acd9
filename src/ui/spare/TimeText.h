#pragma once

#include "engine/ui/Text.h"
#include "ui/UIComponent.h"

namespace varno {

// Counts seconds up or down, and writes them into the Text of its object: "1:02:05".
class TimeText final : public UIComponent, public IUpdatable {
public:
    enum class EShowElement { Sec, Min, Hour, Count };
    enum class ECountType { Down, Up };

    // Down from this time to 0, or up to it.
    void StartCount(float time, ECountType type);
    void StartCount(float time, ECountType type, EShowElement from, EShowElement to);
    // The smallest and the largest unit to be shown, in any order. All that is left goes into the largest one: 90
    // minutes without hours are "90:00".
    void SetElement(EShowElement from, EShowElement to);
    void StopCount();
    Callback<> OnTimeUp;

    const std::string& Text() const { return timeText->String(); }
    // Stops the count.
    void SetText(std::string_view string);

    void UpdateFloat(float deltaTime) override;

protected:
    bool Init() override;

private:
    void Show(int32_t seconds);

    Ref<engine::Text> timeText;
    bool isStart = false;
    float curTime = 0;
    float tarTime = 0;
    ECountType countType = ECountType::Down;
    EShowElement startElement = EShowElement::Sec;
    EShowElement endElement = EShowElement::Hour;
    // Shown already.
    int32_t preTime = -1;
};

} // namespace varno
