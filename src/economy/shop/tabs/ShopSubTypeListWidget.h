#pragma once

#include "ui/UIComponent.h"

namespace varno {

// The two tabs over the parachutes. It chooses the first as it is initialised.
class ShopSubTypeListWidget final : public UIComponent {
public:
    enum class EWidget { ParachutePattern, ParachuteBackground };

private:
    bool Init() override;
};

} // namespace varno
