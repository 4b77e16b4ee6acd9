#pragma once

// How the models of the servers come to stand in the client, for all of them alike: what a field is made of says how it
// is read, changed and told about.

#include "protocol/MessageBudget.h"
#include "protocol/ModelIds.h"
#include "protocol/ParseMessage.h"
#include "protocol/ProxyModelIndex.h"
#include "proxymodel/BrokenPush.h"
#include "proxymodel/ProxyModelHandlerBase.h"

#include <fmt/core.h>

#include "proxy_model.pb.h"

namespace varno {

using PMFields = google::protobuf::RepeatedPtrField<common_pb::PMPackDTO::PMDTO>;
using PMUpdate = common_pb::PMUpdatePackDTO::PMUpdateDTO;
using common_pb::PMValueDTO;

// ---- Reading what is sent whole. An error leaves the model out, and the one before it stays.

template<class Record> Shared<Record> ReadRecord(int32_t firstId, const PMFields& fields);

template<class Message> Whole<Message> ReadWhole(const std::string& bytes) {
    Message message;
    if (!ParseMessage(bytes, message)) throw BrokenPush("broken in a model: " + TypeName(typeid(Message)));
    return std::move(message);
}

// The error goes to the log, so it does not name the key: that may be the id of an account.
template<class Map, class Key, class Value> void AddOnce(Map& map, int32_t id, Key key, const Value& value) {
    if (!map.Add(key, value)) throw BrokenPush(fmt::format("a key is twice in the field {} of a model", id));
}

inline void ReadField(int32_t& field, int32_t id, const PMValueDTO& value) { field = value.vint(); }
inline void ReadField(uint8_t& field, int32_t id, const PMValueDTO& value) {
    field = static_cast<uint8_t>(value.vint());
}
inline void ReadField(bool& field, int32_t id, const PMValueDTO& value) { field = value.vbool(); }
inline void ReadField(float& field, int32_t id, const PMValueDTO& value) { field = value.vfloat(); }
inline void ReadField(std::string& field, int32_t id, const PMValueDTO& value) { field = value.vstring(); }
inline void ReadField(Position& field, int32_t id, const PMValueDTO& value) { field = ReadPosition(value.vbytes()); }
inline void ReadField(Bytes& field, int32_t id, const PMValueDTO& value) { field = value.vbytes(); }
inline void ReadField(IntList& field, int32_t id, const PMValueDTO& value) {
    field = std::vector<int32_t>(value.vints().begin(), value.vints().end());
}
template<class Message> void ReadField(Whole<Message>& field, int32_t id, const PMValueDTO& value) {
    field = ReadWhole<Message>(value.vbytes());
}
template<class T, class Message>
void ReadField(WithAttachment<T, Message>& field, int32_t id, const PMValueDTO& value) {
    ReadField(field.value, id, value);
}
// Maps and collections come entry by entry.
template<class Key> void ReadField(OrderedMap<Key, int32_t>& map, int32_t id, const PMValueDTO& value) {
    if (value.vints_size() < 2) throw BrokenPush("an entry of a model lacks its key or its value");
    AddOnce(map, id, static_cast<Key>(value.vints(0)), value.vints(1));
}
template<class Record> void ReadField(Elements<Record>& elements, int32_t id, const PMValueDTO& value) {
    const Shared<Record> record = ReadRecord<Record>(id + 1, value.data());
    AddOnce(elements, id, KeyOf(*record), record);
}
template<class Record> void ReadField(Shared<Record>& record, int32_t id, const PMValueDTO& value) {
    record = ReadRecord<Record>(id + 1, value.data());
}

template<class Record> Shared<Record> ReadRecord(int32_t firstId, const PMFields& fields) {
    // Twice, for its place in a collection and the records that it begins with.
    if (!MessageBudget::Spend(2 * sizeof(Record))) throw BrokenPush("a model would take too much memory");
    const Shared<Record> record = MakeShared<Record>();
    for (const auto& each : fields) {
        VisitField(*record, each.fieldindex() - firstId, [&](auto& field, int32_t within) {
            if (within == 0) ReadField(field, each.fieldindex(), each.value());
        });
    }
    return record;
}

// A copy to change apart from the record. The elements of its collections are the same ones.
template<class Field> constexpr bool isRecord = false;
template<class Record> constexpr bool isRecord<Shared<Record>> = true;
template<class Record> Shared<Record> Clone(const Record& record) {
    const Shared<Record> copy = MakeShared<Record>(record);
    boost::pfr::for_each_field(*copy, []<class Field>(Field& field) {
        if constexpr (isRecord<Field>) field = Clone(*field);
    });
    return copy;
}

// ---- Changing

// One change of a field, wherever it is in the model. Notes in the event what there is to tell of it.
class ModelChange {
public:
    ModelChange(const PMUpdate& update, ProxyModelUpdateEvent& event) : update(update), event(event) {}

    // The field at that place in the record, or the one further in to which the place and the keys lead.
    template<class Record> void In(const Shared<Record>& record, int32_t place) {
        VisitField(*record, place, [&](auto& field, int32_t within) {
            if (within > 0) {
                Within(field, within - 1);
            } else {
                Apply(field);
                event.updateObj = Shown(record, field);
            }
        });
    }

private:
    template<class Field> void Within(const Field& hasNothingWithin, int32_t place) {}
    template<class Record> void Within(const Shared<Record>& record, int32_t place) { In(record, place); }
    template<class Record> void Within(const Elements<Record>& elements, int32_t place) {
        const Shared<Record> record = elements.Get(KeyAt(keysUsed++));
        In(record ? record : MakeShared<Record>(), place);
        // Nothing has changed when there is no such record, and listeners hear no more than the new value.
        if (!record) event.oldValue = event.updateObj = event.attachData = {};
    }

    template<class Field> void Apply(Field& field) {
        event.oldValue = field;
        ReadField(field, update.fieldindex(), NewValue());
        if constexpr (std::is_arithmetic_v<Field> || std::is_same_v<Field, std::string>) event.Value = field;
    }
    template<class T, class Message> void Apply(WithAttachment<T, Message>& field) {
        event.attachData = ReadWhole<Message>(update.attach()); // first: a broken one must change nothing
        Apply(field.value);
    }
    // Always sets the entry, whatever way the update names. Only a new model has fewer.
    template<class Key> void Apply(OrderedMap<Key, int32_t>& map) {
        const Key key = static_cast<Key>(LastKey());
        if (const int32_t* before = map.Find(key)) event.oldValue = *before;
        map[key] = NewValue().vint();
    }
    template<class Record> void Apply(Elements<Record>& elements) {
        const int32_t firstId = update.fieldindex() + 1;
        if (update.way() == common_pb::PMUpdatePackDTO::ADD) {
            const Shared<Record> record = ReadRecord<Record>(firstId, NewValue().data());
            event.oldValue = std::exchange(elements[KeyOf(*record)], record);
            event.attachData = record;
        } else if (update.way() == common_pb::PMUpdatePackDTO::REMOVE) {
            event.oldValue = event.attachData = elements.Get(LastKey());
            elements.Remove(LastKey());
        } else if (update.way() == common_pb::PMUpdatePackDTO::UPDATE) {
            const PMValueDTO& all = NewValue();
            elements.Clear();
            for (const PMValueDTO& each : all.data2()) {
                const Shared<Record> record = ReadRecord<Record>(firstId, each.data());
                AddOnce(elements, update.fieldindex(), KeyOf(*record), record);
                event.attachData = record;
            }
        }
    }

    // Of a model's own field, what it is now; of one further in, the record that holds it.
    template<class Record, class Field> static ModelValue Shown(const Shared<Record>& record, Field& field) {
        if constexpr (!requires { Record::cacheId; }) {
            return record;
        } else if constexpr (requires { field.Count(); }) {
            return std::shared_ptr<Field>(record, &field);
        } else {
            return field;
        }
    }

    // A value that is left out is an empty one. Not so in a match, where that would be somebody's health at 0.
    const PMValueDTO& NewValue() const {
        if (!update.has_value() && IsOfMatch(update.fieldindex())) {
            throw BrokenPush(fmt::format("no value for the field {} of a model", update.fieldindex()));
        }
        return update.value();
    }
    static bool IsOfMatch(int32_t id) {
        using Id = ProxyModelIndex;
        const int32_t model = id / 1000 * 1000 + 1;
        return model == Id::FightScenePM || model == Id::FightPlayerPM || model == Id::MatchScenePM ||
               model == Id::TitanScenePM || model == Id::VarnoScenePM;
    }

    int32_t KeyAt(int32_t depth) const {
        if (depth < 0 || depth >= update.curs_size()) throw BrokenPush("a change of a model lacks a key");
        return update.curs(depth);
    }
    int32_t LastKey() const { return KeyAt(update.curs_size() - 1); }

    const PMUpdate& update;
    ProxyModelUpdateEvent& event;
    int32_t keysUsed = 0;
};

// ---- The cache of one model

template<class Model> class MirroredModel final : public ProxyCache {
public:
    MirroredModel(Shared<Model>& model, ProxyModelHandlerBase& owner) : model(model), owner(owner) {
        model = MakeShared<Model>();
        for (int32_t id = Model::cacheId; id <= Model::cacheId + IdsIn<Model>(); ++id) owner.eventHandlers[id];
    }

    void blood(const common_pb::PMPackDTO& pack) override {
        const Shared<Model> next = ReadRecord<Model>(Model::cacheId + 1, pack.data());
        const Lent<ProxyModelUpdateEvent> event(SmartReferencePool::Fetch<ProxyModelUpdateEvent>());
        event->eventType = Model::cacheId;
        event->updateObj = next;
        event->oldValue = std::exchange(model, next);
        Tell(*event);
    }

    void update(const common_pb::PMUpdatePackDTO& pack) override {
        for (const PMUpdate& update : pack.updates()) {
            const int32_t place = update.fieldindex() - Model::cacheId - 1;
            if (place < 0 || place >= IdsIn<Model>()) continue;
            const Lent<ProxyModelUpdateEvent> event(SmartReferencePool::Fetch<ProxyModelUpdateEvent>());
            event->eventType = update.fieldindex();
            event->updateWay = static_cast<CollectionUpdateWayENUM>(update.way());
            event->curs.assign(update.curs().begin(), update.curs().end());
            ModelChange(update, *event).In(model, place);
            Tell(*event);
        }
    }

private:
    void Tell(const ProxyModelUpdateEvent& event) { owner.eventHandlers.At(event.eventType).Bubble(event); }

    Shared<Model>& model;
    ProxyModelHandlerBase& owner;
};

template<class Model> void ProxyModelHandlerBase::Mirror(Shared<Model>& model) {
    caches.Add(Model::cacheId, std::make_unique<MirroredModel<Model>>(model, *this));
}

} // namespace varno
