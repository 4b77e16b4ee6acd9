#pragma once

#include "practice/model/Snapshot.h"

#include "proxy_model.pb.h"

namespace practice {

// Finds what has changed from one state of a model to the next, and the keys that lead there. An entry that is gone
// from a map of numbers is nothing that clients could be told.
class ChangeWriter {
public:
    // The field that is named here, if any, is left out of the changes, since it is written in any case.
    ChangeWriter(common_pb::PMUpdatePackDTO& to, const void* named) : to(to), named(named) {}

    void WriteChanges(const Snapshot& before, const Snapshot& now);
    // False when it is nowhere in there.
    bool WriteNamed(const Snapshot& within);

private:
    using Way = common_pb::PMUpdatePackDTO::CollectionUpdateWayENUM;

    void CompareNumbers(const Snapshot& before, const Snapshot& now);
    void CompareCollections(const Snapshot& before, const Snapshot& now);
    void WriteWhole(const Snapshot& field);
    void WriteNumber(const Snapshot& entry);
    common_pb::PMValueDTO& Add(int32_t id, Way way = common_pb::PMUpdatePackDTO::ADD);

    common_pb::PMUpdatePackDTO& to;
    const void* const named;
    // Of the entries that lead to where it is, outermost first.
    std::vector<int32_t> keys;
};

} // namespace practice
