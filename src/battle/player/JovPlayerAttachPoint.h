#pragma once

// A person's attach points, as the row of his agent has them.

#include "battle/entity/JovAbstractAttachPoint.h"

namespace varno {

class JovPlayerAttachPoint final : public JovAbstractAttachPoint {
public:
    explicit JovPlayerAttachPoint(JovAbstractPlayer& owner);
};

} // namespace varno
