#pragma once

#include "engine/base/Delegate.h"
#include "engine/ui/FlatCollider.h"
#include "engine/ui/Image.h"

namespace varno {

// Takes touches and shows nothing. With FlatColliders on its object it takes only those that meet one of them.
class UITouchArea final : public engine::Image {
public:
    void OnCreated() override;
    bool IsHit(engine::Vec2 screenPoint, const engine::Ref<engine::Camera>& camera) const override;

protected:
    void BuildMesh(engine::Mesh&) override {}

private:
    std::vector<engine::Ref<engine::FlatCollider>> touchCollider;
};

// Never takes a touch. It tells its owner, once, that the player has touched something outside of some rectangles, and
// leaves the touch to whatever lies below.
class UIExceptTouchArea final : public engine::Image {
public:
    std::vector<engine::Ref<engine::Rectangle>> exceptList;
    engine::Callback<> OnTouched;

    bool IsHit(engine::Vec2 screenPoint, const engine::Ref<engine::Camera>& camera) const override;

protected:
    void BuildMesh(engine::Mesh&) override {}
};

} // namespace varno
