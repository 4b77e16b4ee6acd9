/*
 * Turns the model with a drag and lets it spin on afterwards. Input applies each delta at once and
 * keeps it with its time in a ring of samples. StartMoving makes a velocity of them, which OnFrame
 * applies and slows to rest.
 */
#include "economy/showroom/ShopDisplay.h"

#include "core/objects/Inventory.h"
#include "economy/showroom/Stand.h"
#include "engine/time/Time.h"

namespace varno {

DESCRIBE(ShopDisplay, Component) {}

void ShopDisplay::Init(bool bansPitch, bool bansYaw) {
    banPitch = bansPitch;
    banYaw = bansYaw;
    objRoot = (*Object().Get<GameObjectInventory>())[EObjType::ObjRoot];
}

void ShopDisplay::SetObj(const Ref<GameObject>& model) {
    obj = model;
    if (obj && obj->Parent() != objRoot) StandOn(*obj, *objRoot);
    Object().SetActive(true);
}

void ShopDisplay::ResetModel() {
    if (obj) StandOn(*obj, *objRoot);
    StopMoving();
}

void ShopDisplay::Hide() {
    Object().SetActive(false);
    velocity = {};
}

void ShopDisplay::Input(Vec2 delta) {
    if (banYaw) delta.x = 0;
    if (banPitch) delta.y = 0;
    samples[index] = {delta, Time::ExactNow()};
    index = (index + 1) % Sampling;
    ApplyDelta(delta);
}

void ShopDisplay::ApplyDelta(Vec2 delta) {
    if (!obj) return;
    const Quat turn = FromEuler({delta.y, -delta.x, 0});
    // With an axis banned the model turns about its own axes, otherwise about fixed ones; the
    // order of the product decides.
    obj->SetRotation(banPitch || banYaw ? obj->Rotation() * turn : turn * obj->Rotation());
}

void ShopDisplay::StopMoving() {
    samples = {};
    index = 0;
    velocity = {};
}

void ShopDisplay::StartMoving() {
    Sample mean;
    for (const Sample& sample : samples) {
        mean.delta += sample.delta / static_cast<float>(Sampling);
        mean.time += sample.time / Sampling;
    }
    const auto since = static_cast<float>(Time::ExactNow() - mean.time);
    // A mean delta of 6 over 0.05 gives 120. The check keeps the divisor from zero.
    velocity = since > Time::Slack ? mean.delta / since : Vec2(0);
}

void ShopDisplay::OnFrame() {
    const float speed = glm::length(velocity);
    if (speed == 0) return;
    // Only the length shrinks: a loss of 5 at speed 100 scales by 0.95. The max stops it at 0
    // instead of reversing it.
    velocity *= std::max(0.0f, speed - deaccelerate * Time::Delta()) / speed;
    ApplyDelta(velocity * Time::Delta());
}

} // namespace varno
