/*
 * Connects the session's ReportEvent hook to analytics, where its events arrive without a label.
 */
#include "services/Install.h"

#include "net/session/SessionHooks.h"
#include "services/Analytics.h"

namespace varno {

void InstallServices() {
    Hooks<SessionHooks>().ReportEvent = [](const std::string& name) { Analytics::Event(name); };
}

} // namespace varno
