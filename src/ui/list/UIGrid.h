#pragma once

// Places its children as a grid of equal cells, line after line. The cells themselves are made and filled by the
// UIGridAdapter on the same object, as copies of `dynamicCell`.
//
// A long list needs few of them: with `useInfinite` no more lines are laid out than can be seen at once, and a
// UIScrollGrid around them fills the same cells again and again.

#include "core/Engine.h"
#include "engine/ui/LayoutGroup.h"

#include <algorithm>

namespace varno {

class UIGrid final : public LayoutGroup {
public:
    enum class Corner : int32_t { UpperLeft, UpperRight, LowerLeft, LowerRight };
    enum class EConstraintType : int32_t { FixedColumnCount, FixedRowCount };

    // Where the first cell lies, and which way the next ones follow.
    Corner StartCorner() const { return m_startCorner; }
    void SetStartCorner(Corner to) { SetProperty(m_startCorner, to); }
    Axis StartAxis() const { return m_startAxis; }
    void SetStartAxis(Axis to) { SetProperty(m_startAxis, to); }

    Vec2 CellSize() const { return m_cellSize; }
    void SetCellSize(Vec2 to) { SetProperty(m_cellSize, to); }
    Vec2 Spacing() const { return m_spacing; }
    void SetSpacing(Vec2 to) { SetProperty(m_spacing, to); }

    // So many columns, or so many rows; at least one.
    EConstraintType ConstraintType() const { return m_constraintType; }
    void SetConstraintType(EConstraintType to) { SetProperty(m_constraintType, to); }
    int32_t ConstraintCount() const { return m_constraintCount; }
    void SetConstraintCount(int32_t to) { SetProperty(m_constraintCount, std::max(1, to)); }

    // Along this axis runs one line of cells. The list grows along the other one.
    Axis ExtraAxis() const { return m_extraAxis; }
    void SetExtraAxis(Axis to) { SetProperty(m_extraAxis, to); }
    // Scales everything so that a line fills the grid's rectangle.
    bool FitParent() const { return m_fitParent; }
    void SetFitParent(bool to) { SetProperty(m_fitParent, to); }
    // Lays out only as many lines as the parent's rectangle can show, and one beyond each end.
    bool UseInfinite() const { return m_useInfinite; }
    void SetUseInfinite(bool to) { SetProperty(m_useInfinite, to); }

    Ref<GameObject> dynamicCell;

    // Counts lines for a list of so many items. All that follows is as of then, or of the last layout.
    void PrimaryCalculate(int32_t count);
    int32_t CellCountX() const { return m_cellCountX; }
    int32_t CellCountY() const { return m_cellCountY; }
    // The list has more lines than are laid out.
    bool NeedModify() const { return needModify; }
    float FitScale() const { return m_fitScale; }
    // From one cell to the next.
    Vec2 CellOffset() const { return m_cellOffset; }
    // How far the grid may be scrolled, from y to Top(), before the cells have to show other lines. Top() may lie below
    // y.
    const Area& TriggerRect() const { return m_triggerRect; }

    void OnCreated() override;
    void OnMeasure(Axis axis) override;
    void OnPlace(Axis axis) override;

private:
    int32_t LinesFor(int32_t count) const;
    void Calculate(int32_t count);
    void CapLines(int32_t count, Vec2 view);
    // What so many cells cover, not scaled.
    Vec2 InnerSize(int32_t columns, int32_t rows) const;
    // Column and row of a cell, from the upper left corner.
    Vec2 PlaceOf(int32_t cell) const;

    Corner m_startCorner = Corner::UpperLeft;
    Axis m_startAxis = Axis::Horizontal;
    Vec2 m_cellSize{50, 50};
    Vec2 m_spacing;
    EConstraintType m_constraintType = EConstraintType::FixedColumnCount;
    int32_t m_constraintCount = 4;
    bool m_fitParent = false;
    bool m_useInfinite = false;
    Axis m_extraAxis = Axis::Horizontal;

    // Of the list that the cells show. None while nobody has told.
    std::optional<int32_t> itemCount;
    int32_t m_cellCountX = 1;
    int32_t m_cellCountY = 1;
    bool needModify = false;
    float m_fitScale = 1;
    Vec2 m_cellOffset;
    Vec2 m_finalSpacing;
    engine::Padding m_finalPadding;
    Area m_triggerRect;
    // That the last layout placed cells in.
    int32_t columns = 1;
    int32_t rows = 1;
};

} // namespace varno
