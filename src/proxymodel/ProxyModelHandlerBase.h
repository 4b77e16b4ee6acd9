#pragma once

// The models of one server program, mirrored here: the server first sends each whole, then what changes in it. A whole
// model takes the place of the one before, which stays as it was for whoever still shows it; a change is made in the
// model that stands here now. Listeners are called at once, after the change: a whole model is told under its own id
// alone, a change under the id of its field.

#include "proxymodel/ProxyModelUpdateListener.h"

namespace varno {

// One model, as it is filled and changed.
class ProxyCache {
public:
    virtual ~ProxyCache() = default;
    virtual void blood(const common_pb::PMPackDTO& pack) = 0;
    virtual void update(const common_pb::PMUpdatePackDTO& pack) = 0;
};

class ProxyModelHandlerBase {
public:
    // For every id that this handler's models have.
    OrderedMap<int32_t, ProxyModelUpdateListener> eventHandlers;

    Delegate<ProxyModelUpdateEvent>& OnChange(int32_t id) { return eventHandlers.At(id).BubbleEventHandler; }

    // Models of other handlers are passed over. What is broken, and a listener that fails, is thrown and ends the
    // message: what came before stays.
    void handlerUpdateMessage(const common_pb::PMsDTO& message);
    void handlerUpdateMessage(const common_pb::PMUpdatesDTO& message);

protected:
    ~ProxyModelHandlerBase() = default;
    // Puts an empty model there, to be mirrored from now on. Defined in Mirror.h, and compiled for each model
    // in mirrors/.
    template<class Model> void Mirror(Shared<Model>& model);

private:
    OrderedMap<int32_t, std::unique_ptr<ProxyCache>> caches;
};

} // namespace varno
