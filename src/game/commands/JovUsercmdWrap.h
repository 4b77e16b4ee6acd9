#pragma once

// The commands of one player in one game frame: of most kinds the last, of shots and hits all.

#include "game/commands/JovUserCommand.h"

namespace varno {

class JovUsercmdWrap final : public AbstractSmartObj {
public:
    // The key of the one command that all moving, looking and changes of posture share. The others' is their type.
    static constexpr int32_t kMovementCmdID = 1000;

    struct Keyed {
        int32_t key = 0;
        Lent<JovUserCommand> command;
    };

    uint8_t objID = 0;
    std::vector<Keyed> usercmd; // in the order in which the keys came
    std::vector<Lent<JovUserCommand>> unmergableCmds;

    JovUsercmdWrap() { usercmd.reserve(4); }

    JovUserCommand* Find(int32_t key) const;
    // In the place of the one that has this key.
    JovUserCommand& Put(int32_t key, Lent<JovUserCommand> command);
    void mergeFrom(const JovUsercmdWrap& source);

    void OnRelease() override;
};

} // namespace varno
