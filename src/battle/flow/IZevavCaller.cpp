/*
 * Passes a caller's requests on to its own proxy, which is made at the first PlayAction. Until
 * then stopping and looking up find nothing and answer false or null. The parameter store is
 * likewise made on first use.
 */
#include "battle/flow/IZevavCaller.h"

#include "battle/flow/ZevavInvokeProxy.h"
#include "battle/flow/ZevavParamContainer.h"

namespace varno {

// Defined here, where the proxy and the container are complete types, as their unique pointers
// need for deletion.
IZevavCaller::IZevavCaller() = default;
IZevavCaller::~IZevavCaller() = default;

bool IZevavCaller::PlayAction(int32_t rid, int32_t channel, bool replaceIfExisted, int32_t injectorRId) {
    if (!m_zevavInvoker) m_zevavInvoker = std::make_unique<ZevavInvokeProxy>(*this);
    return m_zevavInvoker->PlayAction(rid, channel, replaceIfExisted, injectorRId);
}

bool IZevavCaller::StopAction(int32_t channel) { return m_zevavInvoker && m_zevavInvoker->StopAction(channel); }

void IZevavCaller::StopAllActions() {
    if (m_zevavInvoker) m_zevavInvoker->StopAll();
}

const ZevavEntry* IZevavCaller::GetAction(int32_t channel) const {
    return m_zevavInvoker ? m_zevavInvoker->GetAction(channel) : nullptr;
}

ZevavParamContainer& IZevavCaller::Params() {
    if (!m_dataContainer) m_dataContainer = std::make_unique<ZevavParamContainer>();
    return *m_dataContainer;
}

} // namespace varno
