#pragma once

#include <cstdint>
#include <memory>

namespace varno {

class ZevavFunctionalNode;

namespace ZevavNodeFactory {

// By the nodeType of a row. None for a number that no kind has.
std::unique_ptr<ZevavFunctionalNode> Create(int32_t nodeType);

} // namespace ZevavNodeFactory

} // namespace varno
