/*
 * Looks up the speaker and the microphone button and shows them only while IsVoiceOpen is set. The
 * sprite an image carries is the state itself: closeSpeakerMic puts the off sprite there, and
 * isSpeakerOn and isMicOn compare with the on sprite.
 */
#include "hud/talk/YouMePanel.h"

#include "engine/base/Log.h"
#include "game/utility/FightMode.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/outside/VoiceService.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(YouMePanel, UIComponent) {}

bool YouMePanel::Init() {
    speaker = ButtonAt("SpeakerBtn");
    mic = ButtonAt("MicBtn");
    for (const VoiceButton* button : {&speaker, &mic}) button->image->Object().SetActive(IsVoiceOpen);
    return true;
}

YouMePanel::VoiceButton YouMePanel::ButtonAt(const std::string& path) const {
    const Ref<Image> image = Widget<Image>(Object().Child(path));
    // The image's first sprite is taken as on and that of its child "Image" as off, so this must
    // run before any sprite is changed.
    return {image, image->Sprite(), Widget<Image>(Object().Child(path + "/Image"))->Sprite()};
}

void YouMePanel::EnterRoom() { Log::Error("[YouMe] IsVoiceOpen false cannot Enter Room"); }

bool YouMePanel::IsTeamFight() {
    return JovUtility::GetFightMode() == pb::TEAM_2 || JovUtility::GetFightMode() == pb::TEAM_4;
}

bool YouMePanel::IsServerOpen() { return Models().FightScenePM() && Models().FightScenePM()->voiceChatToggle; }

void YouMePanel::closeSpeakerMic() {
    VoiceService::Get().Mute(true, true);
    for (const VoiceButton* button : {&speaker, &mic}) button->image->SetSprite(button->off);
}

} // namespace varno
