// In the template of a notice's cell, which is heard each time that it appears:
//
//     components: [NoticeSound: { sound: Notices/kill }]

#include "data/resource/ResourceManager.h"
#include "engine/object/Component.h"
#include "view/sound/SoundManager.h"

namespace varno {

class NoticeSound final : public Component {
public:
    void OnShown() override {
        if (!clip) clip = ResourceManager::instance().GetAudioClip(sound);
        if (clip) SoundManager::instance().PlayUISound(clip);
    }

    std::string sound;

private:
    Shared<AudioClip> clip;
};

DESCRIBE(NoticeSound, Component) { fields("sound", &NoticeSound::sound); }

} // namespace varno
