/*
 * Hands each call straight to the analytics service, turning the views into strings of their own
 * on the way.
 */
#include "services/Analytics.h"

#include "core/system/Deployment.h"
#include "services/outside/AnalyticsService.h"

namespace varno::Analytics {

void Start() { AnalyticsService::Get().Start(Deployment::Get("analyticsAppKey"), Deployment::Get("storeChannel")); }

void Event(std::string_view name, std::string_view label) {
    AnalyticsService::Get().Event(std::string(name), std::string(label));
}

} // namespace varno::Analytics
