/*
 * Keeps one initializer for each kind of transport in a table, which static Kind values fill at
 * the program's start, and enters the one for TCP here.
 */
#include "net/link/JovMHFactory.h"

#include "net/link/JovTcpClientConnector.h"
#include "net/link/LinkHooks.h"

namespace varno {

namespace {

class JovTcpClientInitializer final : public IMHInitializer {
    Shared<AbstractConnector> CreateConnector() override {
        auto made = std::make_shared<JovTcpClientConnector>();
        // The plugins are in place before anyone else gets the connector, so they see its first
        // packet.
        Hooks<LinkHooks>().addPlugins(*made);
        return made;
    }
};

const JovMHFactory::Kind webSocket(JovMHFactory::E_INIT_IDX_TCPCLIENT, std::make_shared<JovTcpClientInitializer>());

} // namespace

std::array<std::shared_ptr<IMHInitializer>, JovMHFactory::num>& JovMHFactory::Factories() {
    // Being local, the table is made at its first use, so a Kind in another source file can enter
    // itself whichever is initialized first.
    static std::array<std::shared_ptr<IMHInitializer>, num> s_factories;
    return s_factories;
}

JovMHFactory::Kind::Kind(EInitializerIndex index, std::shared_ptr<IMHInitializer> initializer) {
    Factories()[index] = std::move(initializer);
}

std::shared_ptr<IMHInitializer> JovMHFactory::GetInitializer(int32_t index) {
    // An index in range whose kind has not entered itself gives null as well.
    return index >= 0 && index < num ? Factories()[index] : nullptr;
}

} // namespace varno
