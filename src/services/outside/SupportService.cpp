/*
 * Answers requests for support with a card in place of real pages. Both Show methods note the call
 * and then open the same SupportCard with their own pair of text ids.
 */
#include "services/outside/SupportService.h"

#include "services/outside/StandIns.h"
#include "services/outside/SupportCard.h"

namespace varno {

namespace {

constexpr int32_t commonQuestions = 923073, writeToUs = 923074;
constexpr int32_t answersStandHere = 913010, somebodyAnswersHere = 913011;

void ShowCard(int32_t titleId, int32_t hintId) {
    // When no card opens, the texts are simply skipped.
    if (const Ref<SupportCard> card = OpenScreen<SupportCard>()) card->Say(titleId, hintId);
}

} // namespace

bool SupportStandIn::Start(const std::string& appKey, const std::string& domain, const std::string& platformId) {
    StandIns::Note("support", "start " + appKey + " " + domain + " " + platformId);
    return true;
}

void SupportStandIn::ShowFaqs() {
    StandIns::Note("support", "questions");
    ShowCard(commonQuestions, answersStandHere);
}

void SupportStandIn::ShowConversation(const Conversation& conversation) {
    StandIns::Note("support", "conversation");
    // A full copy stays here for later inspection, since the record only notes that a conversation
    // was asked for.
    lastConversation = conversation;
    ShowCard(writeToUs, somebodyAnswersHere);
}

} // namespace varno
