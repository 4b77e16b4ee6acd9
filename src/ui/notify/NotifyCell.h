#pragma once

// Shows one notice for a while. A kind of cell fills the hooks that it needs, as a rule OnInfoUpdate. On its own,
// outside a NotifyWidget, it shows what SetInfo gives it for as long as it is left alone.

#include "ui/UIComponent.h"
#include "ui/notify/NotifyCellInfo.h"

namespace varno {

class NotifyCell : public UIComponent {
public:
    // The one it showed last, also when that is over. Null before the first.
    NotifyCellInfo* Info() const { return baseInfo.get(); }
    void SetInfo(Lent<NotifyCellInfo> info);

    // How many seconds it stays.
    float TarTime() const { return tarTime; }
    void SetTarTime(float seconds) { tarTime = seconds; }
    bool IsPlaying() const { return isPlaying; }

    void StartNotify();
    void InterruptNotify();
    void EndNotify();
    void UpdateLogic(float deltaTime);

    void Close() override;

    // For its widget, which hears of each before the cell's own hook does.
    Callback<NotifyCell*> OnStartCallback, OnInterruptCallback, OnEndCallback;

protected:
    virtual void OnInfoUpdate() {}
    virtual void OnStartNotify() {}
    virtual void OnInterruptNotify() {}
    virtual void OnEndNotify() {}
    // Before and after its clock moves on.
    virtual void OnUpdate(float deltaTime) {}
    virtual void OnLateUpdate(float deltaTime) {}

    float curTime = 0;

private:
    Lent<NotifyCellInfo> baseInfo;
    float tarTime = 0;
    bool isPlaying = false;
};

} // namespace varno
