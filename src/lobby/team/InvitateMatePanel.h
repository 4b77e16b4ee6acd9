#pragma once

// The card on which another player asks this one into a team. Left alone for a minute, it says no.

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class LocalizationText;

class InvitateMatePanel final : public UIBase<InvitateMatePanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::invitateMatePanelPath;
    static constexpr Event openedBy = EventID::OpenInvititePanel;
    enum class EWidget { Title, Content, CancelBtn, JoinBtn, JoinText, Shield };

    void OnFrame() override;

private:
    static constexpr float secondsToAnswer = 60;

    void SetUIObject() override;
    void RegisterListener() override;
    void Refress() override;
    void OpenPanel();
    void Answer(bool join);

    Ref<LocalizationText> content;
    Ref<LocalizationText> JoinText;
    float TotalTime = secondsToAnswer; // left
};

} // namespace varno
