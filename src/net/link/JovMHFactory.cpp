#include "net/link/JovMHFactory.h"

#include "net/link/JovTcpClientConnector.h"
#include "net/link/LinkHooks.h"
#include "net/spare/JovUdpClientConnector.h"

namespace varno {

namespace {

class JovTcpClientInitializer final : public IMHInitializer {
    Shared<AbstractConnector> CreateConnector() override {
        auto made = std::make_shared<JovTcpClientConnector>();
        Hooks<LinkHooks>().addPlugins(*made);
        return made;
    }
};

} // namespace

std::shared_ptr<IMHInitializer> JovMHFactory::GetInitializer(int32_t index) {
    static const std::array<std::shared_ptr<IMHInitializer>, num> s_factories{
        std::make_shared<JovTcpClientInitializer>(), std::make_shared<JovRakNetInitializer>()};
    return index >= 0 && index < num ? s_factories[index] : nullptr;
}

} // namespace varno
