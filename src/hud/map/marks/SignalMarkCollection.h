#pragma once

// All marks of a map or of the compass. A kind that its template leaves out is not shown there.

#include "hud/map/marks/MarkSheet.h"
#include "ui/UIComponent.h"

namespace varno {

class BattleMapBaseSignalWidget;
enum class ECampType;

class SignalMarkCollection final : public UIComponent {
public:
    enum class EWidget { SafeMark, IconMark, ClickableMark, CursorMark, WarnMark, DeadMark, StrongholdMark };

    void Initialize(const Ref<UIWindow>& window, const MarkSheet& drawnOn);
    void SetScale(float scale);

private:
    bool Init() override;
    template<class Mark> void InitPlayerSignalWidget(EWidget slot, ECampType camp);

    MarkSheet sheet;
    std::vector<Ref<BattleMapBaseSignalWidget>> signalWidgetList;
};

} // namespace varno
