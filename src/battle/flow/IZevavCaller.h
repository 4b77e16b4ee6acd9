#pragma once

// Whatever flows can be played on: an entity or a projectile. A flow is a row of the table ZevavFlow, a little timeline
// of effects, sounds and shots. One runs on each channel at most, and all end with their caller.
//
//     entity.PlayAction(art->effect(), E_CHN_BUFF_EFFECT + tag, true);
//     entity.StopAction(E_CHN_BUFF_EFFECT + tag);

#include "battle/entity/EntityTypes.h"
#include "core/Engine.h"

#include <memory>

namespace engine {
class GameObject;
}

namespace varno {

class JovAbstractPlayer;
class ZevavEntry;
class ZevavInvokeProxy;
class ZevavParamContainer;

// What the filter of a flow names.
enum EZevavCallerIdentity : int32_t { E_ID_ANYTHING, E_ID_PLAYER, E_ID_VEHICLE, E_ID_TITAN, E_ID_BULLET };

enum EZevavFlowExecutionChannel : int32_t {
    E_CHN_SKILL,
    E_CHN_BULLET,
    E_CHN_BULLET_HIT,
    E_CHN_HIT,
    E_CHN_BUFF_EFFECT = 100,      // plus the buff's tag
    E_CHN_BUFF_META_EFFECT = 200, // plus the buff's tag
    E_CHN_BUFF_ACTION,
    E_CHN_OTHERS = 1000
};

class IZevavCaller {
public:
    IZevavCaller();
    virtual ~IZevavCaller();

    // False when the flow is not for this caller, or the channel is taken. The same flow is never begun anew.
    bool PlayAction(int32_t rid, int32_t channel, bool replaceIfExisted, int32_t injectorRId = 0);
    bool StopAction(int32_t channel);
    void StopAllActions();
    const ZevavEntry* GetAction(int32_t channel) const;

    // Where one node leaves values for a later one.
    ZevavParamContainer& Params();

    virtual SyncEntityState GetSyncState() const = 0;
    virtual int32_t GetUid() const = 0;
    virtual EZevavCallerIdentity GetIdentity() const = 0;
    virtual Ref<GameObject> GetCachedTransform() const { return {}; }
    virtual JovAbstractPlayer* AsEntity() { return nullptr; }
    // Of a caller that has to stay until its flows are over.
    virtual std::shared_ptr<void> KeepAlive() { return {}; }

private:
    // Most callers never need them.
    std::unique_ptr<ZevavParamContainer> m_dataContainer;
    std::unique_ptr<ZevavInvokeProxy> m_zevavInvoker;
};

} // namespace varno
