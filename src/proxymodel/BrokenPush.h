#pragma once

#include "engine/base/Errors.h"

namespace varno {

// What a server sends and no model can take: its mistake, and not ours.
class BrokenPush final : public engine::GameError {
public:
    using GameError::GameError;
};

} // namespace varno
