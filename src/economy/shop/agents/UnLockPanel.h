#pragma once

// Presents the pilot whose last piece has just come, and offers to equip him.

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class ModelStage;

class UnLockPanel final : public UIBase<UnLockPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::UnLockChipPath;
    static constexpr Event openedBy = EventID::ChipUnlockOpen;
    enum class EWidget { Name, OBJ, BtnConfirm, BtnEquip };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenPanel(int32_t rid);
    void ClickEquip();
    void ClickConfirm();

    Ref<ModelStage> stage;
    int32_t idTemp = 0; // who is shown
};

} // namespace varno
