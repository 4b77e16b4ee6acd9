#pragma once

// The shelf of timed chests. No model of the server holds them, so it shows those that have come during this stay in
// the lobby.

#include "economy/chests/shelf/ListChest.h"
#include "ui/list/TemplateModel.h"

namespace varno {

class ListChestContainer final : public TemplateForContainer<ListChestContainer, ListChest> {
public:
    static Shared<Sprite> GetChestSprite(int32_t rid);

    void InitContainer() override;
    // Onto the first empty place, if there is one. Its time runs from now.
    void Receive(int32_t rid);
    // To the grid.
    void Announce();

private:
    // Once the player has the level that was asked for.
    void UnlockLastPlace();
};

} // namespace varno
