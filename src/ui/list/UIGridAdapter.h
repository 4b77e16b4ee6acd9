#pragma once

// Shows a list in the cells of the UIGrid on its object, one item in each. The cells are copies of the grid's
// `dynamicCell`, made when they are first needed and used again from then on.
//
//     adapter->Initialize<MailCell>(m_window);
//     adapter->Refresh(mails); // a Shared<std::vector<...>> of numbers, texts or records
//
// Of a long list in an infinite grid they show only so many lines. MovePre and MoveNext go on by one.

#include "ui/UICell.h"
#include "ui/list/UIGrid.h"

namespace varno {

class UIGridAdapter final : public UIComponent {
public:
    // Each new cell gets a component of this class, unless it has one. So many cells are made at once.
    void Initialize(const Ref<UIWindow>& window, const Class& cellClass, int32_t capacity = 0);
    template<std::derived_from<UICell> T> void Initialize(const Ref<UIWindow>& window, int32_t capacity = 0) {
        Initialize(window, Class::Of<T>(), capacity);
    }
    // Set before that, it finds the component of a new cell instead, and initialises it.
    std::function<Ref<UICell>(GameObject& cell)> OnInitCell;

    // Binds a list, which stays the caller's: what changes in it is to be seen after the next Refresh(). No list
    // changes nothing.
    template<class T> void Refresh(const Shared<std::vector<T>>& list) {
        if (list) Refresh(DataList{list, &CountOf<T>, &Show<T>});
    }
    template<class T> void Refresh(std::vector<T> list) { Refresh(MakeShared<std::vector<T>>(std::move(list))); }
    void Refresh();

    // By a line. False at the end.
    bool MovePre();
    bool MoveNext();
    // To the beginning, for the next Refresh: another list would be shown from where this one was scrolled to.
    void Rewind();
    // To the last lines, if this list ends before the one that the last one was scrolled to. Call it after Refresh.
    void ReturnIntoList();

    // Of the list.
    int32_t Count() const { return m_dataList.list ? m_dataList.count(m_dataList.list.get()) : 0; }
    // That the lines hold which are shown now.
    int32_t GetInfiniteCount() const;

    int32_t CellCount() const { return static_cast<int32_t>(m_cellList.size()); }
    const Ref<UICell>& Item(int32_t index) const;
    // None without a cell or an item at that place.
    Ref<UICell> GetChildByIndex(int32_t index) const;
    // -1 for a cell of somebody else.
    int32_t GetIndex(const Ref<UICell>& cell) const;

protected:
    bool Init() override;

private:
    // A list of any kind.
    struct DataList {
        std::shared_ptr<const void> list;
        int32_t (*count)(const void* list) = nullptr;
        void (*show)(const void* list, int32_t index, UICell& cell) = nullptr;
    };
    template<class T> static int32_t CountOf(const void* list) {
        return static_cast<int32_t>(static_cast<const std::vector<T>*>(list)->size());
    }
    template<class T> static void Show(const void* list, int32_t index, UICell& cell) {
        cell.SetCell(static_cast<const std::vector<T>*>(list)->at(static_cast<size_t>(index)));
    }

    void Refresh(DataList list);
    void AddNewCell();
    // The cells show a part of the list, beginning with line m_index.
    bool ShowsPart() const { return m_grid->UseInfinite() && m_grid->NeedModify(); }
    int32_t FirstItem() const;
    // The line from which on the cells show the end of the list.
    int32_t LastIndex() const;

    Ref<UIGrid> m_grid;
    DataList m_dataList;
    std::vector<Ref<UICell>> m_cellList;
    int32_t m_index = 0;
    // Counts the calls of Refresh. One that comes from inside another takes over from it.
    int32_t m_bindings = 0;
    const Class* cellType = &Class::Of<UICell>();
};

} // namespace varno
