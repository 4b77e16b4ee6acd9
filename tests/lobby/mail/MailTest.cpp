/*
 * Plays the mailbox against the practice server: what a defective mail does to the list, and what
 * becomes of a reward that is claimed but never handed over.
 */
#include "practice/lobby/Mail.h"
#include "support/InLobby.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"

using namespace varno;

namespace {

using Mail = InLobby;

TEST_F(Mail, OneBadMailCostsOnlyItself) {
    pb::RewardMailDTO mail;
    // Sent first and with nothing but a rid, so the next mail has to show up in spite of it.
    mail.set_rid(1);
    practice::SendMail(Account(), mail);
    mail.set_rid(32001);
    // The last character that would fit takes two units.
    mail.set_title("<b>4567890123x\U0001F600 and more");
    // The title has 14 units before the face, which would take the 15th and 16th. The cut comes
    // before the pair and not through it.
    practice::SendMail(Account(), mail);
    Play(R"(wait until "5" in MailBtn
            touch MailBtn
            expect "<b>4567890123x..."
            expect "Just now")");
}

TEST_F(Mail, ThatTheServerDoesNotHandOverComesBack) {
    // Swallows the claim without an answer.
    Practice::Server().On(fb::VarnoChannel::E_GAIN_REWARD_MAIL, [](practice::Client&, const std::string&) {});
    Play(R"(touch MailBtn
            touch BtnReceive
            expect "500" in MessageBox
            touch MessageBox/BtnConfirm
            expect "50" in MessageBox
            touch MessageBox/BtnConfirm
            expect no Attachment)");
    // The server's list still holds both rewards, and telling it again brings them back.
    Account().mail.Tell(Account().mail->notGainedRewardMails);
    Play("wait until 2 times Attachment");
}

} // namespace
