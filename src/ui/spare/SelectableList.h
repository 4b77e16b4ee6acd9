#pragma once

#include "core/events/ListenedValue.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <vector>

namespace varno {

// A list of which one item is selected, for T = Shared<...> or Ref<...>. Those who listen hear of the new index first
// and then of the new item.
template<class T> class SelectableList {
public:
    int32_t Count() const { return static_cast<int32_t>(list.size()); }
    auto begin() const { return list.begin(); }
    auto end() const { return list.end(); }
    // The first place, or -1.
    int32_t IndexOf(const T& item) const {
        return FirstOf([&](const T& each) { return each == item; });
    }
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }
    // None, and a line in the log, when there is no such place.
    T Get(int32_t index) const {
        if (Has(index)) return list[static_cast<size_t>(index)];
        ReportRange("get", index);
        return {};
    }
    // In place of what is there.
    void Set(int32_t index, const T& value) {
        if (!Has(index)) return ReportRange("set", index);
        list[static_cast<size_t>(index)] = value;
        if (index == SelectedIndex()) selectedItem.SetValue(value);
    }

    // These leave the selection as it was.
    void Add(const T& item) { list.push_back(item); }
    void Insert(int32_t index, const T& item) {
        if (index != Count() && !Has(index)) ThrowBadIndex(static_cast<size_t>(index), list.size());
        list.insert(list.begin() + index, item);
    }
    void RemoveAt(int32_t index) {
        if (!Has(index)) ThrowBadIndex(static_cast<size_t>(index), list.size());
        list.erase(list.begin() + index);
    }

    int32_t SelectedIndex() const { return selectedIndex.Value(); }
    const T& SelectedItem() const { return selectedItem.Value(); }
    // Beyond the list there is no item.
    void Select(int32_t index) {
        selectedIndex.SetValue(index);
        // Whoever has just heard of the index may have selected another one.
        selectedItem.SetValue(Has(SelectedIndex()) ? list[static_cast<size_t>(SelectedIndex())] : T());
    }
    // The first that is wanted, or -1.
    template<std::predicate<const T&> Wanted> void Select(const Wanted& wanted) { Select(FirstOf(wanted)); }

    // The one before a selected item is selected in its place.
    void Remove(const T item) {
        if (item && item == SelectedItem()) Select(SelectedIndex() - 1);
        if (const int32_t index = IndexOf(item); index >= 0) RemoveAt(index);
    }
    void Clear() {
        selectedIndex.SetValue(-1);
        selectedItem.SetValue({});
        list.clear();
    }

    // Called with the one before and the new one.
    void AddIndexChangeListener(const Callback<int32_t, int32_t>& listener) {
        selectedIndex.OnValueChanged.Add(listener);
    }
    void RemoveIndexChangeListener(const Callback<int32_t, int32_t>& listener) {
        selectedIndex.OnValueChanged.Remove(listener);
    }
    void AddItemChangeListener(const Callback<T, T>& listener) { selectedItem.OnValueChanged.Add(listener); }
    void RemoveItemChangeListener(const Callback<T, T>& listener) { selectedItem.OnValueChanged.Remove(listener); }

private:
    bool Has(int32_t index) const { return index >= 0 && index < Count(); }
    template<class Wanted> int32_t FirstOf(const Wanted& wanted) const {
        const auto found = std::ranges::find_if(list, wanted);
        return found == list.end() ? -1 : static_cast<int32_t>(found - list.begin());
    }
    void ReportRange(std::string_view access, int32_t index) const {
        Log::Error("SelectableList <{}> {}[{}] is Out of Range {}!!!", TypeName(typeid(T)), access, index, Count());
    }

    std::vector<T> list;
    ListenedValue<int32_t> selectedIndex{-1};
    ListenedValue<T> selectedItem{T()};
};

} // namespace varno
