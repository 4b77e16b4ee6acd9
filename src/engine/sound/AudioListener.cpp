/*
 * Keeps the shown listeners in the order in which they came, the active one at the back. When that
 * one is hidden, the one before it takes over.
 */
#include "engine/sound/AudioListener.h"

namespace engine {

namespace {
std::vector<const AudioListener*>& ShownListeners() {
    static auto* listeners = new std::vector<const AudioListener*>;
    return *listeners;
}
} // namespace

DESCRIBE(AudioListener, Component) {}

const AudioListener* AudioListener::Active() { return ShownListeners().empty() ? nullptr : ShownListeners().back(); }

void AudioListener::OnShown() { ShownListeners().push_back(this); }
void AudioListener::OnHidden() { std::erase(ShownListeners(), this); }

} // namespace engine
