#pragma once

#include "data/Row.h"
#include "data/Tables.h"
#include "ui/UIComponent.h"

namespace varno {

// The lobby's way to an activity. It is hidden until it has one.
class LobbyGacyaBtn final : public UIComponent {
public:
    // Takes the first that is open now, if any is.
    void ShowRunningActivity();

private:
    bool Init() override;
    void OnClicked();

    Row<fbs::ActivityInfo> info;
};

} // namespace varno
