// Lets the player choose the zone of his next matches. The server hears of it with the next search.
#pragma once

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class ServerChangePanel final : public UIBase<ServerChangePanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::ServerPanelPath;
    static constexpr Event openedBy = EventID::ServerPanelOpen;
    enum class EWidget { CloseBtn, contain, changeBtn };

    void Close() override;
    void OnFrame() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void RemoveListener() override;
    void OpenPanel();
    void ClickChange();
    void CloseInternal();

    // The list has come since the panel was opened.
    bool zoneMsgAck = false;
    float elapsedTime = 0; // seconds since it was last asked for
};

} // namespace varno
