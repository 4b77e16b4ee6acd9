#pragma once

// The supplies from which the server draws one for a match: the elements are those of battle royale, and titan matches
// have a list of their own.

#include "data/Row.h"
#include "data/Tables.h"
#include "ui/list/TemplateModel.h"
#include "ui/widget/LocalReward.h"

namespace varno {

// Something to begin a match with. Its id is the rid of its AdvertisementSupply.
struct AdvSupply final : LocalReward {};

class AdvSupplyContainer final : public TemplateForContainer<AdvSupplyContainer, AdvSupply> {
public:
    enum class AdvType { Varno = 11, Titan };
    enum class AdvSupplyType { shinguards = 11, medicine, weaponLeft, weaponRight, Buff };

    // With its count, as the player holds it. None when the rid has no row, which is how the server says "no supply".
    static Shared<AdvSupply> Held(int32_t rid);
    // Name and icon. A supply whose item is unknown stays without them.
    static void SetAdvSuplly(Row<fbs::AdvertisementSupply> row, AdvSupply& adv);

    void InitContainer() override;
    const ElementList<AdvSupply>& GetAllTitanAdvSupply() const { return titanSupplyList; }

private:
    ElementList<AdvSupply> titanSupplyList;
};

} // namespace varno
