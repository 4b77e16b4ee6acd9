#pragma once

// What is seen of a buff: a lit rim on the body and an effect. Its time runs down here too, but only the server ends
// it.

#include "battle/module/EBuffType.h"
#include "core/Engine.h"

namespace varno {

class JovAbstractPlayer;

class BuffBase {
public:
    enum class BuffState { E_On, E_Off };
    static constexpr int32_t RIM_NONE = -1;

    virtual ~BuffBase() = default;

    // The rid is a row of BuffWrapInfo.
    virtual void InitBuff(EBuffType tag, int32_t rid, JovAbstractPlayer& entity, int32_t parameter);
    virtual void OnAdd();
    // The flows that it began end in their own time.
    virtual void OnRemove();
    virtual void Update(float deltaTime);

    BuffState State() const { return buffState; }
    float LastTime() const { return lastTime; }

protected:
    Ref<JovAbstractPlayer> player;

private:
    void PlayFlows();

    BuffState buffState = BuffState::E_Off;
    float lastTime = 0; // seconds left
    int32_t rimID = RIM_NONE;
    EBuffType paramType{};
    int32_t buffParam = 0;
    int32_t m_effectZevavRId = -1;
};

} // namespace varno
