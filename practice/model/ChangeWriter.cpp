/*
 * Turns the difference between two snapshots of a model into updates of a pack. WriteChanges walks
 * both trees side by side, and WriteNamed searches one tree for the named field. Both end in Add,
 * which stamps an update with the keys held at that moment, so whoever enters an entry pushes its
 * key first and pops it afterwards.
 */
#include "practice/model/ChangeWriter.h"

#include "practice/model/ModelWriter.h"

namespace practice {

namespace {

using common_pb::PMUpdatePackDTO;

OrderedMap<int32_t, const Snapshot*> EntriesOf(const Snapshot& field) {
    OrderedMap<int32_t, const Snapshot*> entries;
    // The map points into the snapshot, which therefore has to outlive it.
    for (const Snapshot& entry : field.parts) entries.Add(entry.key, &entry);
    return entries;
}

} // namespace

void ChangeWriter::WriteChanges(const Snapshot& before, const Snapshot& now) {
    if (named && now.field == named) return;
    switch (now.kind) {
    case Snapshot::Kind::Value:
        if (before.value != now.value) WriteWhole(now);
        break;
    case Snapshot::Kind::Record:
        // Parts are matched by position, so both must be snapshots of the same type; at() throws
        // if the earlier one has fewer.
        for (size_t i = 0; i < now.parts.size(); ++i) WriteChanges(before.parts.at(i), now.parts[i]);
        break;
    case Snapshot::Kind::Numbers:
        CompareNumbers(before, now);
        break;
    case Snapshot::Kind::Collection:
        CompareCollections(before, now);
        break;
    }
}

void ChangeWriter::CompareNumbers(const Snapshot& before, const Snapshot& now) {
    const auto known = EntriesOf(before);
    for (const Snapshot& entry : now.parts) {
        const auto* old = known.Find(entry.key);
        if (!old || (*old)->value != entry.value) WriteNumber(entry);
    }
}

void ChangeWriter::CompareCollections(const Snapshot& before, const Snapshot& now) {
    const auto known = EntriesOf(before), staying = EntriesOf(now);
    for (const Snapshot& element : before.parts) {
        // What is gone is removed by its key alone, before anything is added or changed.
        if (staying.Contains(element.key)) continue;
        keys.push_back(element.key);
        Add(now.id, PMUpdatePackDTO::REMOVE);
        keys.pop_back();
    }
    for (const Snapshot& element : now.parts) {
        keys.push_back(element.key);
        if (const auto* old = known.Find(element.key)) {
            // Known before, so only what differs inside is written, under this key. A change in
            // entry 7 of a map within entry 3 carries the keys 3, 7.
            WriteChanges(**old, element);
        } else {
            WriteValue(Add(now.id, PMUpdatePackDTO::ADD), element);
        }
        keys.pop_back();
    }
}

bool ChangeWriter::WriteNamed(const Snapshot& within) {
    // Fields are told apart by address, not by id or value. The search goes depth first and ends
    // at the first match.
    if (within.field == named) {
        WriteWhole(within);
        return true;
    }
    const bool hasKeys = within.kind == Snapshot::Kind::Collection;
    for (const Snapshot& part : within.parts) {
        if (hasKeys) keys.push_back(part.key);
        const bool found = WriteNamed(part);
        // Popped before the answer is looked at, so that keys is left as it was even when the
        // field is found.
        if (hasKeys) keys.pop_back();
        if (found) return true;
    }
    return false;
}

void ChangeWriter::WriteWhole(const Snapshot& field) {
    if (field.kind == Snapshot::Kind::Numbers) {
        for (const Snapshot& entry : field.parts) WriteNumber(entry);
    } else if (field.kind == Snapshot::Kind::Collection) {
        // A collection goes out as one update with all its elements in it, and not one for each as
        // with numbers.
        common_pb::PMValueDTO& all = Add(field.id, PMUpdatePackDTO::UPDATE);
        for (const Snapshot& element : field.parts) WriteValue(*all.add_data2(), element);
    } else {
        WriteValue(Add(field.id), field);
    }
}

// As an update even when the key is new: clients move a door for nothing else, and one that is not listed is closed.
void ChangeWriter::WriteNumber(const Snapshot& entry) {
    keys.push_back(entry.key);
    WriteValue(Add(entry.id, PMUpdatePackDTO::UPDATE), entry);
    keys.pop_back();
}

common_pb::PMValueDTO& ChangeWriter::Add(int32_t id, Way way) {
    auto& update = *to.add_updates();
    update.set_fieldindex(id);
    update.set_way(way);
    // Copied, so later pushes and pops do not touch it. The caller fills in the value that is
    // returned.
    update.mutable_curs()->Assign(keys.begin(), keys.end());
    return *update.mutable_value();
}

} // namespace practice
