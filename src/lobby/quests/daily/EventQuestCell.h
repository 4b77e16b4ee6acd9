// A task in the day's list: the way to it while it is open, and then its reward.
#pragma once

#include "ui/UICell.h"

namespace varno {

class CountWidget;
struct EventQuestInfo;

class EventQuestCell final : public UICell {
public:
    enum class EWidget { NameText, ActItem, ExpItem, DescText, ReceiveBtn, GotoBtn, CountWidget };

    class ItemCell final : public UIComponent {
    public:
        enum class EWidget { Icon, CountText };

        void SetCount(int32_t count);
    };

    void SetCell(const ListItem& item) override;

private:
    bool Init() override;
    void RemoveListener() override { watched.Clear(); }
    void ShowProgress();
    void OnReceiveBtnClicked();
    void OnGotoBtnClicked();

    Ref<ItemCell> actCell, expCell;
    Ref<varno::CountWidget> countWidget;
    Shared<EventQuestInfo> info;
    Subscriptions watched;
};

} // namespace varno
