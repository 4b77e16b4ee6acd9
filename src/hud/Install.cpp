#include "hud/Install.h"

#include "hud/panel/HidableWidget.h"
#include "ui/UIWindow.h"

#include <algorithm>

namespace varno {

void InstallHud() {
    std::vector<const Class*>& types = UIWindow::AutoInitTypes();
    const Class* hidable = &Class::Of<HidableWidget>();
    if (std::ranges::find(types, hidable) == types.end()) types.push_back(hidable);
}

} // namespace varno
