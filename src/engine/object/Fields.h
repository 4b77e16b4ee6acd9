#pragma once

// Binds the fields of a class by name, once, for all who read and copy them: content files, packed templates, clones.
//
//     DESCRIBE(Spinner, Component) {
//         fields("axis", &Spinner::axis);
//         fields("degreesPerSecond", &Spinner::degreesPerSecond);
//     }
//
// A property that does more than keep its value is bound by its two functions:
//
//     fields("radius", &Ball::Radius, &Ball::SetRadius);
//
// A plain record is bound the same way, in a static `Describe(Fields<Record>&)` of its own. Another kind of value
// becomes usable as a field with a FieldValue of its own.

#include "engine/base/EnumNames.h"
#include "engine/math/Math.h"
#include "engine/object/Value.h"

#include <functional>
#include <limits>
#include <span>
#include <unordered_map>
#include <variant>

namespace engine {

class Class;
class Component;
class GameObject;
template<class T> class Ref;

// References that wait until all objects of a content file stand. They are written as the name of an object of that
// file, or "Body/Wheel" for the wheel of the body. Among several, the one nearest to the top is meant; "." is the top
// of a template.
class References {
public:
    using Finish = std::function<void(GameObject& found)>;
    void Add(const Value& path, Finish finish) { waiting.push_back({&path, std::move(finish)}); }
    // Against the tops of all trees of the file.
    void Resolve(std::span<GameObject* const> tops);

private:
    struct Waiting {
        const Value* path;
        Finish finish;
    };
    std::vector<Waiting> waiting;
};

// Who became whom when a tree was copied.
class Twins {
public:
    void Add(const void* original, void* copy) { copies[original] = copy; }
    void* Find(const void* original) const {
        auto found = copies.find(original);
        return found == copies.end() ? nullptr : found->second;
    }

private:
    std::unordered_map<const void*, void*> copies;
};

template<class T> class Fields;

// How a value of type T is read, and what in it must be turned towards a copied tree.
template<class T> struct FieldValue;
template<class T> struct PlainValue;

class Field {
public:
    explicit Field(std::string_view name) : name(name) {}
    virtual ~Field() = default;
    virtual void Read(const Value& from, void* owner, References& references) const = 0;
    virtual void Copy(const void* from, void* to, const Twins& twins) const = 0;
    const std::string_view name;
};

// What a message carries besides its name.
using Argument = std::variant<std::monostate, int32_t, float, std::string>;

struct Message {
    std::string_view name;
    std::function<void(void* owner, const Argument&)> call;
};

struct FieldList {
    std::vector<std::unique_ptr<Field>> fields;
    std::vector<Message> messages;

    // Null when there is no field of this name.
    const Field* Find(std::string_view name) const;
    // Every entry of the map must name a field.
    void Read(const Value& map, void* owner, References& references) const;
};

template<class Owner, class T> class FieldOf final : public Field {
public:
    FieldOf(std::string_view name, T Owner::* member) : Field(name), member(member) {}
    void Read(const Value& from, void* owner, References& references) const override {
        FieldValue<T>::Read(from, static_cast<Owner*>(owner)->*member, references);
    }
    void Copy(const void* from, void* to, const Twins& twins) const override {
        T& copy = static_cast<Owner*>(to)->*member;
        copy = static_cast<const Owner*>(from)->*member;
        FieldValue<T>::Follow(copy, twins);
    }

private:
    T Owner::* member;
};

template<class Owner, class T, class Get, class Set> class PropertyOf final : public Field {
    static_assert(std::derived_from<FieldValue<T>, PlainValue<T>>, "what refers to a tree is bound as a member");

public:
    PropertyOf(std::string_view name, Get get, Set set) : Field(name), get(get), set(set) {}
    void Read(const Value& from, void* owner, References& references) const override {
        T value{};
        FieldValue<T>::Read(from, value, references);
        (static_cast<Owner*>(owner)->*set)(std::move(value));
    }
    void Copy(const void* from, void* to, const Twins&) const override {
        (static_cast<Owner*>(to)->*set)((static_cast<const Owner*>(from)->*get)());
    }

private:
    Get get;
    Set set;
};

template<class Owner> class Fields {
public:
    explicit Fields(FieldList& list) : list(list) {}

    template<class T, class C> void operator()(std::string_view name, T C::* member) {
        static_assert(std::is_base_of_v<C, Owner>);
        list.fields.push_back(std::make_unique<FieldOf<Owner, T>>(name, static_cast<T Owner::*>(member)));
    }

    template<class Value, class C, class Parameter>
    void operator()(std::string_view name, Value (C::*get)() const, void (C::*set)(Parameter)) {
        using T = std::remove_cvref_t<Value>;
        list.fields.push_back(std::make_unique<PropertyOf<Owner, T, decltype(get), decltype(set)>>(name, get, set));
    }

    // Lets the function be called by name, with no argument or with one of the kinds of Argument.
    template<class C> void Call(std::string_view name, void (C::*function)()) {
        list.messages.push_back(
            {name, [function](void* owner, const Argument&) { (static_cast<Owner*>(owner)->*function)(); }});
    }
    template<class C, class P> void Call(std::string_view name, void (C::*function)(P)) {
        list.messages.push_back({name, [function](void* owner, const Argument& argument) {
                                     const auto* given = std::get_if<std::remove_cvref_t<P>>(&argument);
                                     if (!given) throw GameError("a message carries another kind of value");
                                     (static_cast<Owner*>(owner)->*function)(*given);
                                 }});
    }

private:
    FieldList& list;
};

// Most values hold nothing that refers to a tree.
template<class T> struct PlainValue {
    static void Follow(T&, const Twins&) {}
};

template<std::integral T> struct FieldValue<T> : PlainValue<T> {
    static void Read(const Value& from, T& to, References&) {
        to = static_cast<T>(
            from.AsInteger(std::numeric_limits<T>::min(), sizeof(T) < 8 ? std::numeric_limits<T>::max() : INT64_MAX));
    }
};
template<> struct FieldValue<bool> : PlainValue<bool> {
    static void Read(const Value& from, bool& to, References&) { to = from.AsBool(); }
};
template<> struct FieldValue<float> : PlainValue<float> {
    static void Read(const Value& from, float& to, References&) { to = from.AsFloat(); }
};
template<> struct FieldValue<std::string> : PlainValue<std::string> {
    static void Read(const Value& from, std::string& to, References&) { to = from.AsText(); }
};
template<> struct FieldValue<Vec2> : PlainValue<Vec2> {
    static void Read(const Value& from, Vec2& to, References&);
};
template<> struct FieldValue<Vec3> : PlainValue<Vec3> {
    static void Read(const Value& from, Vec3& to, References&);
};
template<> struct FieldValue<Vec4> : PlainValue<Vec4> {
    static void Read(const Value& from, Vec4& to, References&);
};
// Written as Euler angles.
template<> struct FieldValue<Quat> : PlainValue<Quat> {
    static void Read(const Value& from, Quat& to, References&);
};
// Written as "#RRGGBB", "#RRGGBBAA" or [r, g, b, a] from 0 to 1.
template<> struct FieldValue<Color> : PlainValue<Color> {
    static void Read(const Value& from, Color& to, References&);
};

template<class T>
    requires std::is_enum_v<T>
struct FieldValue<T> : PlainValue<T> {
    static void Read(const Value& from, T& to, References&) {
        std::optional<T> value = EnumFromName<T>(from.AsText());
        if (!value) from.Fail("there is no value '" + from.text + "'");
        to = *value;
    }
};

template<class T> struct FieldValue<std::vector<T>> {
    static void Read(const Value& from, std::vector<T>& to, References& references) {
        const std::vector<Value>& items = from.AsList();
        // References are written into the elements later, so the list has its size first.
        to.assign(items.size(), T());
        for (size_t i = 0; i < items.size(); ++i) FieldValue<T>::Read(items[i], to[i], references);
    }
    static void Follow(std::vector<T>& list, const Twins& twins) {
        for (T& item : list) FieldValue<T>::Follow(item, twins);
    }
};

// A class by its registered name.
template<> struct FieldValue<const Class*> : PlainValue<const Class*> {
    static void Read(const Value& from, const Class*& to, References&);
};

template<class T> struct FieldValue<Ref<T>> {
    static void Read(const Value& from, Ref<T>& to, References& references) {
        references.Add(from, [&](auto& found) {
            if constexpr (std::is_same_v<T, GameObject>) {
                to = Ref<T>(&found);
            } else {
                to = found.template Get<T>();
                if (!to) from.Fail("'" + from.text + "' has no " + TypeName(typeid(T)));
            }
        });
    }
    static void Follow(Ref<T>& ref, const Twins& twins) {
        using Base = std::conditional_t<std::is_same_v<T, GameObject>, GameObject, Component>;
        // Who refers to something outside the copied tree goes on referring to it.
        if (void* copy = twins.Find(static_cast<const Base*>(ref.Get()))) {
            ref = Ref<T>(static_cast<T*>(static_cast<Base*>(copy)));
        }
    }
};

template<class T>
concept DescribedRecord = requires(Fields<T>& fields) { T::Describe(fields); };

template<DescribedRecord T> struct FieldValue<T> {
    static void Read(const Value& from, T& to, References& references) { List().Read(from, &to, references); }
    static void Follow(T& record, const Twins& twins) {
        for (const auto& field : List().fields) field->Copy(&record, &record, twins);
    }

private:
    static const FieldList& List() {
        static const FieldList* list = [] {
            auto* made = new FieldList;
            Fields<T> fields(*made);
            T::Describe(fields);
            return made;
        }();
        return *list;
    }
};

} // namespace engine
