// A player in a list: head, flag, name, and whether he is there.
#pragma once

#include "lobby/friends/FriendContainer.h"
#include "ui/UIComponent.h"

namespace varno {

class FriendStateComponent final : public UIComponent {
public:
    enum class EWidget { Online, Offline, Bussy };

    void RefressState(FriendState state);
};

class FriendComponent final : public UIComponent {
public:
    enum class EWidget { HeadShot, Country, State, Name, HeadShotFemale };

    void Refress(const PlayerBase& player, FriendState state);
    void Refress(const Friend& entry) { Refress(entry, entry.state); }

private:
    bool Init() override;

    Ref<FriendStateComponent> stateMarks;
};

} // namespace varno
