/*
 * Moves the quality setting on by one step every few seconds and logs the resulting picture size.
 * Nothing is remembered here: Next and Tell both ask the SettingManager for the current quality,
 * so a change made elsewhere is simply carried on from.
 */
#include "core/settings/SettingManager.h"
#include "engine/base/Log.h"
#include "engine/object/Class.h"
#include "engine/object/Component.h"
#include "engine/platform/Screen.h"

namespace varno {
namespace {

// Tries one picture quality after the other. The next start begins with the last one.
class QualityTrial : public Component {
public:
    void OnFirstFrame() override {
        Tell();
        CallEvery(period, period, [this] { Next(); });
    }

    float period = 3;

private:
    static EQuality Current() { return SettingManager::instance().GetEnum<EQuality>(ESettingType::Quality); }

    void Next() {
        // Goes round three values: after 0 and 1 comes 2, and (2 + 1) % 3 is 0 again.
        const auto next = static_cast<EQuality>((static_cast<int32_t>(Current()) + 1) % 3);
        SettingManager::instance().SetEnum(ESettingType::Quality, next, true);
        Tell();
    }

    void Tell() {
        const Screen::Size size = TheScreen().size;
        Log::Info("Quality {}: the picture has {} x {} pixels", EnumName(Current()), size.width, size.height);
    }
};
DESCRIBE(QualityTrial, Component) { fields("period", &QualityTrial::period); }

} // namespace
} // namespace varno
