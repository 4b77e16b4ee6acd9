/*
 * Looks up texts by name in deployment.yaml, which is read at the first call and then kept.
 */
#include "core/Deployment.h"

#include "core/Engine.h"
#include "engine/base/Log.h"
#include "engine/object/Value.h"
#include "engine/platform/Content.h"

namespace varno {

namespace {

Value ReadFile() {
    constexpr const char* file = "deployment.yaml";
    try {
        return Value::ReadYaml(Content::ReadText(file).value_or(""), file);
    } catch (const ContentError& error) {
        // The empty value is kept after an error; the file is not read again.
        Log::Error("{}", error.what());
        return {};
    }
}

} // namespace

const std::string& Deployment::Get(std::string_view name) {
    static const auto* all = new Value(ReadFile());
    if (const Value* value = all->Find(name)) return value->text;
    // Callers get a reference, so the empty text must outlive the call.
    static const auto* nothing = new std::string;
    Log::Error("deployment.yaml has no '{}'", name);
    return *nothing;
}

} // namespace varno
