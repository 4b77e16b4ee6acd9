/*
 * Works out how many columns and rows a list needs, how large the grid becomes and where its cells
 * go. Calculate sets counts, scale and offsets, and CapLines cuts the lines down to what the
 * parent can show. PrimaryCalculate runs this early, so that the adapter knows how many cells to
 * make before there is a layout; OnMeasure runs it again with the current rectangles. OnPlace
 * relies on the columns and rows that the last OnMeasure left.
 */
#include "ui/list/UIGrid.h"

#include "core/objects/MonoExtension.h"

#include <glm/common.hpp>

#include <cmath>

namespace varno {

DESCRIBE(UIGrid, LayoutGroup) {
    fields("startCorner", &UIGrid::StartCorner, &UIGrid::SetStartCorner);
    fields("startAxis", &UIGrid::StartAxis, &UIGrid::SetStartAxis);
    fields("cellSize", &UIGrid::CellSize, &UIGrid::SetCellSize);
    fields("spacing", &UIGrid::Spacing, &UIGrid::SetSpacing);
    fields("constraintType", &UIGrid::ConstraintType, &UIGrid::SetConstraintType);
    // Goes through the setter, which keeps it at 1 or more, because LinesFor divides by it.
    fields("constraintCount", &UIGrid::ConstraintCount, &UIGrid::SetConstraintCount);
    fields("fitParent", &UIGrid::FitParent, &UIGrid::SetFitParent);
    fields("useInfinite", &UIGrid::UseInfinite, &UIGrid::SetUseInfinite);
    fields("extraAxis", &UIGrid::ExtraAxis, &UIGrid::SetExtraAxis);
    fields("dynamicCell", &UIGrid::dynamicCell);
}

// The template is there to be copied, not shown. The adapter activates the copies when it fills
// them.
void UIGrid::OnCreated() { SetActiveSafely(dynamicCell, false); }

void UIGrid::PrimaryCalculate(int32_t count) {
    itemCount = count;
    Calculate(count);
}

// An empty list still has one line, so PlaceOf never divides by 0. With 4 in a line, 8 items give
// 7 / 4 + 1 = 2 lines and 9 items give 3.
int32_t UIGrid::LinesFor(int32_t count) const { return std::max(0, count - 1) / m_constraintCount + 1; }

void UIGrid::Calculate(int32_t count) {
    const bool fixedColumns = m_constraintType == EConstraintType::FixedColumnCount;
    m_cellCountX = fixedColumns ? m_constraintCount : LinesFor(count);
    m_cellCountY = fixedColumns ? LinesFor(count) : m_constraintCount;

    m_fitScale = 1;
    if (m_fitParent) {
        const Vec2 inner = InnerSize(m_cellCountX, m_cellCountY);
        const bool wide = m_extraAxis == Axis::Horizontal;
        const float line = (wide ? inner.x : inner.y) + PaddingAlong(m_extraAxis);
        // Four cells of 50 with spacing 10 and padding 10 on both sides need 230 + 20 = 250. A
        // rectangle 500 wide makes the scale 2, and the step from cell to cell 120.
        if (line > 0) m_fitScale = (wide ? Rect().Width() : Rect().Height()) / line;
    }
    const auto scaled = [this](int32_t padding) { return ToInteger(static_cast<float>(padding) * m_fitScale); };
    m_finalPadding = {scaled(Padding().left), scaled(Padding().right), scaled(Padding().top), scaled(Padding().bottom)};
    m_cellOffset = (m_cellSize + m_spacing) * m_fitScale;
    m_finalSpacing = m_spacing * m_fitScale;

    needModify = false;
    const Ref<Rectangle> parent = Rect().Parent();
    if (m_useInfinite && parent) CapLines(count, parent->Size());
}

void UIGrid::CapLines(int32_t count, Vec2 view) {
    const Vec2 before(m_finalPadding.left, m_finalPadding.top), after(m_finalPadding.right, m_finalPadding.bottom);
    const Vec2 seen = (view + before - after - m_fitScale) / m_cellOffset;
    // The view must still be full when the first line has just left it.
    const Vec2 filling = glm::ceil((view + m_finalSpacing - after) / m_cellOffset);
    const size_t growing = m_extraAxis == Axis::Horizontal ? 1 : 0;
    // For a view of 400, steps of 100, scale 1 and no padding or spacing, seen is 3.99, which
    // gives 3 + 2 = 5, and filling gives 4 + 1 = 5. With 4 cells in a line, the list is cut from
    // 21 items on.
    const int32_t needed = std::max({3, ToInteger(std::trunc(seen[growing]) + 2), ToInteger(filling[growing] + 1)});
    needModify = int64_t(needed) * m_constraintCount < count;
    if (needModify) (growing == 1 ? m_cellCountY : m_cellCountX) = needed;

    const Vec2 first = m_cellOffset + before;
    // In the same example the first line has left after 100, and the end of the fifth would come
    // into view after 400 - 400 = 0, less the spacing. So the height becomes negative here.
    const Vec2 last = m_cellOffset * Vec2(m_cellCountX - 1, m_cellCountY - 1) - m_finalSpacing + after - view;
    m_triggerRect = {first.x, first.y, last.x - first.x, last.y - first.y};
}

Vec2 UIGrid::InnerSize(int32_t columns, int32_t rows) const {
    return (m_cellSize + m_spacing) * Vec2(columns, rows) - m_spacing;
}

void UIGrid::OnMeasure(Axis axis) {
    LayoutGroup::OnMeasure(axis);
    // Behind the few cells of a long list stands the whole list, which decides when it has come to its end. The heights
    // may follow from the width, which has been placed meanwhile.
    const auto cells = static_cast<int32_t>(LaidOut().size());
    Calculate(m_useInfinite && itemCount ? *itemCount : cells);
    columns = m_cellCountX;
    rows = m_cellCountY;
    // At that end there may be less to show than there is room for.
    if (needModify) {
        int32_t& lines = m_extraAxis == Axis::Horizontal ? rows : columns;
        // With 4 in a line and 14 cells left of 20, the grid measures 4 lines instead of 5, and
        // scrolling ends at the last item.
        lines = std::min(lines, LinesFor(cells));
    }
    const bool horizontal = axis == Axis::Horizontal;
    const float size = horizontal ? static_cast<float>(m_finalPadding.left + m_finalPadding.right) +
                                        static_cast<float>(columns) * m_cellOffset.x - m_finalSpacing.x
                                  : static_cast<float>(m_finalPadding.top + m_finalPadding.bottom) +
                                        static_cast<float>(rows) * m_cellOffset.y - m_finalSpacing.y;
    SetWish(axis, {size, size, -1});
}

void UIGrid::OnPlace(Axis axis) {
    // The horizontal pass only fixes anchors, pivot and size. Positions wait for the vertical
    // pass, since a place needs the offsets of both axes.
    if (axis == Axis::Horizontal) {
        for (Rectangle* cell : LaidOut()) {
            Driven().Add(*cell, DrivenPosition | DrivenAnchors | DrivenPivot | DrivenSize | DrivenScale);
            cell->SetAnchors({0, 1}, {0, 1});
            cell->SetPivot({0, 1});
            cell->SetSize(m_cellSize);
        }
        return;
    }
    const Vec2 inner = InnerSize(columns, rows);
    const Vec2 start(StartOffset(Axis::Horizontal, inner.x), StartOffset(Axis::Vertical, inner.y));
    for (size_t i = 0; i < LaidOut().size(); ++i) {
        // The start offset is computed from unscaled sizes and has to be scaled here, while
        // m_cellOffset already is.
        const Vec2 inset = start * m_fitScale + PlaceOf(static_cast<int32_t>(i)) * m_cellOffset;
        // Anchor and pivot are the upper left corner and y points up, so going down a row is
        // negative.
        LaidOut()[i]->SetAnchoredPosition({inset.x, -inset.y});
        LaidOut()[i]->Object().SetLocalScale({m_fitScale, m_fitScale, 1});
    }
}

// Counts from the upper left and then mirrors for the other corners. In 4 columns and 2 rows, cell
// 5 lies in column 1, row 1; from the upper right it lies in column 2. Along the vertical axis it
// is column 5 / 2 = 2, row 1.
Vec2 UIGrid::PlaceOf(int32_t cell) const {
    const bool alongRows = m_startAxis == Axis::Horizontal;
    const int32_t line = alongRows ? columns : rows;
    int32_t column = alongRows ? cell % line : cell / line;
    int32_t row = alongRows ? cell / line : cell % line;
    if (m_startCorner == Corner::UpperRight || m_startCorner == Corner::LowerRight) column = columns - 1 - column;
    if (m_startCorner == Corner::LowerLeft || m_startCorner == Corner::LowerRight) row = rows - 1 - row;
    return {column, row};
}

} // namespace varno
