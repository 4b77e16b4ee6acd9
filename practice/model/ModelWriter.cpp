/*
 * Turns a Snapshot tree into the protobuf message that carries a model. WriteModel sets the
 * model's id as the cache id and hands the tree to WriteFields, which adds numbered entries for
 * the parts. WriteValue then either goes back into WriteFields for a nested record or picks the
 * Write overload that fits the type held in the variant. The message so nests as deep as the
 * snapshot does.
 */
#include "practice/model/ModelWriter.h"

#include "varno_protocol_generated.h"

namespace practice {

namespace {

using common_pb::PMValueDTO;
using PMFields = google::protobuf::RepeatedPtrField<common_pb::PMPackDTO::PMDTO>;

void Write(PMValueDTO& to, int32_t value) { to.set_vint(value); }
void Write(PMValueDTO& to, bool value) { to.set_vbool(value); }
void Write(PMValueDTO& to, float value) { to.set_vfloat(value); }
void Write(PMValueDTO& to, const std::string& value) { to.set_vstring(value); }
void Write(PMValueDTO& to, const Bytes& value) { to.set_vbytes(*value); }
void Write(PMValueDTO& to, const IntList& value) { to.mutable_vints()->Assign(value->begin(), value->end()); }
void Write(PMValueDTO& to, const std::shared_ptr<const google::protobuf::Message>& value) {
    to.set_vbytes(value->SerializeAsString());
}
void Write(PMValueDTO& to, const Position& value) {
    // An empty position leaves the value unset, yet its entry still goes out with the field index,
    // because AddField has added it already.
    if (!value) return;
    flatbuffers::FlatBufferBuilder builder;
    builder.Finish(fb::CreateVec3(builder, value->x, value->y, value->z));
    to.set_vbytes(builder.GetBufferPointer(), builder.GetSize());
}

PMValueDTO& AddField(PMFields& to, int32_t id) {
    auto& field = *to.Add();
    field.set_fieldindex(id);
    return *field.mutable_value();
}

// Maps and collections go entry by entry.
void WriteFields(PMFields& to, const Snapshot& record) {
    for (const Snapshot& field : record.parts) {
        if (field.kind == Snapshot::Kind::Numbers) {
            // A map {5: 7, 6: 9} in field 12 becomes two entries, both with index 12, holding the
            // numbers [5, 7] and [6, 9]. The key must come first. An empty map adds no entry.
            for (const Snapshot& entry : field.parts) {
                PMValueDTO& pair = AddField(to, field.id);
                pair.add_vints(entry.key);
                pair.add_vints(std::get<int32_t>(entry.value));
            }
        } else if (field.kind == Snapshot::Kind::Collection) {
            // The element's key is not written, only its fields; elements of one field share its
            // index.
            for (const Snapshot& element : field.parts) WriteValue(AddField(to, field.id), element);
        } else {
            WriteValue(AddField(to, field.id), field);
        }
    }
}

} // namespace

void WriteModel(common_pb::PMPackDTO& to, const Snapshot& model) {
    to.set_cacheid(model.id);
    WriteFields(*to.mutable_data(), model);
}

void WriteValue(PMValueDTO& to, const Snapshot& part) {
    // Maps and collections must not come here: their value is still the default number 0, and that
    // would be written in place of their entries.
    if (part.kind == Snapshot::Kind::Record) return WriteFields(*to.mutable_data(), part);
    std::visit([&](const auto& value) { Write(to, value); }, part.value);
}

} // namespace practice
