// The zones in which a player can look for matches, as the lobby's server lists them.
#pragma once

#include "core/events/Subscriptions.h"
#include "net/session/CheckPing.h"
#include "ui/list/TemplateModel.h"

namespace varno {

// Its id is the zone that it is named after.
struct ServerChangeInfo final : TemplateForCell {
    int32_t pingNum = 0; // as it is shown
    bool isDoubleOpen = false;
    bool isQuatraOpen = false;
    int32_t ServerName = 0;   // a text id
    bool isNowSelect = false; // matches are looked for here
    pb::ZoneType zone{};
    // Players from Asia play in America, under the name of their own zone.
    bool isFake = false;
};

class ServerChangeContain final : public TemplateForContainer<ServerChangeContain, ServerChangeInfo> {
public:
    // Where the player is now. It outlasts the list.
    static inline Shared<ServerChangeInfo> nowInfo;

    void InitContainer() override;
    void ClearMQWhileClose() override { subscriptions.Clear(); }
    void SetSelectedElement(const Shared<ServerChangeInfo>& element) override;
    int32_t GetComparer(const ServerChangeInfo& t1, const ServerChangeInfo& t2) const override;

    // The selected zone becomes the present one.
    void ResetNowSelected();
    static Color GetColorByPingNum(int32_t ping);

private:
    void UnpdataZones();
    Shared<ServerChangeInfo> AddZone(pb::ZoneType zone, bool isDoubleOpen, bool isQuatraOpen);
    void Tell() const;

    Subscriptions subscriptions;
};

} // namespace varno
