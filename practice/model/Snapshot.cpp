#include "practice/model/Snapshot.h"

#include "protocol/ModelIds.h"
#include "protocol/models/All.h"

#include "message_pb.pb.h"
#include "proxy_model.pb.h"
#include "varno_pb.pb.h"

namespace practice {

namespace {

using Kind = Snapshot::Kind;

template<class Record> void TakeFields(Snapshot& to, const Record& record);

template<class Field> void Take(Snapshot& to, const Field& value) { to.value.emplace<Field>(value); }
void Take(Snapshot& to, uint8_t value) { to.value = int32_t{value}; }
template<std::derived_from<google::protobuf::Message> Message> void Take(Snapshot& to, const Whole<Message>& value) {
    to.value.emplace<std::shared_ptr<const google::protobuf::Message>>(value);
}
template<class T, class Message> void Take(Snapshot& to, const WithAttachment<T, Message>& field) {
    Take(to, field.value);
}
template<class Record> void Take(Snapshot& to, const Shared<Record>& record) { TakeFields(to, *record); }

Snapshot& AddEntry(Snapshot& to, int32_t key) {
    Snapshot& entry = to.parts.emplace_back();
    entry.id = to.id;
    entry.key = key;
    return entry;
}
template<class Key> void Take(Snapshot& to, const OrderedMap<Key, int32_t>& map) {
    to.kind = Kind::Numbers;
    for (const auto& [key, value] : map) Take(AddEntry(to, key), value);
}
template<class Record> void Take(Snapshot& to, const Elements<Record>& elements) {
    to.kind = Kind::Collection;
    for (const auto& [key, record] : elements) TakeFields(AddEntry(to, key), *record);
}

// Once for each type of field, and not once more for each of the hundreds of fields.
template<class Field> [[gnu::noinline]] void TakeField(Snapshot& to, int32_t& id, const Field& field) {
    Snapshot& part = to.parts.emplace_back();
    part.id = id;
    part.field = &field;
    Take(part, field);
    id += idsOf<Field>;
}

template<class Record> void TakeFields(Snapshot& to, const Record& record) {
    to.kind = Kind::Record;
    to.parts.reserve(boost::pfr::tuple_size_v<Record>);
    int32_t id = to.id + 1;
    boost::pfr::for_each_field(record, [&](const auto& field) { TakeField(to, id, field); });
}

} // namespace

template<class State> Snapshot SnapshotOf(const State& state) {
    Snapshot model;
    model.id = State::cacheId;
    TakeFields(model, state);
    return model;
}

template Snapshot SnapshotOf(const AdvPM&);
template Snapshot SnapshotOf(const ChatPM&);
template Snapshot SnapshotOf(const ChestPM&);
template Snapshot SnapshotOf(const FightPlayerPM&);
template Snapshot SnapshotOf(const FightScenePM&);
template Snapshot SnapshotOf(const GameSystemPM&);
template Snapshot SnapshotOf(const LeaderboardSystemPM&);
template Snapshot SnapshotOf(const LevelUpStationPM&);
template Snapshot SnapshotOf(const MailDataPM&);
template Snapshot SnapshotOf(const MatchScenePM&);
template Snapshot SnapshotOf(const PilotPM&);
template Snapshot SnapshotOf(const PlayerPM&);
template Snapshot SnapshotOf(const SNSDataPM&);
template Snapshot SnapshotOf(const ShopPM&);
template Snapshot SnapshotOf(const TFxShopPM&);
template Snapshot SnapshotOf(const TeamPM&);
template Snapshot SnapshotOf(const TitanScenePM&);
template Snapshot SnapshotOf(const VarnoScenePM&);
template Snapshot SnapshotOf(const duskmoray::GameSystemPM&);

} // namespace practice
