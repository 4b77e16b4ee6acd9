#pragma once

// Says which object of its template a component means.
//
//     EWidget::TimeText               that entry of the template's `slots`, which must be an object called TimeText
//     Slot(EWidget::FirstTab, i)      the i-th of a run of slots that begins there, whatever it is called
//     Object(), row->ChildAt(i)       an object that is at hand already
//
// A slot that is missing, or holds an object of another name or kind, is a mistake in code or template: that throws,
// and names class, slot and template.

#include "core/Engine.h"
#include "engine/base/EnumNames.h"
#include "engine/object/GameObject.h"

namespace varno {

class Slot {
public:
    template<class EWidget>
        requires std::is_enum_v<EWidget>
    Slot(EWidget widget) : index(static_cast<int32_t>(widget)), name(EnumName(widget)) {}
    Slot(Slot first, int32_t offset) : index(first.index + offset) {}
    // For templates whose slots are all alike.
    explicit Slot(int32_t index) : index(index) {}
    Slot(GameObject& object) : object(&object) {}
    Slot(const Ref<GameObject>& object) : object(object) {}

    // How many the template of this component lists.
    static int32_t Count(const Component& owner);

    // None when the template leaves it out: its list ends before it, or has `~` in its place.
    Ref<GameObject> Find(const Component& owner) const;
    GameObject& Object(const Component& owner) const;
    Component& Get(const Component& owner, const Class& kind) const;
    template<class T> Ref<T> Get(const Component& owner) const {
        if constexpr (std::is_same_v<T, GameObject>)
            return &Object(owner);
        else
            return static_cast<T*>(&Get(owner, Class::Of<T>()));
    }

private:
    [[noreturn]] void Fail(const Component& owner, std::string_view why) const;

    static constexpr int32_t none = -1;

    int32_t index = none;
    std::string_view name;
    Ref<GameObject> object;
};

} // namespace varno
