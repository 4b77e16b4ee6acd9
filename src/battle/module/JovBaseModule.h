#pragma once

// A part of an entity that follows one subject of the server's records: buffs, armour, the backpack's load, the skill.
// The entity owns it, and initialises it with every body that it gets.

#include "core/events/Subscriptions.h"

namespace engine {
class GameObject;
}

namespace varno {

class JovAbstractPlayer;

class JovBaseModule : public Trackable {
public:
    virtual ~JovBaseModule() = default;

    virtual void Init(JovAbstractPlayer& owner);
    // It listens no more, and forgets the entity.
    virtual void Release();

    const Ref<JovAbstractPlayer>& Entity() const { return entity; }
    int32_t PlayerId() const { return playerId; }

protected:
    // Of the figure that is seen, if there is one.
    Ref<GameObject> ActorModel() const;

    Subscriptions subscriptions;

private:
    Ref<JovAbstractPlayer> entity;
    int32_t playerId = 0;
};

} // namespace varno
