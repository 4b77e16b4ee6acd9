#pragma once

// The screen on which a chip is levelled up by feeding it others. The player chooses them, or has the cheap ones chosen
// for him; the server does the rest, and answers with the chip's new experience.

#include "core/time/OnceAFrame.h"
#include "economy/chips/compose/WaferComposeWarnDialog.h"

namespace varno {

class WaferComposeLevelWidget;
class WaferInfo;
class WaferView;

class WaferComposePanel final : public UIComponent {
public:
    enum class EWidget {
        ComposeBtn,
        AutoPutBtn,
        TabList,
        ItemList,
        TargetCell,
        OriginCell,
        LevelRoot,
        WarnDialog,
        Empty
    };

    void SetActive(bool isActive) override;

private:
    bool Init() override;
    void RegisterListener() override;

    void OnReady(const Shared<WaferInfo>& chip);
    void OnTabChanged(int32_t index);
    void OnWaferRemoved(int32_t uid);
    void UpdateList();
    // Many chips may come or go at a time.
    OnceAFrame update{this, &WaferComposePanel::UpdateList};

    void OnComposeItemClicked(const Shared<WaferInfo>& chip);
    void Select(const Shared<WaferInfo>& chip, bool isChosen);
    // What the player has to be asked first.
    EWaferComposeWarnType CanAdd(const WaferInfo& chip) const;
    void OnWarnReply(EWaferComposeWarnType type, bool isConfirmed, bool skip);
    void OnAutoPutBtnClick();
    void ClearSelect();
    // With all that is chosen.
    float ComposedExp() const;
    bool IsExpMax() const;

    void OnComposeBtnClick();
    void OnExpChanged(int32_t uid, int32_t exp);

    Ref<WaferComposeLevelWidget> levelWidget;
    Ref<UIGridAdapter> gridAdapter;
    Ref<WaferView> targetView; // the candidate that was touched last
    Ref<WaferView> originView;
    Ref<WaferComposeWarnDialog> warnDialog;

    Shared<WaferInfo> editingWaferInfo;
    std::vector<Shared<WaferInfo>> composeList; // as they were chosen
    std::vector<Shared<WaferInfo>> infoList;    // the candidates
    Shared<WaferInfo> cachedComposeInfo;        // that the warning is about
    // 0 is for all types, the others follow EWaferType.
    int32_t tabIndex = 0;
    bool skipQuality = false;
    bool skipLevel = false;
};

} // namespace varno
