/*
 * Plays a clip by letting one Tween count its seconds. Play shows the first moment at once, then
 * starts a tween from 0 to Length(), and Show blends the two keys around the time it is handed.
 */
#include "engine/ui/Animation.h"

#include "engine/ui/GroupAlpha.h"

#include <algorithm>

namespace engine {

DESCRIBE(Animation, UIElement) { fields("clip", &Animation::clip); }

void Animation::Key::Describe(Fields<Key>& fields) {
    fields("at", &Key::at);
    fields("alpha", &Key::alpha);
    fields("scale", &Key::scale);
    fields("move", &Key::move);
}

void Animation::Play() {
    if (tween) tween->End();
    if (clip.empty()) return;
    Show(0);
    tween = Tween::Start(0, Length(), Length(), {this, &Animation::Show});
}

void Animation::OnHidden() {
    if (tween) tween->End();
}

// The keys have to stand in the order of their times. At 1.2, between keys at 1 and 1.4, part is
// 0.5; before the first key or from the last one on, both ends are the same key.
void Animation::Show(float at) {
    const auto next = std::ranges::find_if(clip, [&](const Key& key) { return key.at > at; });
    const Key& from = next == clip.begin() ? *next : *std::prev(next);
    const Key& to = next == clip.end() ? clip.back() : *next;
    const float part = InverseLerp(from.at, to.at, at);

    if (const Ref<GroupAlpha> group = Object().Get<GroupAlpha>()) group->SetAlpha(Lerp(from.alpha, to.alpha, part));
    Object().SetLocalScale(Vec3(Lerp(from.scale, to.scale, part)));
    // Whatever the game writes meanwhile counts, but no rounding errors add up.
    if (Rect().AnchoredPosition() != written) home = Rect().AnchoredPosition() - moved;
    // A position written by the game counts as holding the last offset: with moved at (0, 20), a
    // new (100, 20) makes home (100, 0).
    moved = Lerp(from.move, to.move, part);
    written = home + moved;
    Rect().SetAnchoredPosition(written);
}

} // namespace engine
