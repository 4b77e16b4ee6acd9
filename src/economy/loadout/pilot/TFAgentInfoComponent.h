#pragma once

// The player's name, level and health.

#include "ui/UIBase.h"

namespace varno {

class TFPolit;

class TFAgentInfoComponent final : public UIBase<TFAgentInfoComponent> {
public:
    enum class EWidget { Title, Level, ValueOne };

    void RefressUI(const TFPolit& pilot);

private:
    void RegisterListener() override;
    void ChangeName();
};

} // namespace varno
