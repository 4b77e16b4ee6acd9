/*
 * Turns the parsed content of a file into trees of loose objects. Read begins each object as a
 * copy of a template or as an empty one, and Change then lays the written keys over it, going down
 * into the children. References are gathered on the way and resolved by ReadObject and ReadObjects
 * at the end, when all objects of the file exist.
 */
#include "engine/scene/ObjectReader.h"

#include "engine/object/Layers.h"
#include "engine/scene/Templates.h"

#include <fmt/core.h>

#include <algorithm>

namespace engine {

namespace {

// Made at the first call, because ShortForm objects are static ones in other source files and may
// be constructed before anything here. It is never deleted.
std::vector<const Class*>& ShortForms() {
    static auto* components = new std::vector<const Class*>;
    return *components;
}

// The component whose field an object says itself, or null.
const Class* ShortFormOf(std::string_view key) {
    // If two registered components have a field of this name, the one registered first gets it.
    const auto found = std::ranges::find_if(ShortForms(), [&](const Class* type) { return type->HasField(key); });
    return found == ShortForms().end() ? nullptr : *found;
}

// One reader serves one file: the references and the number of copied objects add up over all its
// objects.
class ObjectReader {
public:
    LooseObject Read(const Value& written, std::string name = {}) {
        const Value* used = written.Find("use");
        LooseObject object(used ? &CopyOfTemplate(*used) : &Objects::MakeLoose(""));
        // Set before Change, so that a written `name` wins over the one from the caller.
        if (!name.empty()) object->SetName(std::move(name));
        Change(*object, written);
        return object;
    }

    References references;

private:
    // What it has already comes from a template.
    void Change(GameObject& object, const Value& written) {
        // The short forms come first, whatever their place in the file. So the component that
        // `size` adds is there already when `components` names it, and is changed instead of added
        // again.
        for (const auto& [key, value] : written.AsMap()) {
            const Class* type = ShortFormOf(key);
            if (!type) continue;
            if (!object.Get(*type)) object.Add(*type);
            type->ReadField(key, value, *object.Get(*type), references);
        }
        // Counted after the short forms and before `components` is read. Those within this count
        // are changed when they are named; behind it stand the ones the list adds, so naming a new
        // component twice gives two.
        const size_t inherited = object.Components().size();
        for (const auto& [key, value] : written.AsMap()) {
            if (key == "use" || ShortFormOf(key)) continue;
            if (key == "name")
                object.SetName(value.AsText());
            else if (key == "layer")
                object.SetLayer(ReadLayer(value));
            else if (key == "tag")
                object.SetTag(ReadTag(value));
            else if (key == "active")
                object.SetActive(value.AsBool());
            else if (key == "position")
                object.SetLocalPosition(As<Vec3>(value));
            else if (key == "rotation")
                object.SetLocalRotation(As<Quat>(value));
            else if (key == "scale")
                object.SetLocalScale(As<Vec3>(value));
            else if (key == "components")
                ReadComponents(value, object, inherited);
            else if (key == "children")
                ReadChildren(value, object);
            else
                value.Fail(fmt::format("an object has no '{}'", key));
        }
    }

    void ReadChildren(const Value& written, GameObject& object) {
        // A copy, because Place below adds to the children of this object. It also keeps new
        // children out of the search: two new ones of the same name stay two.
        const std::vector<GameObject*> inherited(object.Children().begin(), object.Children().end());
        for (const Value& child : written.AsList()) {
            // A child with `use` is a new object, even if an inherited one has its name.
            const Value* name = child.Find("use") ? nullptr : child.Find("name");
            const auto same = std::ranges::find_if(
                inherited, [&](const GameObject* each) { return name && each->Name() == name->AsText(); });
            if (same != inherited.end())
                Change(**same, child);
            else
                Objects::Place(*Read(child).release(), &object);
        }
    }

    template<class T> T As(const Value& written) {
        T value;
        FieldValue<T>::Read(written, value, references);
        return value;
    }

    static int32_t ReadLayer(const Value& written) {
        const int32_t layer = Layers::Find(written.AsText());
        if (layer < 0) written.Fail(fmt::format("there is no layer '{}'", written.text));
        return layer;
    }

    static const std::string& ReadTag(const Value& written) {
        if (!Layers::IsTag(written.AsText())) written.Fail(fmt::format("there is no tag '{}'", written.text));
        return written.text;
    }

    static size_t ObjectsIn(const GameObject& object) {
        size_t count = 1;
        for (const GameObject* child : object.Children()) count += ObjectsIn(*child);
        return count;
    }

    GameObject& CopyOfTemplate(const Value& path) {
        const Shared<const GameObject> found = Templates::Read(path.AsText());
        // Fail has to throw, as the next lines use what was found.
        if (!found) path.Fail(fmt::format("there is no usable template '{}'", path.text));
        // Templates that use templates multiply. The largest map stays well below this.
        constexpr size_t mostCopied = 100'000;
        // Counts whole trees, and before copying, so that too large a copy is not even begun. If a
        // template has 10 objects and each further one uses the last ten times, the sizes are 10,
        // 101, 1011 and 10,111; the next one is refused at its tenth copy, with 101,110.
        copied += ObjectsIn(*found);
        if (copied > mostCopied) path.Fail("the templates that this file uses stand for too much");
        return Objects::MakeLoose(*found);
    }

    void ReadComponents(const Value& written, GameObject& object, size_t inherited) {
        for (const Value& item : written.AsList()) {
            // A component without fields, as in "- RigidBody". Otherwise the item is a map from
            // names to fields, and may hold several.
            if (item.kind == Value::Kind::Text) {
                ComponentOf(object, item.text, item, inherited);
                continue;
            }
            for (const auto& [name, fields] : item.AsMap()) {
                Component& component = ComponentOf(object, name, fields, inherited);
                component.GetClass().Read(fields, component, references);
            }
        }
    }

    static Component& ComponentOf(GameObject& object, const std::string& name, const Value& at, size_t inherited) {
        const Class* type = Class::Find(name);
        if (!type || type->Abstract()) at.Fail(fmt::format("there is no component '{}'", name));
        // The class has to be the very same; a component of a derived class doesn't count.
        for (const auto& component : object.Components().first(inherited)) {
            if (&component->GetClass() == type) return *component;
        }
        return *object.Add(*type);
    }

    size_t copied = 0;
};

} // namespace

ShortForm::ShortForm(const Class& component) { ShortForms().push_back(&component); }

LooseObject ReadObject(const Value& written, std::string name) {
    ObjectReader reader;
    LooseObject object = reader.Read(written, std::move(name));
    // The references are resolved while `object` still owns the tree, so a ContentError from there
    // deletes it.
    GameObject* const top = object.get();
    reader.references.Resolve({&top, 1});
    return object;
}

std::vector<LooseObject> ReadObjects(const Value& written) {
    ObjectReader reader;
    std::vector<LooseObject> objects;
    std::vector<GameObject*> tops;
    // The pointers stay good when the list of objects grows, since just the owners move. All tops
    // are resolved together, after the last one is read.
    for (const Value& each : written.AsList()) tops.push_back(objects.emplace_back(reader.Read(each)).get());
    reader.references.Resolve(tops);
    return objects;
}

} // namespace engine
