#include "lobby/mail/AllEmailModel.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "engine/base/Log.h"
#include "lobby/LobbyEvents.h"
#include "protocol/models/MailDataPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/widget/LocalReward.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {

std::string EmailInfo::Title() const {
    return isTemplate ? std::string(StaticDataManager::instance().GetLocalizationText(title)) : titleStr;
}

std::string EmailInfo::Desc() const {
    return isTemplate ? std::string(StaticDataManager::instance().GetLocalizationText(desc)) : descStr;
}

void AllEmailModel::InitContainer() {
    elementList = MakeShared<Mails>();
    subscriptions.Clear();
    for (const auto field :
         {ProxyModelIndex::MailDataPM, ProxyModelIndex::MailDataPM_mails, ProxyModelIndex::MailDataPM_mails_data,
          ProxyModelIndex::MailDataPM_rewardMailData, ProxyModelIndex::MailDataPM_notGainedRewardMails}) {
        subscriptions.Listen(field, this, [this] { rebuild.Ask(); });
    }
    AddInitialMails();
}

void AllEmailModel::SetRewardEmails() {
    ClearAllElement();
    AddInitialMails();
    const MailDataPM& held = *Models().MailDataPM();
    OrderedMap<int32_t, const pb::RewardMailDTO*> records;
    for (const pb::RewardMailDTO& record : held.rewardMailData->mails()) records.Add(record.uid(), &record);
    for (const int32_t uid : held.notGainedRewardMails->notgainrewardmails()) {
        if (const auto* record = records.Find(uid)) AddRewardMail(**record);
    }
    SortContainer();
    Tell();
}

void AllEmailModel::AddInitialMails() {
    for (const int32_t rid : StaticDataManager::instance().InitMails()) AddMail(rid);
}

void AllEmailModel::AddRewardMail(const pb::RewardMailDTO& record) {
    const Shared<EmailInfo> mail = AddMail(record.rid());
    if (!mail) return;
    mail->uid = record.uid();
    mail->isTemplate = record.istemplate();
    if (!mail->isTemplate) {
        mail->titleStr = record.title();
        mail->descStr = record.content();
        mail->time = record.effecttime();
    }
    for (const pb::GoodsExchangeDTO& goods : record.attach().goods())
        mail->reward.push_back(RewardOfItem(goods.rid(), goods.count()));
    mail->type = mail->reward.empty() ? EmailInfo::Type::Plain : EmailInfo::Type::Attachment;
}

Shared<EmailInfo> AllEmailModel::AddMail(int32_t rid) {
    const Row row = StaticDataManager::instance().GetMailTemplate(rid);
    if (!row) {
        Log::Warning("A mail is left out: there is no template {}", rid);
        return nullptr;
    }
    const auto mail = MakeShared<EmailInfo>();
    mail->SetUniqueID(rid);
    mail->title = row->Title();
    mail->desc = row->Overview();
    if (const auto& buttons = Each(row->Button()); buttons.size() > 0) {
        mail->button = {buttons.Get(0)->Title(), std::string(TextOf(buttons.Get(0)->Url()))};
    }
    AddElement(mail);
    return mail;
}

int32_t AllEmailModel::GetComparer(const EmailInfo& a, const EmailInfo& b) const {
    return (a.time > b.time) - (a.time < b.time);
}

int32_t AllEmailModel::GetHasNotRead() const {
    return static_cast<int32_t>(std::ranges::count_if(*elementList, [](const auto& mail) { return !mail->hasReadIt; }));
}

AllEmailModel::Mails AllEmailModel::GetAllRewardEmails() const {
    Mails mails = *elementList;
    std::erase_if(mails, [](const auto& mail) { return mail->type != EmailInfo::Type::Attachment; });
    return mails;
}

AllEmailModel::Mails AllEmailModel::GetDeleteEmails() const {
    Mails mails = *elementList;
    std::erase_if(mails, [](const auto& mail) { return mail->type != EmailInfo::Type::Plain || !mail->hasReadIt; });
    return mails;
}

// By uid: the list may have been built anew since they were taken from it.
void AllEmailModel::Remove(const Mails& mails) {
    for (const Shared<EmailInfo>& gone : mails)
        std::erase_if(*elementList, [&](const auto& mail) { return mail->uid == gone->uid; });
    Tell();
}

void AllEmailModel::Tell() const { EventManager::instance().BroadCast(EventID::MailBox_Closed, elementList); }

} // namespace varno
