#pragma once

// Which flow runs on which channel of one caller.

#include "core/Engine.h"

#include <vector>

namespace varno {

class IZevavCaller;
class ZevavEntry;

class ZevavInvokeProxy {
public:
    explicit ZevavInvokeProxy(IZevavCaller& source) : source(source) {}
    ZevavInvokeProxy(const ZevavInvokeProxy&) = delete;
    ~ZevavInvokeProxy() { StopAll(); }

    bool PlayAction(int32_t rid, int32_t channel, bool replaceIfExisted, int32_t injectorRId);
    bool StopAction(int32_t channel);
    void StopAll();
    ZevavEntry* GetAction(int32_t channel) const;

private:
    IZevavCaller& source;
    // They know their channels.
    std::vector<ZevavEntry*> m_actionTable;
};

} // namespace varno
