#pragma once

// For as long as it lives, the entities of the battle show what the server's models say of them, and what the HUD shows
// of it is told on the event bus. What is shown of a person and of a vehicle is listed in PlayerMirror.cpp: one line
// names a function and the fields of the record that it reads. It is called when one of them changes, when the whole
// scene comes anew, and for each entity that is spawned, so it shows what stands and may be called at any time. What
// happens only once, such as a hit, is listened to beside that list.

#include "core/events/Subscriptions.h"
#include "protocol/ProxyModelIndex.h"

namespace varno {

class JovAbstractPlayer;

class PlayerMirror final : public Trackable {
public:
    PlayerMirror();

    // All that the models say of them: for the start of a battle, and whenever the whole scene comes anew.
    static void ShowEverybody();
    // Without a record, nothing.
    static void Show(JovAbstractPlayer& entity);

private:
    void ListenToWhatHappens();
    template<class Entity, class Record> void Listen(ProxyModelIndex::Id field, void (*apply)(Entity&, const Record&));

    Subscriptions subscriptions;
};

} // namespace varno
