#include "core/settings/SettingManager.h"
#include "engine/object/Class.h"
#include "engine/platform/Screen.h"
#include "engine/ui/Text.h"
#include "engine/ui/control/Button.h"

#include <fmt/core.h>

namespace varno {
namespace {

// For whoever works on the game: says how fine the picture is, and goes on to the next quality when it is pressed. The
// game remembers it.
class QualityButton : public Component {
public:
    void OnFirstFrame() override {
        button->clicked.Add(this, &QualityButton::Next);
        Tell();
    }

    Ref<Button> button;
    Ref<Text> text;

private:
    static EQuality Current() { return SettingManager::instance().GetEnum<EQuality>(ESettingType::Quality); }

    void Next() {
        const auto next = static_cast<EQuality>((static_cast<int32_t>(Current()) + 1) % 3);
        SettingManager::instance().SetEnum(ESettingType::Quality, next, true);
        Tell();
    }

    void Tell() {
        const Screen::Size size = TheScreen().size;
        text->SetString(fmt::format("Quality {}: {} x {}", EnumName(Current()), size.width, size.height));
    }
};
DESCRIBE(QualityButton, Component) {
    fields("button", &QualityButton::button);
    fields("text", &QualityButton::text);
}

} // namespace
} // namespace varno
