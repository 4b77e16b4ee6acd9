#pragma once

#include "engine/ui/Text.h"
#include "ui/notify/NotifyCell.h"

namespace varno {

// A notice that is one text: the one in its slot, or else that of its own object.
class SimpleNotifyCell : public NotifyCell {
public:
    enum class EWidget { NotifyText };

protected:
    bool Init() override;
    void OnInfoUpdate() override { notifyText->SetString(Info()->notifyStr); }

    Ref<Text> notifyText;
};

// The same, which enters with the Animation of its object.
class WaveNotifyCell final : public SimpleNotifyCell {
private:
    void OnStartNotify() override;
};

} // namespace varno
