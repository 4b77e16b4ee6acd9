// The buttons for speaker and microphone. Voice is not open to players yet, so they stay hidden.
#pragma once

#include "engine/ui/Image.h"
#include "ui/UIComponent.h"

namespace varno {

class YouMePanel final : public UIComponent {
public:
    static constexpr bool IsVoiceOpen = false;

    // ---- Not needed at the moment

    static void EnterRoom();
    // A battle royale with teams.
    static bool IsTeamFight();
    static bool IsServerOpen();

    void closeSpeakerMic();
    bool isSpeakerOn() const { return speaker.image->Sprite() == speaker.on; }
    bool isMicOn() const { return mic.image->Sprite() == mic.on; }

private:
    struct VoiceButton {
        Ref<Image> image;
        Shared<Sprite> on, off;
    };

    bool Init() override;
    VoiceButton ButtonAt(const std::string& path) const;

    VoiceButton speaker, mic;
};

} // namespace varno
