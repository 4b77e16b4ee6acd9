/*
 * Makes just enough grid lines and labels to span the window, and each late frame lays them over
 * the part of the picture in sight. The lines are reused: as the picture moves, they take the
 * names of other cells.
 */
#include "hud/map/MapScale.h"

#include "engine/base/Numbers.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Text.h"
#include "hud/map/BattleMapConfig.h"

#include <cmath>

namespace varno {

DESCRIBE(MapScale, UIComponent) {}

void MapScale::Initialize(const Ref<UIWindow>& window, EAxis along, const BattleMapConfig& config) {
    // Init reads both the axis and the names, so they must stand before the base is initialized.
    axis = along;
    scaleNames = axis == EAxis::Horizontal ? config.horzScaleNames : config.vertScaleNames;
    UIComponent::Initialize(window);
}

bool MapScale::Init() {
    // The picture has its name from the map.
    mapTrans = Widget<Rectangle>(Slot(EWidget::MapTrans, 0));
    parentSize = Along(Widget<Rectangle>(Object().Parent())->Size());
    Widget(EWidget::DynamicLineObj)->SetActive(false);
    Widget(EWidget::DynamicText)->SetActive(false);

    const float mapSize = Along(mapTrans->Size());
    if (scaleNames.empty() || mapSize < 1) return true;
    // Enough at the picture's unzoomed size: a window of 300 over a picture of 1000 with 10 names
    // needs 3 cells, and one more line for a partly shown cell. Zooming in widens the cells, so
    // the number still suffices.
    const int32_t count =
        engine::ToInteger(std::ceil(parentSize * static_cast<float>(scaleNames.size()) / mapSize)) + 1;
    for (int32_t i = 0; i < count; ++i) {
        ticks.push_back({AddCopy(EWidget::DynamicLineObj, EWidget::LineRoot).Get<Rectangle>(),
                         AddCopy(EWidget::DynamicText, EWidget::TextRoot).Get<Text>()});
    }
    return true;
}

GameObject& MapScale::AddCopy(EWidget original, EWidget root) {
    GameObject& copy = Widget(original)->Clone(Widget(root).Get());
    // Init has hidden the originals, so the copy is switched on explicitly.
    copy.SetActive(true);
    return copy;
}

void MapScale::OnLateFrame() {
    if (ticks.empty()) return;
    const GameObject& picture = mapTrans->Object();
    const float size = Along(mapTrans->Size()) * Along(picture.LocalScale());
    const float cell = size / static_cast<float>(scaleNames.size());
    if (cell <= 0) return;

    // Names count from the left and from the top, and so does all that follows.
    const bool isHorizontal = axis == EAxis::Horizontal;
    const float origin = Along(picture.LocalPosition());
    // From the window's left or upper border to the picture's. Map coordinates grow upwards, so on
    // the vertical axis the picture's top, origin + size, is what counts.
    const float edge = parentSize / 2 + (isHorizontal ? origin : -origin - size);
    // The line nearest to the border comes first: with an edge of -330 and cells of 100 it is
    // number 3, at -30, followed by 70, 170 and 270.
    int32_t index = engine::ToInteger(std::round(-edge / cell));
    for (const Tick& tick : ticks) {
        const Vec2 place = (isHorizontal ? Vec2(1, 0) : Vec2(0, -1)) * (edge + cell * static_cast<float>(index));
        tick.line->SetAnchoredPosition(place);
        tick.label->Rect().SetAnchoredPosition(place);
        // Beyond the picture the index has no name, and the label is emptied so that it does not
        // keep an old one.
        const bool isNamed = index >= 0 && index < std::ssize(scaleNames);
        tick.label->SetString(isNamed ? scaleNames[static_cast<size_t>(index)] : "");
        ++index;
    }
}

} // namespace varno
