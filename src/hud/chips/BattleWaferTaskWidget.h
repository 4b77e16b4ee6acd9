#pragma once

// The task chips of the host's titan, each with a ring that fills as its task is done and the number of times that it
// was. The server counts. While a finger rests on one, the BattleTaskDescWidget explains it.

#include "ui/UIComponent.h"

namespace varno {

struct TaskChipInvokePM;

// None when the host's titan has no such chip.
Shared<TaskChipInvokePM> HostsChipTask(int32_t rid);

class BattleWaferTaskCell final : public UIComponent {
public:
    enum class EWidget { Icon, OverlayText, CircleImage };

    void SetTask(const TaskChipInvokePM& task);

private:
    bool Init() override;
    void RegisterListener() override;
    void ShowProgress();

    int32_t taskRid = 0;
    int32_t level = 0;
    int32_t maxProgress = 0;
};

class BattleWaferTaskWidget final : public UIComponent {
    bool Init() override;
};

} // namespace varno
