#pragma once

// The title screen. Its start button logs in at the fastest zone: with the outside account that was used last, else as
// a guest. The list of zones is kept for those who test servers; what is selected there is only remembered.

#include "engine/time/Routine.h"
#include "protocol/Messages.h"
#include "ui/UIComponent.h"

namespace varno {

class SelectServBtn;
struct ServerCellInfo;

class LoginPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Login/Prefabs/LoginPanel";
    enum class EWidget { SelectServBtn, StartBtn, ServerGrid, InputField, HelpBtn, VersionText };

private:
    bool Init() override;
    void RegisterListener() override;

    void OnServerListUpdate(const Shared<pb::ServiceListDTO>& list);
    void UpdateLast();
    void Select(const Shared<ServerCellInfo>& info);
    void OnServerCellClicked(const Shared<ServerCellInfo>& info);
    void ShowServerList(bool shown);

    void OnStartBtnClick();
    Routine LoginByItself();
    // False keeps the account of the last login, or the one that the player has switched to.
    void DoLogin(bool useUUID);

    Ref<UIGridAdapter> servGridAdapter;
    Ref<SelectServBtn> selectServBtn;
    // Begins with an entry that is no zone, so that one is always selected.
    std::vector<Shared<ServerCellInfo>> servInfoList;
    Shared<ServerCellInfo> selectServCellInfo;
};

} // namespace varno
