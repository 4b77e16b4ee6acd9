#pragma once

#include "core/ListenedValue.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <vector>

namespace varno {

// A list of which one item is selected, for T = Shared<...> or Ref<...>. Those who listen hear of the new index first
// and then of the new item.
template<class T> class SelectableList {
public:
    // Whoever changes it directly leaves the selection as it was.
    std::vector<T> list;

    int32_t Count() const { return static_cast<int32_t>(list.size()); }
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

    int32_t SelectedIndex() const { return selectedIndex.Value(); }
    const T& SelectedItem() const { return selectedItem.Value(); }
    // Beyond the list there is no item.
    void Select(int32_t index) {
        selectedIndex.SetValue(index);
        selectedItem.SetValue(Has(index) ? list[static_cast<size_t>(index)] : T());
    }
    // The first that is wanted, or -1.
    template<std::predicate<const T&> Wanted> void Select(const Wanted& wanted) {
        const auto found = std::ranges::find_if(list, wanted);
        Select(found == list.end() ? -1 : static_cast<int32_t>(found - list.begin()));
    }

    // The one before a selected item is selected in its place.
    void Remove(const T item) {
        if (item && item == SelectedItem()) Select(SelectedIndex() - 1);
        const auto found = std::ranges::find(list, item);
        if (found != list.end()) list.erase(found);
    }
    void Clear() {
        selectedIndex.SetValue(-1);
        selectedItem.SetValue({});
        list.clear();
    }

    // Called with the one before and the new one.
    Delegate<int32_t, int32_t>& IndexChanged() { return selectedIndex.OnValueChanged; }
    Delegate<T, T>& ItemChanged() { return selectedItem.OnValueChanged; }

private:
    bool Has(int32_t index) const { return index >= 0 && index < Count(); }
    void ReportRange(std::string_view access, int32_t index) const {
        Log::Error("SelectableList <{}> {}[{}] is Out of Range {}!!!", TypeName(typeid(T)), access, index, Count());
    }

    ListenedValue<int32_t> selectedIndex{-1};
    ListenedValue<T> selectedItem{T()};
};

} // namespace varno
