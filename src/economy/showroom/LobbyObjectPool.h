#pragma once

// Keeps the hangar's titans, pilots and weapons for the next time that they are shown. The objects belong to their
// scene; where they stand is the caller's business.
//
//     LobbyObjectPool::instance().ReleaseGameObject(shown);
//     shown = LobbyObjectPool::instance().GetGameObject(rid, path);

#include "core/Singleton.h"
#include "engine/object/GameObject.h"

#include <deque>
#include <unordered_map>

namespace varno {

class LobbyObjectPool final : public Singleton<LobbyObjectPool> {
public:
    struct GHandle {
        int32_t uid = 0;
        int32_t rid = 0;
        Ref<GameObject> obj;
    };

    // None when there is no such template.
    Shared<GHandle> GetGameObject(int32_t rid, std::string_view path);
    // The handle is empty afterwards, whatever it was.
    void ReleaseGameObject(Shared<GHandle>& handle);
    // What is out at the time will not be taken back.
    void Clear();

private:
    struct PoolCtx {
        Shared<const GameObject> mPrefab;
        std::deque<Shared<GHandle>> mStack;
    };

    std::unordered_map<int32_t, PoolCtx> mPoolDictionary;
    int32_t miGHandleCode = 100000;
    // Handles below this one are from before the last Clear.
    int32_t firstCode = miGHandleCode;
};

} // namespace varno
