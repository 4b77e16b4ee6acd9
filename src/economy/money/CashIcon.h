#pragma once

// Makes the image beside it show a kind of money, with the icon that the static data has for it.
//
//     { use: Widgets/Sign, name: Coin, components: [CashIcon: { rid: 36001 }] }

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

class CashIcon final : public Component {
public:
    void OnCreated() override;

    int32_t rid = 0;
};

} // namespace varno
