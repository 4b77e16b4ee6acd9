// A zone with its ping, and the sizes of team that play there. One that does not answer is grey and can't be chosen.
#pragma once

#include "ui/UIBase.h"
#include "ui/UICell.h"

#include <optional>

namespace varno {

struct ServerChangeInfo;

class ServerStateComponent final : public UIBase<ServerStateComponent> {
public:
    enum class EWidget { Solo, Double, Quadra };

    void SetState(bool doub, bool quatra);
    void SetColor(Color color);
};

class ServerChangeCell final : public UICellTemp {
public:
    enum class EWidget { NowSelect, serverName, serPing, contain, selected };

    void SetCell(const ListItem& item) override;
    void OnFrame() override;

private:
    void SetUIObject() override;
    void OnCellClicked(UIEvent*) override;
    void ShowPing();

    Ref<ServerStateComponent> contain;
    Shared<ServerChangeInfo> info;
    // The measurement that this entry's ping was made from.
    std::optional<int32_t> prePing;
};

} // namespace varno
