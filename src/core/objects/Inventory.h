#pragma once

// Lists that objects carry along in their templates. A screen finds its buttons, texts and panels in one by the values
// of its own EWidget, instead of looking for them by name (see ui/Slot.h). In the template that list is written short,
// as `slots: [ReturnBtn, TitleText]`.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace engine {
class Text;
}

namespace varno {

template<class T> class Inventory : public Component {
public:
    int32_t Count() const { return static_cast<int32_t>(m_items.size()); }
    // For entries that must be there.
    const T& operator[](auto index) const {
        if (!Contains(index)) ThrowBadIndex(static_cast<size_t>(index), m_items.size());
        return m_items[static_cast<size_t>(index)];
    }
    // Otherwise 0, an empty text or no object.
    T Get(auto index) const { return Contains(index) ? m_items[static_cast<size_t>(index)] : T(); }

    // Forgets what the entries were, not how many.
    void UnInit() { m_items.assign(m_items.size(), T()); }

    std::vector<T> m_items;

private:
    // A number, or a value of an EWidget.
    bool Contains(auto index) const {
        return static_cast<int32_t>(index) >= 0 && static_cast<int32_t>(index) < Count();
    }
};

class IntInventory final : public Inventory<int32_t> {};
class FloatInventory final : public Inventory<float> {};
class StringInventory final : public Inventory<std::string> {};
class TextInventory final : public Inventory<Ref<Text>> {};

class GameObjectInventory final : public Inventory<Ref<GameObject>> {
public:
    // None when there is no such object, or nothing of that kind on it.
    template<class T> Ref<T> GetComponent(auto index, bool bForceAdd = false) const {
        const Ref<GameObject> object = Get(index);
        if (!object) return {};
        const Ref<T> found = object->Get<T>();
        return found || !bForceAdd ? found : AddComponent<T>(index);
    }
    template<class T> Ref<T> AddComponent(auto index) const {
        const Ref<GameObject> object = Get(index);
        return object ? Ref<T>(static_cast<T*>(object->Add(Class::Of<T>()).Get())) : Ref<T>();
    }
};

} // namespace varno
