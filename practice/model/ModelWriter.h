#pragma once

// What the server sends of a model, or of a part of it, whole. The client's side is proxymodel/Mirror.h.

#include "practice/model/Snapshot.h"

#include "proxy_model.pb.h"

namespace practice {

void WriteModel(common_pb::PMPackDTO& to, const Snapshot& model);
// Of a value or a record.
void WriteValue(common_pb::PMValueDTO& to, const Snapshot& part);

} // namespace practice
