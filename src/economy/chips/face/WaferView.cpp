/*
 * Draws a chip either from an owned WaferInfo, whose level it follows, or from a WaferStaticInfo
 * alone, at level 1. Both ways meet in Show, which swaps the subscription and has UpdateLevel
 * redraw the ground, frame, level, attribute list and icons. The static ShowIcon and HideIcon use
 * the same face as a named child of some other object.
 */
#include "economy/chips/face/WaferView.h"

#include "core/objects/MonoExtension.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "data/resource/ResourceManager.h"
#include "economy/chips/face/WaferAttrWidget.h"
#include "economy/chips/model/WaferInfo.h"
#include "economy/chips/model/WaferUtility.h"
#include "engine/base/Log.h"
#include "ui/widget/WidgetExtension.h"

namespace varno {

DESCRIBE(WaferView, UIComponent) { WaferView::Describe(fields); }

namespace {
constexpr std::string_view WaferCellPath = "Exporter/UI/ChipIcon/prefab/TFWaferCell";
constexpr std::string_view WaferCellName = "WaferCell";
} // namespace

void WaferView::Describe(Fields<WaferView>& fields) {
    fields("frameImage", &WaferView::frameImage);
    fields("bgImage", &WaferView::bgImage);
    fields("iconImage", &WaferView::iconImage);
    fields("multiIconImage", &WaferView::multiIconImage);
    fields("levelText", &WaferView::levelText);
    fields("nameText", &WaferView::nameText);
    fields("highlightObj", &WaferView::highlightObj);
    fields("attrPool", &WaferView::attrPool);
    fields("showTaskDesc", &WaferView::showTaskDesc);
    fields("limitCount", &WaferView::limitCount);
}

bool WaferView::Init() {
    if (attrPool) {
        attrWidget = AddWidget<WaferAttrWidget>(attrPool);
        // The limit and the choice about tasks are handed over before the first level, because
        // setting them does not redraw the list.
        attrWidget->SetLimitCount(limitCount);
        attrWidget->SetShowTaskDesc(showTaskDesc);
    }
    InitializeSafely(nameText, m_window);
    return true;
}

// The view keeps a plain pointer to the static info. Here the chip it holds keeps that alive; for
// the overload below, the kind must outlive its display.
void WaferView::SetInfo(const Shared<WaferInfo>& chip) { Show(chip, chip ? &chip->staticInfo : nullptr); }

void WaferView::SetInfo(const WaferStaticInfo& kind) { Show(nullptr, &kind); }

void WaferView::SetHighlighted(bool to) { SetActiveSafely(highlightObj, to); }

void WaferView::Show(const Shared<WaferInfo>& chip, const WaferStaticInfo* kind) {
    // Must happen before info is replaced, or the level of the former chip would still call
    // UpdateLevel.
    if (info) StopListening(info->levelInfo);
    info = chip;
    staticInfo = kind;
    if (info) Listen(info->levelInfo, &WaferView::UpdateLevel);
    // The name is set just for an owned chip; a bare kind gets 0.
    SetIdSafely(nameText, info ? kind->nameId : 0);
    UpdateLevel();
    SetHighlighted(false);
}

const WaferLevelInfo* WaferView::ShownLevel() const {
    if (info) return info->levelInfo.Value();
    return staticInfo ? staticInfo->GetLevelInfoByLevel(1) : nullptr;
}

void WaferView::UpdateLevel() {
    // A level implies a staticInfo, so the lines below may use staticInfo wherever level is not
    // null.
    const WaferLevelInfo* level = ShownLevel();
    SetActiveSafely(bgImage, level != nullptr);
    if (level) {
        const auto attrCount = static_cast<int32_t>(level->attrInfoList.size());
        // The ground depends on the number of attributes as well as on the type, so it is chosen
        // anew at each change of level.
        const Shared<Sprite> ground = WaferUtility::GetTypeBgSprite(staticInfo->type, attrCount);
        if (!ground) {
            Log::Error("Null Wafer Bg: {}", StaticDataManager::instance().GetLocalizationText(staticInfo->nameId));
        }
        SetSpriteSafely(bgImage, ground);
    }
    SetSpriteSafely(frameImage, level ? WaferUtility::GetFrameSprite(staticInfo->quality) : nullptr);
    SetTextSafely(levelText, level ? level->LevelDisplay() : "");
    if (attrWidget) attrWidget->SetOriginLevel(level);
    ShowIcons(level);
}

void WaferView::ShowIcons(const WaferLevelInfo* level) {
    std::vector<Shared<Sprite>> icons;
    if (level && (staticInfo->type == EWaferType::Exp || staticInfo->type == EWaferType::Task)) {
        icons.push_back(UISpriteUtility::GetSprite(staticInfo->iconPath));
    } else if (level) {
        for (const WaferAttrInfo& attr : level->attrInfoList) icons.push_back(attr.IconSprite());
    }
    // One icon goes into iconImage and the others get null. With 3 icons and 2 places in
    // multiIconImage, the first two are shown and iconImage gets null.
    SetSpriteSafely(iconImage, icons.size() == 1 ? icons[0] : nullptr);
    for (size_t i = 0; i < multiIconImage.size(); ++i) {
        SetSpriteSafely(multiIconImage[i], icons.size() > 1 && i < icons.size() ? icons[i] : nullptr);
    }
}

void WaferView::ShowIcon(GameObject& parent, int32_t rid) {
    // The child is found by its name, so a parent gets one clone, which later calls use again.
    // HideIcon just switches it off.
    Ref<GameObject> cell = parent.Child(WaferCellName);
    if (!cell) {
        cell = &ResourceManager::instance().GetPrefab(WaferCellPath)->Clone(&parent);
        cell->SetName(std::string(WaferCellName));
    }
    cell->SetActive(true);
    cell->Get<WaferView>()->Show(nullptr, WaferUtility::TryGetWaferStaticInfo(rid));
}

void WaferView::HideIcon(GameObject& parent) { SetActiveSafely(parent.Child(WaferCellName), false); }

} // namespace varno
