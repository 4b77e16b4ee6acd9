#pragma once

// Shows a BattleKillNotifyInfo in one line. Its template is Exporter/UI/Battle/Prefab/Notices/KillLine.

#include "engine/ui/Sprite.h"
#include "ui/notify/NotifyCell.h"

namespace varno {

class BattleKillNotifyCell final : public NotifyCell {
public:
    enum class EWidget { OriginFlagImage, OriginNameText, TargetFlagImage, TargetNameText, WeaponImage, HeadObj };

private:
    void OnInfoUpdate() override;
    // What is not there takes no room.
    void ShowName(EWidget slot, std::string_view name, Color color);
    void ShowPicture(EWidget slot, const Shared<Sprite>& sprite);
};

} // namespace varno
