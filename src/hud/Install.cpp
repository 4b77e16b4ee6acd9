#include "hud/Install.h"

#include "hud/layout/BattleUISetLoader.h"
#include "hud/panel/HidableWidget.h"
#include "ui/UIWindow.h"

#include <algorithm>

namespace varno {

void InstallHud() {
    std::vector<const Class*>& types = UIWindow::AutoInitTypes();
    for (const Class* type : {&Class::Of<HidableWidget>(), &Class::Of<BattleUISetLoader>()}) {
        if (std::ranges::find(types, type) == types.end()) types.push_back(type);
    }
}

} // namespace varno
