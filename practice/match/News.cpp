/*
 * Gathers changes of the models into one waiting message for each person, which goes out when
 * SendTo is called. Of gathers a change once for everybody, Tell for one person.
 */
#include "practice/match/News.h"

#include "common_protocol_generated.h"
#include "proxy_model.pb.h"

namespace practice {

namespace {

// Without a link nothing is kept, for Match::ShowTo gives him the whole models when he comes back.
void AddTo(Person& hearer, const common_pb::PMUpdatesDTO& change) {
    if (!hearer.link) return;
    if (!hearer.unheard) hearer.unheard = std::make_shared<common_pb::PMUpdatesDTO>();
    auto& packs = *hearer.unheard->mutable_updates();
    for (const common_pb::PMUpdatePackDTO& pack : change.updates()) {
        // Joins only neighbours, so the order between models stays: A, A, B, A become three packs.
        if (!packs.empty() && packs.rbegin()->cacheid() == pack.cacheid()) {
            packs.rbegin()->mutable_updates()->MergeFrom(pack.updates());
        } else {
            *packs.Add() = pack;
        }
    }
}

} // namespace

void News::Of(ModelBase& model, Focus focus, const void* last) {
    common_pb::PMUpdatesDTO change;
    model.Gather(change, focus, last);
    for (const auto& person : people) AddTo(*person, change);
}

// The model remembers it as told even if he is away, or all others would hear of it next.
void News::Tell(Person& hearer, ModelBase& model, Focus focus, const void* last) {
    common_pb::PMUpdatesDTO change;
    model.Gather(change, focus, last);
    AddTo(hearer, change);
}

void News::SendTo(Person& person) {
    if (!person.unheard) return;
    if (person.link && !person.unheard->updates().empty()) {
        person.link->Send(common_fb::Channel::E_PM_UPDATE, *person.unheard);
    }
    // Also without a link, so that nothing old reaches him later.
    person.unheard->Clear();
}

} // namespace practice
