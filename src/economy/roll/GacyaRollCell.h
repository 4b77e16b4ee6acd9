/*
 * Declares a cell that shows a drop, its highlight and whether it is gained or left out.
 */
#pragma once

#include "data/Row.h"
#include "data/Tables.h"
#include "ui/UIComponent.h"

namespace varno {

// A cell of the ring.
class GacyaRollCell final : public UIComponent {
public:
    enum class EWidget { Icon, CountText, Highlight, GainRoot, ExceptRoot };
    enum class EState { None, Except, Gain };

    void SetDrop(Row<fbs::ActivityChestDrop> drop);
    EState State() const { return curState; }
    void SetState(EState to);

    // Its place in the ring, from 0. GacyaRollWidget::Init sets it; clicks send it and highlights
    // are matched against it.
    int32_t index = 0;

private:
    bool Init() override;
    void RegisterListener() override;

    EState curState = EState::None;
};

} // namespace varno
