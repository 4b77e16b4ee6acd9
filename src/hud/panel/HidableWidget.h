#pragma once

// A control that is there only in certain situations says so in its template, and its panel knows nothing of it:
//
//     components:
//       - HidableCondition: { flagTypes: [HostActor_InPlane, HostActor_CanParachute], flagCoes: [true, true] }
//       - HidableWidget: { conditions: [.] }
//
// It stays as the template has it until the first flag is raised. Flags from before its window are not repeated.
//
// A widget on the same object may hide itself too, with its own SetActive: both must want it shown. Who goes past them,
// with that of the object, is reported at the next flag.

#include "battle/player/EHideFlagType.h"
#include "ui/ShowsItsObject.h"

namespace varno {

// Holds while each of its flags has its value. Every flag begins false.
class HidableCondition final : public Component {
public:
    void Init();
    void Set(EHideFlagType type, bool flag);
    bool Flag() const;

    std::vector<EHideFlagType> flagTypes;
    std::vector<bool> flagCoes; // those that are left out are false

private:
    std::vector<bool> flags;
};

// Shown while any of its conditions holds.
class HidableWidget final : public ShowsItsObject {
public:
    void SetWish(bool isShown) override;

    std::vector<Ref<HidableCondition>> conditions;

private:
    bool Init() override;
    void RegisterListener() override;
    void OnHideFlagUpdate(EHideFlagType type, bool flag);
    void Show();

    bool isWished = true;
    bool isAllowed = true; // by the flags
    bool isShown = true;   // as it was left here
};

} // namespace varno
