#include "lobby/shell/notices/LobbyNotifyPanel.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "engine/ui/Animation.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "ui/notify/NotifyWidget.h"

namespace varno {
namespace {

// A text on a background that grows with it.
class LobbyNotifyCell final : public NotifyCell {
public:
    enum class EWidget { NotifyText, Bg };

private:
    bool Init() override {
        notifyText = Widget<Text>(EWidget::NotifyText);
        bgTrans = Widget<Rectangle>(EWidget::Bg);
        anim = Widget<Animation>(Object());
        deltaWidth = bgTrans->Width();
        SetTarTime(anim->Length());
        return true;
    }
    void OnInfoUpdate() override {
        notifyText->SetString(Info()->notifyStr);
        Layout::RebuildNow(notifyText->Rect());
        bgTrans->SetWidth(deltaWidth + notifyText->Rect().Width());
    }
    void OnStartNotify() override { anim->Play(); }

    Ref<Text> notifyText;
    Ref<Rectangle> bgTrans;
    Ref<Animation> anim;
    // The margin around the text.
    float deltaWidth = 0;
};

class LobbyNotifyWidget final : public NotifyWidget<LobbyNotifyCell> {
    void RegisterListener() override {
        Listen(EventID::LobbyStrNotify, [this](const std::string& text) { Notify(text); });
        Listen(EventID::LobbyIdNotify,
               [this](int32_t id) { Notify(StaticDataManager::instance().GetLocalizationText(id)); });
    }
    void Notify(std::string_view text) {
        Lent<NotifyCellInfo> info = FetchInfo();
        info->notifyStr = text;
        AddInfo(std::move(info));
    }
};

DESCRIBE(LobbyNotifyCell, NotifyCell) {}
DESCRIBE(LobbyNotifyWidget, NotifyQueue) {}

} // namespace

DESCRIBE(LobbyNotifyPanel, UIComponent) {}

bool LobbyNotifyPanel::Init() {
    AddWidget<LobbyNotifyWidget>(EWidget::NotifyWidget);
    return true;
}

} // namespace varno
