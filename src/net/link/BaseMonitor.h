#pragma once

// Something that watches a link while it is connected, in each physics step and once in a while. The kind of transport
// brings its monitors (see IMHInitializer); the message handler switches them on and off and runs them.

#include "core/Engine.h"

#include <any>

namespace varno {

class JovMessageHandler;

using ObjectCallback = Callback<std::any>;

class IMonitor {
public:
    virtual ~IMonitor() = default;

    virtual bool Activate() const = 0;
    virtual void SetActivate(bool to) = 0;
    // Seconds from one interval to the next; 0 for none.
    virtual float Pulse() const = 0;
    virtual void SetPulse(float to) = 0;
    // The handler of the link. It outlives its monitors.
    virtual void SetObserver(JovMessageHandler& ob) = 0;
    virtual void Update(float dt) = 0;

    // Whatever others leave here for it, or it for them.
    virtual void SetData(const std::string& key, std::any data) = 0;
    virtual std::any GetData(const std::string& key) const = 0;
    virtual bool ContainsData(const std::string& key) const = 0;

    virtual void Reset() = 0;
    // Ends the interval now.
    virtual void ForceTick() = 0;
    // The link is given up.
    virtual void Dispose() = 0;
};

class BaseMonitor : public IMonitor {
public:
    bool Activate() const override { return _activate; }
    void SetActivate(bool to) override;
    float Pulse() const override { return _pulse; }
    void SetPulse(float to) override { _pulse = to; }
    void Update(float dt) override;

    void SetData(const std::string& key, std::any data) override { _dataSlots[key] = std::move(data); }
    std::any GetData(const std::string& key) const override;
    bool ContainsData(const std::string& key) const override { return _dataSlots.Contains(key); }

    void Reset() override {}
    void ForceTick() override;
    void Dispose() override {}

    // What it has to tell goes to those who asked for an event of that name.
    void AddListener(const std::string& eventT, const ObjectCallback& cb);
    void RemoveListener(const std::string& eventT, const ObjectCallback& cb);
    void RemoveAllListeners(const std::string& eventT) { _listeners.Remove(eventT); }
    void RemoveAllListeners() { _listeners.Clear(); }
    void Notify(const std::string& eventT, const std::any& obj);

protected:
    virtual void OnInterval() {}
    // Whether there is a pulse or not.
    virtual void OnUpdate(float dt) {}
    virtual void OnActivate(bool flag) {}
    void ResetTicks() { _ticks = 0; }

private:
    bool _activate = false;
    float _pulse = 0;
    float _ticks = 0;
    OrderedMap<std::string, Delegate<std::any>> _listeners;
    OrderedMap<std::string, std::any> _dataSlots;
};

} // namespace varno
