#pragma once

// Shows the chosen one of several entries. A click on it opens the list of all of them; a choice, another click or a
// touch anywhere else closes it again.
//
//     box->Initialize(m_window);
//     box->OnCellClickCb = {this, &ChipPage::OnTypeChosen};
//     box->InitButtons(typeNames); // a list of text ids; texts and records are fine too
//     box->SetIndex(0);

#include "ui/list/UIGridAdapter.h"
#include "ui/widget/UIComboBoxCell.h"

namespace varno {

class UIComboBox final : public UIComponent {
public:
    // Entries look like a T. So many cells are made at once, the others when they are needed.
    template<std::derived_from<UIComboBoxCell> T = UITextComboBoxCell>
    void Initialize(const Ref<UIWindow>& window, int32_t cellCapacity = 0) {
        cellType = &Class::Of<T>();
        capacity = cellCapacity;
        UIComponent::Initialize(window);
    }

    // The box goes on showing what it showed, until an entry is chosen.
    template<class List> void InitButtons(const List& list) { gridAdapter->Refresh(list); }

    int32_t Index() const { return index; }
    void SetIndex(int32_t to);
    // Shows the chosen entry and closes the list. Boxes do it by themselves, but for those whose owner wants to have a
    // say: `autoApply: false` in the template.
    void ApplyWidget();

    // Of the entry that was clicked.
    Callback<int32_t> OnCellClickCb;

    static void Describe(Fields<UIComboBox>& fields);

protected:
    bool Init() override;

private:
    Ref<UICell> OnInitCell(GameObject& object);
    void OnBoxClicked(UIEvent*);
    void OnCellClick(Ref<UIComboBoxCell> cell);
    void OpenList();
    void CloseList();
    void SetOpened(bool opened);

    Ref<GameObject> openedRoot;  // shown while the list is open
    Ref<GameObject> closedRoot;  // and while it isn't
    Ref<GameObject> contentRoot; // shows the chosen entry and takes the click
    Ref<GameObject> scrollRoot;  // holds the list
    Ref<UIGridAdapter> gridAdapter;
    bool autoApply = true;

    const Class* cellType = &Class::Of<UITextComboBoxCell>();
    int32_t capacity = 0;
    bool isOpened = false;
    Ref<UIComboBoxCell> activeCell;
    // Touches in there don't close the list.
    std::vector<Ref<Rectangle>> exceptList;
    int32_t index = 0;
    int32_t cachedIndex = 0; // chosen, but maybe not applied yet
};

} // namespace varno
