/*
 * Plays a sheet of Rows by Columns pictures by moving the main texture's offset from cell to cell.
 * PlayEx shrinks the texture to one cell and sets the time of the first picture, and OnFrame draws
 * the next one when its time has come. An empty nextFrameAt means that nothing is playing.
 */
#include "view/effects/UVTextureAnimator.h"

#include "engine/picture/Renderer.h"
#include "engine/time/Time.h"

namespace varno {

DESCRIBE(UVTextureAnimator, Component) {
    fields("Rows", &UVTextureAnimator::Rows);
    fields("Columns", &UVTextureAnimator::Columns);
    fields("Fps", &UVTextureAnimator::Fps);
    fields("IsLoop", &UVTextureAnimator::IsLoop);
    fields("StartDelay", &UVTextureAnimator::StartDelay);
}

void UVTextureAnimator::PlayEx() {
    currentRenderer = Object().Get<Renderer>();
    if (!currentRenderer) throw GameError("UvTextureAnimator can't get renderer");
    currentRenderer->SetEnabled(true);
    Material& material = *currentRenderer->OwnMaterial();
    material.SetTextureScale(Material::mainTexture, 1.0f / Vec2(Columns, Rows));
    material.SetTextureOffset(Material::mainTexture, Vec2(0));

    allCount = 0;
    nextFrameAt = engine::Time::ExactNow() + StartDelay;
    OnFrame();
}

// 16 pictures at 8 a second take 2 seconds; at 30 a second the result is 1, not 0.53. StartDelay
// is not included.
float UVTextureAnimator::Time() const { return std::max(1.0f, static_cast<float>(Rows * Columns) / Fps); }

void UVTextureAnimator::OnFrame() {
    if (!nextFrameAt || *nextFrameAt > engine::Time::ExactNow() + engine::Time::Slack) return;
    *nextFrameAt += 1 / Fps;
    DrawFrame();
    if (IsLoop || allCount < Rows * Columns) return;
    nextFrameAt.reset();
    currentRenderer->SetEnabled(false);
}

void UVTextureAnimator::DrawFrame() {
    // The count starts one row ahead because the offset is taken from 1 downwards. In a sheet of 4
    // by 4, count 0 gives index 4 and offset (0, 0.75), and count 5 gives index 9 and offset
    // (0.25, 0.5).
    const int32_t index = Mod(Columns + allCount++, Rows * Columns);
    const Vec2 cell = Vec2(index % Columns, index / Columns) / Vec2(Columns, Rows);
    currentRenderer->OwnMaterial()->SetTextureOffset(Material::mainTexture, {cell.x, 1 - cell.y});
}

} // namespace varno
