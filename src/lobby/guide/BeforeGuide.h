#pragma once

// Offers the two tutorials, and the pictures for each.

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class BeforeGuide final : public UIBase<BeforeGuide> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::guideBeforePath;
    static constexpr Event openedBy = EventID::GuideBefore;
    enum class EWidget { SurGuide, PicGuide, TitanGuide, returnButton, SurPicGuide };

private:
    void SetUIObject() override;
    void RegisterListener() override;

    void Open();
    void Begin(bool isTitan);
};

} // namespace varno
