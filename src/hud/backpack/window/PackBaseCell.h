#pragma once

// A cell of the backpack window. One of them at most is the selected one: a touch announces it with
// PackPanel_Item_Selected, and PackPanel_Item_SelectClear says that what it showed is gone.

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/UICell.h"

namespace varno {

// Its class tells what can be done with the thing.
struct PackBaseCellInfo : ListRecord {
    int32_t rid = -1; // below 1 the cell is empty
};

class PackBaseCell : public UICell {
public:
    enum class EWidget { Icon, Name, Highlight, End };

    // With a PackBaseCellInfo.
    void SetCell(const ListItem& item) override;
    void OnRecycle() override;

    // None when it has no info of that class.
    template<class T = PackBaseCellInfo> T* Info() const { return dynamic_cast<T*>(info.get()); }
    const Shared<engine::Sprite>& Sprite() const { return iconImage->Sprite(); }
    void Highlight(bool shown) { highlight->SetActive(shown); }

    // Says what would go there. Optional.
    Ref<GameObject> whileEmpty;

protected:
    bool Init() override;
    void RegisterListener() override;
    virtual Shared<engine::Sprite> IconOf(int32_t rid) const;

private:
    void OnItemClicked();
    void OnItemSelected(const Ref<PackBaseCell>& cell) { Highlight(cell.Get() == this); }
    Routine StartNotify();

    Shared<PackBaseCellInfo> info;
    Ref<Image> iconImage;
    Ref<Text> nameText;
    Ref<GameObject> highlight;
};

} // namespace varno
