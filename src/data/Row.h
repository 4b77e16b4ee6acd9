#pragma once

#include <cstddef>
#include <cstdint>
#include <string_view>

namespace varno {

namespace detail {
// A table without any field: the size of its list of fields, its own size, the way back to that list.
alignas(4) inline constexpr uint8_t emptyTable[] = {4, 0, 4, 0, 4, 0, 0, 0};
alignas(4) inline constexpr uint8_t emptyVector[4] = {};
} // namespace detail

// A row of the static data, or none. A missing row tests false and reads as one with every field at its default, so
// whoever looks up an id may go on without asking. The same goes for what a row holds:
//
//     Row<fbs::TFxTitan> titan = StaticDataManager::instance().TryGetTFTitan(rid);
//     float fuel = Row(titan->VarnoAttr())->InitialFuel();
//     std::string_view icon = TextOf(Row(titan->Res())->Icon());
//     for (const fbs::TFxTitanAttribute* level : Each(titan->LevelAttribute())) ...
//
// Rows are views into the loaded files and stay valid for the whole run.
template<class T> class Row {
public:
    Row() = default;
    Row(const T* row) : row(row) {}

    explicit operator bool() const { return row != nullptr; }
    const T* operator->() const { return row ? row : reinterpret_cast<const T*>(detail::emptyTable + 4); }
    const T& operator*() const { return *operator->(); }

private:
    const T* row = nullptr;
};

// A list in a row. One that is not there walks as an empty one.
template<class List> const List& Each(const List* list) {
    return list ? *list : *reinterpret_cast<const List*>(detail::emptyVector);
}

template<class String> std::string_view TextOf(const String* text) {
    return text ? std::string_view(text->c_str(), text->size()) : std::string_view();
}

} // namespace varno
