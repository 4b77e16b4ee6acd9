#pragma once

// Copies of one object, for screens that show now more and now fewer of the same: hits, buffs, marks on the map. What
// is given back is hidden and used again. Stands on the object under which the copies live.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

#include <deque>
#include <functional>

namespace varno {

class SimpleObjPool final : public Component {
public:
    // Called once for each new copy. What it returns is what FetchComponent gives out with that copy.
    using InitCall = std::function<Ref<Component>(GameObject& copy)>;

    void Init(int32_t capacity, InitCall onInit = {});
    // Each copy gets a widget of this class, in this window.
    template<class T> void InitWith(const auto& window) {
        Init(0, [window](GameObject& copy) -> Ref<Component> {
            const Ref<T> widget = copy.GetOrAdd<T>();
            widget->Initialize(window);
            return widget;
        });
    }

    // Shown already. None when there is nothing to copy.
    Ref<GameObject> FetchObj();
    template<class T> Ref<T> FetchComponent() {
        const ObjHolder* holder = Fetch();
        return holder ? Ref<T>(dynamic_cast<T*>(holder->component.Get())) : nullptr;
    }
    void Release(const Ref<GameObject>& object);
    void ReleaseAll();

    static void Describe(Fields<SimpleObjPool>& fields);

private:
    struct ObjHolder {
        Ref<GameObject> obj;
        Ref<Component> component;
        bool isUsed = false;
    };
    ObjHolder* Fetch();
    ObjHolder* AddNewObj();

    Ref<GameObject> dynamicObj;
    InitCall OnInit;
    // They stay where they are when others come, since a copy that is shown or hidden may use the pool itself.
    std::deque<ObjHolder> list;
};

} // namespace varno
