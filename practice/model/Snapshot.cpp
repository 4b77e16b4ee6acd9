/*
 * Flattens the state of a model into a Snapshot by walking its members with boost::pfr in the
 * order of their declaration. SnapshotOf goes through the top fields, and TakeIfInFocus drops
 * those outside the focus. TakeField makes a part for a field, and the Take overloads choose its
 * shape by type, going down into records through TakeFields. Ids are not stored in the models but
 * counted along the way, so moving or inserting a member shifts the ids after it.
 */
#include "practice/model/Snapshot.h"

#include "protocol/ModelIds.h"
#include "protocol/models/All.h"

#include "message_pb.pb.h"
#include "proxy_model.pb.h"
#include "varno_pb.pb.h"

namespace practice {

namespace {

using Kind = Snapshot::Kind;

// Take and TakeFields call each other, so one of them has to be declared ahead.
template<class Record> void TakeFields(Snapshot& to, const Record& record);

// The exact type of the field must be an alternative of Snapshot::Value. Any other does not
// compile, instead of being converted silently.
template<class Field> void Take(Snapshot& to, const Field& value) { to.value.emplace<Field>(value); }
void Take(Snapshot& to, uint8_t value) { to.value = int32_t{value}; }
// Messages of every type are held by a pointer to their base class, so the variant needs one
// alternative for them all.
template<std::derived_from<google::protobuf::Message> Message> void Take(Snapshot& to, const Whole<Message>& value) {
    to.value.emplace<std::shared_ptr<const google::protobuf::Message>>(value);
}
template<class T, class Message> void Take(Snapshot& to, const WithAttachment<T, Message>& field) {
    // The attachment itself is left out of the snapshot.
    Take(to, field.value);
}
template<class Record> void Take(Snapshot& to, const Shared<Record>& record) { TakeFields(to, *record); }

// The entry takes over its field's id, so the fields of each record in a collection with id 20 are
// numbered from 21 again, and the key tells the records apart. The returned reference holds only
// until the next part is added to the same parent, as the vector may move its contents.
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
    to.parts.reserve(elements.Count());
    for (const auto& [key, record] : elements) TakeFields(AddEntry(to, key), *record);
}

// Once for each type of field, and not once more for each of the hundreds of fields.
template<class Field> [[gnu::noinline]] void TakeField(Snapshot& to, int32_t& id, const Field& field) {
    Snapshot& part = to.parts.emplace_back();
    part.id = id;
    part.field = &field;
    Take(part, field);
    // A field can take up more than one id, so the count moves on by its type's whole range.
    id += idsOf<Field>;
}

template<class Record> void TakeFields(Snapshot& to, const Record& record) {
    to.kind = Kind::Record;
    to.parts.reserve(boost::pfr::tuple_size_v<Record>);
    int32_t id = to.id + 1;
    boost::pfr::for_each_field(record, [&](const auto& field) { TakeField(to, id, field); });
}

// Fields that are not Elements end here, maps of numbers included: a focus with a key works for
// collections of records only.
template<class Field> void TakeEntry(Snapshot&, const Field&, int32_t) { throw GameError("a key into no collection"); }

template<class Record> void TakeEntry(Snapshot& to, const Elements<Record>& elements, int32_t key) {
    to.kind = Kind::Collection;
    // The kind is set before the lookup, so an unknown key leaves a collection without parts and
    // not a plain value.
    if (const Shared<Record> record = elements.Get(key)) TakeFields(AddEntry(to, key), *record);
}

template<class Field> [[gnu::noinline]] void TakeIfInFocus(Snapshot& to, int32_t& id, const Field& field, Focus focus) {
    // Fields are known by address, so the focus must point into the very state that is walked.
    // With no field in the focus everything is taken, and TakeField moves the id on itself.
    if (!focus.field || (focus.field == &field && !focus.key)) return TakeField(to, id, field);
    if (focus.field == &field) TakeEntry(to.parts.emplace_back(Snapshot{.id = id}), field, *focus.key);
    // Skipped fields count too; otherwise a field would get another id in a partial snapshot than
    // in a full one.
    id += idsOf<Field>;
}

} // namespace

template<class State> Snapshot SnapshotOf(const State& state, Focus focus) {
    Snapshot model;
    model.id = State::cacheId;
    model.kind = Kind::Record;
    int32_t id = model.id + 1;
    boost::pfr::for_each_field(state, [&](const auto& field) { TakeIfInFocus(model, id, field, focus); });
    return model;
}

// The body of the template is visible only here, so a model without a line in this list compiles
// elsewhere but does not link.
template Snapshot SnapshotOf(const AdvPM&, Focus);
template Snapshot SnapshotOf(const ChatPM&, Focus);
template Snapshot SnapshotOf(const ChestPM&, Focus);
template Snapshot SnapshotOf(const FightPlayerPM&, Focus);
template Snapshot SnapshotOf(const FightScenePM&, Focus);
template Snapshot SnapshotOf(const GameSystemPM&, Focus);
template Snapshot SnapshotOf(const LeaderboardSystemPM&, Focus);
template Snapshot SnapshotOf(const LevelUpStationPM&, Focus);
template Snapshot SnapshotOf(const MailDataPM&, Focus);
template Snapshot SnapshotOf(const MatchScenePM&, Focus);
template Snapshot SnapshotOf(const PilotPM&, Focus);
template Snapshot SnapshotOf(const PlayerPM&, Focus);
template Snapshot SnapshotOf(const SNSDataPM&, Focus);
template Snapshot SnapshotOf(const ShopPM&, Focus);
template Snapshot SnapshotOf(const TFxShopPM&, Focus);
template Snapshot SnapshotOf(const TeamPM&, Focus);
template Snapshot SnapshotOf(const TitanScenePM&, Focus);
template Snapshot SnapshotOf(const VarnoScenePM&, Focus);
template Snapshot SnapshotOf(const duskmoray::GameSystemPM&, Focus);

} // namespace practice
