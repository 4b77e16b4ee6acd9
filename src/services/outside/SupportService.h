#pragma once

// Where a player finds answers, and somebody to talk to.

#include "services/outside/OutsideService.h"

#include <string>
#include <vector>

namespace varno {

class SupportService : public OutsideService<SupportService, class SupportStandIn> {
public:
    // What the people of the support see beside the player's words.
    struct Conversation {
        std::string playerName;
        std::string playerId;
        std::string serverId;
        bool showConversation = false;
        std::vector<std::string> tags;
        std::vector<std::pair<std::string, std::string>> metadata;
    };

    // False where the service does not run.
    virtual bool Start(const std::string& appKey, const std::string& domain, const std::string& platformId) = 0;
    virtual void ShowFaqs() = 0;
    virtual void ShowConversation(const Conversation& conversation) = 0;
};

class SupportStandIn final : public SupportService {
public:
    bool Start(const std::string& appKey, const std::string& domain, const std::string& platformId) override;
    void ShowFaqs() override;
    void ShowConversation(const Conversation& conversation) override;

    Conversation lastConversation;
};

} // namespace varno
