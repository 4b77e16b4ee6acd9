#pragma once

// The list from which a slot of the loadout is filled: tabs and items on the left, the selected item on the right.
//
//     OpenScreen<TFEquipedPanel>(TFEquipedPanel::EquipedType::EquipedAgentArmor);

#include "economy/loadout/ShopWatch.h"
#include "economy/loadout/items/TFItemSuper.h"
#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class ModelStage;
class TFAgentFaceComponent;
class TFAgentSlider;
class TFEquipmentComponent;
class TFTitanBtnContainComponent;
struct TFEquipedTag;

enum class EEquipedType : int32_t {
    EquipedTitanWeapone1,
    EquipedTitanWeapone2,
    EquipedAgentWeapone1,
    EquipedAgentWeapone2,
    EquipedAgent,
    EquipedAgentArmor
};

class TFEquipedPanel final : public UIBase<TFEquipedPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::tfEquipedPath;
    static constexpr Event openedBy = EventID::TFEquipedOpen;
    enum class EWidget {
        RetBtn,
        WeaponeToggle,
        Contain,
        AgentInfo,
        Equipment,
        BtnContain,
        TagDesc,
        Title,
        ArmorContain,
        FaceContain,
        AgentSlider,
        AgentModel
    };
    using EquipedType = EEquipedType;

    // So that the pilot's model stands in front of it.
    WindowKind KindOfWindow() const override { return WindowKind::Below; }
    void SetActive(bool isActive) override;

private:
    struct List {
        TFItemSuper::ItemType kind;
        int32_t titleId;
        EWidget grid;
        int32_t slot = 0;
    };

    void SetUIObject() override;
    void RegisterListener() override;
    void OpenPanel(EquipedType type);
    void UpdateContain();
    bool ChooseWeaponSlot();

    // None until it is first opened.
    std::optional<List> list;
    Shared<TFEquipedTag> shownTag;
    OrderedMap<TFItemSuper::ItemType, ShopWatch> shops;
    Ref<UIGridAdapter> weapone;
    Ref<TFAgentFaceComponent> agentFace;
    Ref<ModelStage> stage;
    // Who stands there. He stays turned as he is while the list is redrawn.
    int32_t stagedRid = 0;
    Ref<TFEquipmentComponent> equipment;
    Ref<TFTitanBtnContainComponent> btnContain;
    Ref<TFAgentSlider> slider;
};

} // namespace varno
