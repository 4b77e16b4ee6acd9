#include "view/bars/ActorBar.h"

#include "core/objects/Inventory.h"
#include "engine/picture/SpriteRenderer.h"

namespace varno {

DESCRIBE(ActorBar, Component) {}

namespace {

// It shrinks towards its left end.
void PlaceBarSprite(SpriteRenderer& bar, float value) {
    GameObject& object = bar.Object();
    const float width = bar.sprite->width / bar.sprite->pixelsPerUnit;
    object.SetLocalPosition({(value - 1) * width / 2, 0, object.LocalPosition().z});
    object.SetLocalScale({value, 1, 1});
}

} // namespace

void ActorBar::Init() {
    const Ref<GameObjectInventory> parts = Object().Get<GameObjectInventory>();
    fillBar = parts->GetComponent<SpriteRenderer>(EObj::Fill);
    extraBar = parts->GetComponent<SpriteRenderer>(EObj::Extra);
    bgBar = Object().Get<SpriteRenderer>();
    Hide();
}

void ActorBar::SetValue(float value) {
    PlaceBarSprite(*fillBar, value);
    isStartDamp = value <= tarValue && Object().ActiveInTree();
    tarValue = value;
    if (isStartDamp) return;
    dampVelocity = 0;
    dampValue = value;
    PlaceBarSprite(*extraBar, value);
}

void ActorBar::StartAppear() {
    SetAlpha(1);
    Enter(EState::Appear);
}

void ActorBar::AlwaysAppear() {
    SetAlpha(1);
    Enter(EState::AlwaysAppear);
}

void ActorBar::Hide() { Enter(EState::Hide); }

void ActorBar::Enter(EState to) {
    state = to;
    curStateTime = 0;
    Object().SetActive(to != EState::Hide);
}

void ActorBar::UpdateLogic(float deltaTime) {
    if (isStartDamp) CatchUp(deltaTime);
    if (state == EState::Hide) return;
    curStateTime += deltaTime;
    if (state == EState::Hiding) {
        SetAlpha(Clamp01(1 - curStateTime / HideTime));
        if (curStateTime > HideTime) Hide();
    } else if (state == EState::Appear && curStateTime > VisibleTime) {
        Enter(EState::Hiding);
    }
}

void ActorBar::CatchUp(float deltaTime) {
    dampValue = SmoothDamp(dampValue, tarValue, dampVelocity, SmoothTime, deltaTime);
    if (std::abs(dampValue - tarValue) < 0.001f) {
        dampValue = tarValue;
        isStartDamp = false;
    }
    PlaceBarSprite(*extraBar, dampValue);
}

void ActorBar::SetAlpha(float alpha) { fillBar->color.a = extraBar->color.a = bgBar->color.a = alpha; }

} // namespace varno
