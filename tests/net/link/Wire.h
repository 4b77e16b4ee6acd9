#pragma once

#include "net/link/AbstractConnector.h"

// A transport without a server. A message is its channel in one byte, and the payload.
struct Wire : varno::AbstractConnector, varno::IPacketStatistic {
    using Channels = std::vector<int32_t>;
    using DataWrapper = varno::DataWrapper;
    using Packet = varno::Packet;
    using State = varno::EConnectorState;

    Wire() { pktStat = {this, *this}; }

    void Reconnect() override { ++reconnections; }
    void Close() override {
        SetState(State::E_CON_ST_CLOSED);
        evt_OnClosed();
    }
    bool ConnectInternal(varno::Shared<varno::HostInfo> info) override {
        _hostInfo = std::move(info);
        SetState(State::E_CON_ST_CONNECTED);
        evt_OnConnected();
        return true;
    }
    bool Send(std::span<const uint8_t> data, const varno::TransportOptions& args) override {
        if (broken) Close();
        if (!broken) sent.push_back(data[0]);
        if (args.packet_reliability == varno::PacketReliability::UNRELIABLE) unreliable.push_back(data[0]);
        return !broken;
    }
    std::span<const uint8_t> DefaultSerialize(const Packet& msg) override {
        written = static_cast<uint8_t>(msg.msgID);
        return {&written, writes ? 1u : 0u};
    }
    Packet* OnHookReceivedDataInternal(const DataWrapper& raw) override {
        return Packet::New(raw.data()[0], raw.data().subspan(1));
    }
    bool CheckDataWrapperExpired(const DataWrapper& wrapper) const override { return wrapper.data()[0] == expired; }

    void Receive(const Channels& channels) {
        for (int32_t channel : channels) Receive(channel, "");
    }
    void Receive(int32_t channel, const std::string& payload) {
        std::vector<uint8_t> bytes{static_cast<uint8_t>(channel)};
        bytes.insert(bytes.end(), payload.begin(), payload.end());
        DataWrapper* raw = DataWrapper::New(bytes);
        AbstractConnector::Receive(*raw);
        varno::PoolHandleExtension::Release(raw);
    }
    void AddStatisticOfSentPacket(const Packet&, size_t) override { ++counted; }
    void AddStatisticOfReceivedPacket(std::span<const uint8_t>) override {}
    void UpdateStat() override {}
    void ResetStat() override {}
    const varno::NetworkStatistic& stat() const override { return none; }
    using AbstractConnector::ReconnectLater;

    varno::NetworkStatistic none;
    Channels sent, unreliable;
    int32_t expired = -1;
    int32_t counted = 0;
    int32_t reconnections = 0;
    bool broken = false;
    bool writes = true;
    uint8_t written = 0;
};
