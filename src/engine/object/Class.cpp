/*
 * Registers every described class by name and by type, and does the work that follows the chain of
 * bases. The statics that DESCRIBE makes fill the registry; bases and field lists are worked out
 * on first use and then kept. Searches for a field or message start at the class itself and climb,
 * so an entry of an heir hides one of the same name in a base.
 */
#include "engine/object/Class.h"

#include "engine/base/Log.h"

#include <cstdlib>
#include <map>
#include <typeindex>

namespace engine {

namespace {
struct Registry {
    // Sorted, which gives All its order. The keys are views, so the text of a name has to live as
    // long as the registry.
    std::map<std::string_view, const Class*> byName;
    std::unordered_map<std::type_index, const Class*> byType;
};
Registry& Classes() {
    // Made on first use, because descriptions in other .cpp files register in no fixed order
    // before main. It is never deleted, so it can still be asked during exit.
    static auto* registry = new Registry;
    return *registry;
}
} // namespace

Class::Class(std::string_view name, const std::type_info& type, const std::type_info* baseType, int callbacks,
             Made made)
    : name(name), baseType(baseType), callbacks(callbacks), made(made) {
    if (!Classes().byName.emplace(name, this).second) {
        // Content names classes without namespace, so this can't go on, and it can't be overlooked either.
        Log::Error("two components are called {}", name);
        std::abort();
    }
    Classes().byType.emplace(type, this);
}

const Class* Class::Find(std::string_view name) {
    auto found = Classes().byName.find(name);
    return found == Classes().byName.end() ? nullptr : found->second;
}

const Class* Class::Find(const std::type_info& type) {
    auto found = Classes().byType.find(type);
    return found == Classes().byType.end() ? nullptr : found->second;
}

std::vector<const Class*> Class::All() {
    std::vector<const Class*> all;
    for (const auto& [name, type] : Classes().byName) all.push_back(type);
    return all;
}

const Class& Class::Require(const std::type_info& type) {
    if (const Class* found = Find(type)) return *found;
    throw GameError(TypeName(type) + " has no DESCRIBE in its .cpp");
}

const Class* Class::Base() const {
    // Bases may be registered after their heirs, so this waits until somebody asks.
    if (!base && baseType) base = &Require(*baseType);
    return base;
}

bool Class::IsA(const Class& other) const {
    // Starts at the class itself, so a class is also its own kind.
    const Class* at = this;
    while (at && at != &other) at = at->Base();
    return at != nullptr;
}

const FieldList& Class::Own() const {
    if (!own) {
        // Runs the body written after DESCRIBE once, at the first question about a field or
        // message.
        own = std::make_unique<FieldList>();
        made.describe(*own);
    }
    return *own;
}

void Class::Read(const Value& map, Component& to, References& references) const {
    for (const auto& [key, value] : map.AsMap()) ReadField(key, value, to, references);
}

void Class::ReadField(std::string_view key, const Value& from, Component& to, References& references) const {
    const Class* at = this;
    const Field* field = nullptr;
    while (at && !(field = at->Own().Find(key))) at = at->Base();
    if (!field) from.Fail(fmt::format("a {} has no field '{}'", name, key));
    // The field belongs to `at`, not always to this class, so the pointer must come from the cast
    // of `at`: with several bases it can differ from `&to`. `to` has to be an instance of this
    // class or of an heir.
    field->Read(from, at->made.self(&to), references);
}

void Class::CopyFields(const Component& from, Component& to, const Twins& twins) const {
    // Bases go first, so when a field of an heir is copied, those of its bases are already in
    // place.
    if (const Class* above = Base()) above->CopyFields(from, to, twins);
    const void* source = made.self(const_cast<Component*>(&from));
    void* target = made.self(&to);
    for (const auto& field : Own().fields) field->Copy(source, target, twins);
}

bool Class::Send(std::string_view message, Component& to, const Argument& argument) const {
    for (const Class* at = this; at; at = at->Base()) {
        for (const Message& each : at->Own().messages) {
            // The nearest class that has the message answers alone; a base with the same message
            // is not called as well.
            if (each.name != message) continue;
            each.call(at->made.self(&to), argument);
            return true;
        }
    }
    return false;
}

} // namespace engine
