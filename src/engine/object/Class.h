#pragma once

// The description of a component class: its name, how to make one, what it derives from, its fields, and which
// callbacks it has. It stands for the class wherever a class is passed as a value. Write it with DESCRIBE in the
// class's own .cpp, its base first named described class above it.

#include "engine/object/Component.h"
#include "engine/object/Fields.h"

#include <typeindex>

namespace engine {

class Class {
public:
    enum Callbacks { FirstFrame = 1, Step = 2, Frame = 4, LateFrame = 8 };

    std::string_view Name() const { return name; }
    // Null for Component itself.
    const Class* Base() const;
    bool IsA(const Class& other) const;
    bool Has(Callbacks callback) const { return callbacks & callback; }

    // Only others derive from it, nobody makes one.
    bool Abstract() const { return !made.create; }
    // Null for an abstract class.
    std::unique_ptr<Component> Create() const { return made.create ? made.create() : nullptr; }

    // What a class that works on a template of its own expects there: the values of its nested enumeration EWidget name
    // the objects that the template lists, in that order, and its `windowPath` says where a whole screen lies.
    const std::vector<std::string_view>& Slots() const { return made.slots; }
    std::string_view WindowPath() const { return made.windowPath; }

    // Reads the entries of a map, each by its field here or in a base.
    void Read(const Value& map, Component& to, References& references) const;
    void ReadField(std::string_view field, const Value& from, Component& to, References& references) const;
    // Itself, not in a base.
    bool HasField(std::string_view field) const { return Own().Find(field) != nullptr; }
    // What is not bound starts fresh.
    void CopyFields(const Component& from, Component& to, const Twins& twins) const;
    // Calls a message of this class or a base by name; false when there is none.
    bool Send(std::string_view message, Component& to, const Argument& argument) const;

    // By registered name; null when there is none.
    static const Class* Find(std::string_view name);
    static const Class* Find(const std::type_info& type);
    // By name.
    static std::vector<const Class*> All();

    template<class T> static const Class& Of() {
        static const Class& found = Require(typeid(T));
        return found;
    }

protected:
    struct Made {
        std::unique_ptr<Component> (*create)();
        void* (*self)(Component*);
        void (*describe)(FieldList&);
        std::vector<std::string_view> slots;
        std::string_view windowPath;
    };
    Class(std::string_view name, const std::type_info& type, const std::type_info* baseType, int callbacks, Made made);

private:
    static const Class& Require(const std::type_info& type);
    const FieldList& Own() const;

    std::string_view name;
    const std::type_info* baseType;
    mutable const Class* base = nullptr;
    int callbacks;
    Made made;
    mutable std::unique_ptr<FieldList> own;
};

template<class T, class Parent> class ClassFor final : public Class {
    static_assert(std::is_base_of_v<Parent, T>);

public:
    ClassFor(std::string_view name, void (*describe)(Fields<T>&))
        : Class(name, typeid(T), std::is_same_v<T, Parent> ? nullptr : &typeid(Parent), CallbacksOfType(),
                {Maker(), [](Component* component) -> void* { return static_cast<T*>(component); }, &Describe,
                 SlotsOfType(), PathOfType()}) {
        described = describe;
    }

private:
    // A callback that T inherits untouched from Component still has Component's type.
    template<class Function> static constexpr bool Overridden = !std::is_same_v<Function, void (Component::*)()>;
    static constexpr int CallbacksOfType() {
        return (Overridden<decltype(&T::OnFirstFrame)> ? FirstFrame : 0) |
               (Overridden<decltype(&T::OnStep)> ? Step : 0) | (Overridden<decltype(&T::OnFrame)> ? Frame : 0) |
               (Overridden<decltype(&T::OnLateFrame)> ? LateFrame : 0);
    }
    static constexpr auto Maker() -> std::unique_ptr<Component> (*)() {
        if constexpr (std::is_abstract_v<T> || !std::is_default_constructible_v<T>) {
            return nullptr;
        } else {
            return [] { return std::unique_ptr<Component>(new T); };
        }
    }
    static std::vector<std::string_view> SlotsOfType() {
        std::vector<std::string_view> slots;
        if constexpr (requires { typename T::EWidget; }) {
            for (std::string_view name : detail::enumNames<typename T::EWidget>) {
                if (!name.empty() && name != "Count") slots.push_back(name);
            }
        }
        return slots;
    }
    static constexpr std::string_view PathOfType() {
        if constexpr (requires { T::windowPath; }) return T::windowPath;
        return {};
    }
    static void Describe(FieldList& list) {
        Fields<T> fields(list);
        described(fields);
    }
    static inline void (*described)(Fields<T>&) = nullptr;
};

} // namespace engine

#define DESCRIBE(Type, BaseType)                                                                                       \
    static void Describe##Type(engine::Fields<Type>& fields);                                                          \
    [[maybe_unused]] static const engine::Class& class##Type =                                                         \
        *new engine::ClassFor<Type, BaseType>(#Type, &Describe##Type);                                                 \
    static void Describe##Type([[maybe_unused]] engine::Fields<Type>& fields)
