#pragma once

#include "ui/UIComponent.h"

namespace varno {

struct UIEvent;

// Takes one click, and then none until some time has passed.
class TimeCountButton final : public UIComponent, public IUpdatable {
public:
    using UIComponent::Initialize;
    void Initialize(const Ref<UIWindow>& window, const Callback<>& onClick);

    Callback<> OnClickCallBack;

    void UpdateFloat(float deltaTime) override;

    static void Describe(Fields<TimeCountButton>& fields);

protected:
    bool Init() override;

private:
    void OnClick(UIEvent*);

    float totalTime = 0; // seconds between two clicks
    float curTime = 0;
    bool canClick = true;
};

} // namespace varno
