#pragma once

#include "ui/UIBase.h"

namespace varno {

// The player's level, and how far it is to the next.
class LevelSilider final : public UIBase<LevelSilider> {
public:
    enum class EWidget { level, expSlider, expDesc };

private:
    void RegisterListener() override;
    void Refress() override;
};

} // namespace varno
