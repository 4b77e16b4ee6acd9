#pragma once

#include "net/link/MessagePluginBase.h"

namespace varno {

// Takes the messages to the mirrored models out of a link. Every link has one.
class ProxyModelPlugin final : public MessagePluginBase {
public:
    bool Process(Packet& packet) override;
};

// From now on, for each new link.
void InstallProxyModel();

} // namespace varno
