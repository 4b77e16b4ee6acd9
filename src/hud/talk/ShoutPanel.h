// Where the player shouts during a match: a typed line to his team or to all, or a quick phrase. It also has all that
// was shouted so far, the newest first.
#pragma once

#include "hud/talk/ChatText.h"
#include "protocol/Messages.h"
#include "ui/UIBase.h"

namespace varno {

class ShoutPanel final : public UIBase<ShoutPanel> {
public:
    enum class EWidget {
        ShoutAll,
        ShoutTeam,
        Close,
        TeamContain,
        OneContain,
        quickBtn,
        TeamHistory,
        OneShoutAll,
        QuickList,
        Context,
        Empty
    };

    void SetActive(bool isActive) override;
    void OnFrame() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void AddInput(EWidget slot, pb::ChatType type, int32_t formatId);
    void SendMessage(const std::string& typed, pb::ChatType type, int32_t formatId);
    void SetHistoryBubble(const std::string& line);
    void ShowQuickList(bool isQuick);

    Ref<UIGridAdapter> content;
    Shared<std::vector<std::string>> history = MakeShared<std::vector<std::string>>();
    ChatPause pause;
};

} // namespace varno
