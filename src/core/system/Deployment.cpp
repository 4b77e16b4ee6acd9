/*
 * Looks up settings by name in a YAML file that is parsed once, at the first lookup, and then kept
 * for good.
 */
#include "core/system/Deployment.h"

#include "core/Engine.h"
#include "engine/base/Faults.h"
#include "engine/object/Value.h"
#include "engine/platform/Content.h"

namespace varno {

namespace {

Value ReadFile() {
    try {
        return Value::ReadYaml(Content::ReadText(Deployment::file).value_or(""), Deployment::file);
    } catch (const ContentError& error) {
        Faults::Report("{}", error.what());
        return {};
    }
}

} // namespace

const std::string& Deployment::Get(std::string_view name) {
    // Never deleted, so the references handed out stay valid even while other statics are
    // destroyed at exit.
    static const auto* all = new Value(ReadFile());
    if (const Value* value = all->Find(name)) return value->text;
    static const auto* nothing = new std::string;
    Faults::Report("{} has no '{}'", file, name);
    return *nothing;
}

} // namespace varno
