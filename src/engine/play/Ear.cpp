#include "engine/play/Script.h"
#include "engine/play/Steps.h"
#include "engine/play/Thing.h"
#include "engine/sound/AudioSource.h"

#include <set>

namespace engine {

namespace {

std::set<std::string>& HeardSounds() {
    static auto* names = new std::set<std::string>;
    return *names;
}

void RememberSound(const AudioClip* clip) { HeardSounds().insert(clip->name); }

} // namespace

void AddFactsOfTheEar() {
    AudioSource::Heard().Remove(&RememberSound);
    AudioSource::Heard().Add(&RememberSound);
    Script::AddFact("heard", [](Words& words) {
        const std::string pattern = words.Text();
        return Script::Finding(
            std::erase_if(HeardSounds(), [&](const std::string& name) { return FitsPattern(name, pattern); }) > 0);
    });
}

} // namespace engine
