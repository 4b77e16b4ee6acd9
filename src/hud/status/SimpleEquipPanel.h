#pragma once

// The armour of the player, or of the team mate whom he watches: four icons, each with its level.

#include "ui/UIComponent.h"

namespace varno {

class SimpleEquipPanel final : public UIComponent {
public:
    // In the order of the kinds of armour.
    enum class EWidget { Head, Body, Under, Shoe };

    class SimpleEquipCell final : public UIComponent {
    public:
        enum class EWidget { Icon, LevelText };
        // Of what is worn there; 0 is nothing.
        void UpdateCell(int32_t rid);
    };

private:
    bool Init() override;
    void RegisterListener() override;
    void SetPlayer(int32_t uid);

    std::vector<Ref<SimpleEquipCell>> cells;
    int32_t playerId = 0;
};

} // namespace varno
