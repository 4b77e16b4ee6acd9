// The cells of the challenge's lists.
#pragma once

#include "ui/UICell.h"

namespace varno {

class ChallengeTaskContainer;
struct ChallengeTaskLocal;

// The tab of a day.
class ChallengeDaysToggleCell final : public UICellTemp {
public:
    enum class EWidget { NotSelect, Select, Desc, Locked, RedPoint, Num };

    void SetCell(const ListItem& item) override;
    void OnFrame() override;

private:
    void OnCellClicked(UIEvent*) override;
    bool IsLocked() const;
    void ShowLock();

    Shared<ChallengeTaskContainer> cont;
    int32_t claimable = 0;
};

// A task.
class ChallengeTaskRewardCell final : public UICellTemp {
public:
    enum class EWidget { NameText, Items, CurNum, MaxNum, RecieveBtn, GotoBtn, CompleteText };

    void SetCell(const ListItem& item) override;

private:
    void SetUIObject() override;

    Ref<UIGridAdapter> grid;
    Shared<ChallengeTaskLocal> task;
};

// A chest, lit when it is the one that the player can take now.
class ChallengeTipsCell final : public UICellTemp {
public:
    enum class EWidget { Icon, Num, Context, HighLight };

    void SetCell(const ListItem& item) override;

private:
    void SetUIObject() override;

    Ref<UIGridAdapter> grid;
};

} // namespace varno
