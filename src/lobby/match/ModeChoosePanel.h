#pragma once

// Asks a new player which kind of match is to be the first, and presses its button.

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class ModeChoosePanel final : public UIBase<ModeChoosePanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::ModeChoosePath;
    static constexpr Event openedBy = EventID::ModeChooseOpen;
    enum class EWidget { Block, VarNoBtn, TitanBtn };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void ModeChooseOpen();
    void ClickBg();
    void ClickVarNo();
    void ClickTitan();
};

} // namespace varno
