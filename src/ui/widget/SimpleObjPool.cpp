/*
 * Hands out copies of dynamicObj and takes them back. Fetch prefers an unused copy and makes a new
 * one when there is none, so the list grows to the highest number in use at once and keeps that
 * size.
 */
#include "ui/widget/SimpleObjPool.h"

#include "core/objects/MonoExtension.h"
#include "engine/base/Faults.h"

#include <algorithm>

namespace varno {

DESCRIBE(SimpleObjPool, Component) { SimpleObjPool::Describe(fields); }

void SimpleObjPool::Describe(Fields<SimpleObjPool>& fields) { fields("dynamicObj", &SimpleObjPool::dynamicObj); }

void SimpleObjPool::Init(int32_t capacity, InitCall onInit) {
    SetActiveSafely(dynamicObj, false);
    OnInit = std::move(onInit);
    for (int32_t i = 0; i < capacity; ++i) AddNewObj();
}

SimpleObjPool::ObjHolder* SimpleObjPool::AddNewObj() {
    if (!dynamicObj) return nullptr;
    GameObject& copy = dynamicObj->Clone(&Object());
    // Without an OnInit the component stays empty, and FetchComponent gives out none.
    const Ref<Component> component = OnInit ? OnInit(copy) : nullptr;
    return &list.emplace_back(&copy, component);
}

SimpleObjPool::ObjHolder* SimpleObjPool::Fetch() {
    const auto free = std::ranges::find_if(list, [](const ObjHolder& each) { return !each.isUsed && each.obj; });
    ObjHolder* const holder = free != list.end() ? &*free : AddNewObj();
    if (!holder) return nullptr;
    // Marked before it is shown: code that runs on showing may fetch too and must not get the same
    // copy.
    holder->isUsed = true;
    SetActiveSafely(holder->obj, true);
    return holder;
}

Ref<GameObject> SimpleObjPool::FetchObj() {
    const ObjHolder* holder = Fetch();
    return holder ? holder->obj : nullptr;
}

void SimpleObjPool::Release(const Ref<GameObject>& object) {
    const auto found = std::ranges::find(list, object, &ObjHolder::obj);
    // A null object is tested by itself, since it could match an entry whose obj is empty.
    if (!object || found == list.end()) {
        Faults::Report("{} (GameObject)is Not in Pool, But Trying Release this", object ? object->Name() : "null");
        return;
    }
    ObjHolder& holder = *found;
    SetActiveSafely(holder.obj, false);
    holder.isUsed = false;
}

void SimpleObjPool::ReleaseAll() {
    // By index, because hiding a copy may add entries, which would invalidate the iterators of the
    // deque.
    for (size_t i = 0; i < list.size(); ++i) {
        SetActiveSafely(list[i].obj, false);
        list[i].isUsed = false;
    }
}

} // namespace varno
