#pragma once

// The buffs that the client does more about than show them.

#include "battle/module/BuffBase.h"

#include <memory>

namespace varno {

class BuffSoundMute final : public BuffBase {
public:
    void OnAdd() override;
    void OnRemove() override;
};

class BuffReduceRecoil final : public BuffBase {
public:
    void OnAdd() override;
    void OnRemove() override;
};

// The speed itself comes with the snapshots.
class BuffSpeedChange final : public BuffBase {
public:
    void OnAdd() override;
    void OnRemove() override;
};

std::unique_ptr<BuffBase> CreateBuff(EBuffType tag);

} // namespace varno
