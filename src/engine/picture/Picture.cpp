/*
 * Draws a frame into framebuffers of its own and hands the result to a window, to memory or to a
 * PNG file. With samples, all painting goes to `drawn` and Finish() resolves it into `finished`;
 * without, it goes to `finished` directly. Whatever reads the picture takes `finished`, so Draw()
 * has to come before CopyToWindow(), Read() and Save(). The cameras draw one after another, each
 * within its own rectangle, and the canvases without a camera come last.
 */
#include "engine/picture/Picture.h"

#include "engine/base/Log.h"
#include "engine/picture/Bloom.h"
#include "engine/platform/Device.h"
#include "engine/ui/Canvas.h"

#include <GLES3/gl3.h>
#include <glm/ext/matrix_clip_space.hpp>
#include <malloc.h>
#include <png.h>

#include <algorithm>
#include <cmath>

namespace engine {

namespace {
// They share their memory: clearing one alone takes several times as long as clearing both.
constexpr GLbitfield depthAndStencil = GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT;

// A driver that draws on the processor needs megabytes for each picture and frees them after it. Given back to the
// system they would have to be cleared every time, which takes up to half as long as the picture itself.
void KeepMemory() {
    constexpr int32_t megabyte = 1 << 20;
    // Up to 256 MB that are free at the end of the heap stay with the process, and the heap grows
    // by 32 MB more than is asked for. Blocks below 32 MB come from that heap, as long as it can
    // hold them: one that was mapped by itself would go back to the system as soon as it is freed.
    mallopt(M_TRIM_THRESHOLD, 256 * megabyte);
    mallopt(M_TOP_PAD, 32 * megabyte);
    mallopt(M_MMAP_THRESHOLD, 32 * megabyte);
}
} // namespace

Picture::Picture() {
    const std::string renderer = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    ThisDevice().graphics = renderer;
    drawnByProcessor = renderer.starts_with("llvmpipe") || renderer.starts_with("softpipe");
    glGetIntegerv(GL_MAX_SAMPLES, &mostSamples);
    if (drawnByProcessor) KeepMemory();
}

Picture::~Picture() {
    Delete(drawn);
    Delete(finished);
}

Picture::Target Picture::MakeTarget(Screen::Size size, int32_t samples) {
    Target target;
    glGenFramebuffers(1, &target.id);
    glBindFramebuffer(GL_FRAMEBUFFER, target.id);
    // Works on the framebuffer bound above. Colour and depth must have the same number of samples,
    // or the framebuffer is incomplete; 0 samples make ordinary storage.
    const auto add = [&](uint32_t& buffer, GLenum place, GLenum format) {
        glGenRenderbuffers(1, &buffer);
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, size.width, size.height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
    };
    if (samples > 0) {
        add(target.color, GL_COLOR_ATTACHMENT0, GL_RGBA8);
    } else {
        glGenTextures(1, &target.texture);
        glBindTexture(GL_TEXTURE_2D, target.texture);
        glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, size.width, size.height);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        // Filtered reads at one edge must not bring in colours from the opposite one.
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target.texture, 0);
    }
    add(target.depth, GL_DEPTH_STENCIL_ATTACHMENT, GL_DEPTH24_STENCIL8);
    return target;
}

// GL skips names that are 0, so an empty Target can be deleted too. The old names stay in it, so
// it has to be replaced before it is used again, as Prepare() does.
void Picture::Delete(Target& target) {
    glDeleteFramebuffers(1, &target.id);
    glDeleteRenderbuffers(1, &target.color);
    glDeleteRenderbuffers(1, &target.depth);
    glDeleteTextures(1, &target.texture);
}

void Picture::Prepare(Screen::Size newSize, int32_t newSamples) {
    // Textures can't have a side of 0, so 0 x 600 becomes 1 x 600.
    newSize = {std::max(newSize.width, 1), std::max(newSize.height, 1)};
    if (newSize == size && newSamples == samples) return;
    size = newSize;
    samples = newSamples;
    Delete(drawn);
    Delete(finished);
    drawn = samples > 0 ? MakeTarget(size, samples) : Target();
    finished = MakeTarget(size, 0);
}

void Picture::Draw(Use use) {
    memory.ForgetTheGone();
    memory.TakeExpected();
    // A card that offers 8 samples gets 4, one that offers 2 gets 2. On the processor, going from
    // passing pictures to kept ones and back changes the samples, and so makes the targets anew
    // each time.
    Prepare(TheScreen().size, drawnByProcessor && use == Use::Passing ? 0 : std::min(mostSamples, 4));
    glBindFramebuffer(GL_FRAMEBUFFER, samples > 0 ? drawn.id : finished.id);
    glClearColor(0, 0, 0, 1);
    glClearStencil(0);
    glClear(GL_COLOR_BUFFER_BIT | depthAndStencil);

    // A kept picture neither rehearses nor counts as the first: the order of the two conditions
    // leaves `rehearsed` alone then.
    if (use == Use::Passing && !std::exchange(rehearsed, true)) Rehearse();
    for (const Camera* camera : Camera::All()) DrawCamera(*camera, use);
    // The last camera has left its own viewport behind. Here one unit is one pixel, counted from
    // the lower left corner: in a picture of 1920 x 1080, (960, 540) is the middle.
    glViewport(0, 0, size.width, size.height);
    DrawCanvases(nullptr, glm::orthoLH_NO(0.0f, float(size.width), 0.0f, float(size.height), -1e4f, 1e4f),
                 Vec2(size.width, size.height));

    Finish();
}

void Picture::Finish() {
    if (samples == 0) return;
    // GL ES resolves samples only between equal rectangles of the same format, so both targets
    // have to be made alike.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, drawn.id);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, finished.id);
    glBlitFramebuffer(0, 0, size.width, size.height, 0, 0, size.width, size.height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

// Drivers finish a program only when it is first used in some way, and may need longer for it than for a whole picture.
// In the first one nobody minds.
void Picture::Rehearse() {
    scenePainter.Rehearse(memory);
    canvasPainter.Rehearse(memory);
}

void Picture::DrawCamera(const Camera& camera, Use use) {
    const Area pixels = camera.Pixels();
    // The edges are rounded, not the width, so that neighbours meet exactly. Two cameras from 0 to
    // 400.5 and from 400.5 to 801 get 0 to 401 and 401 to 801; a rounded width would take the
    // second one to 802.
    const auto left = static_cast<GLint>(std::lround(pixels.x)), bottom = static_cast<GLint>(std::lround(pixels.y));
    const auto right = static_cast<GLint>(std::lround(pixels.Right()));
    const auto top = static_cast<GLint>(std::lround(pixels.Top()));
    glViewport(left, bottom, right - left, top - bottom);
    glScissor(left, bottom, right - left, top - bottom);
    glEnable(GL_SCISSOR_TEST);
    glClearColor(camera.background.r, camera.background.g, camera.background.b, 1);
    // Depths go in any case, or what an earlier camera saw would hide this one's scene. Without
    // `clears`, the colours already there stay as the background.
    glClear(depthAndStencil | (camera.clears ? GL_COLOR_BUFFER_BIT : 0));
    if (camera.showsColliders && !colliderPainter) colliderPainter.emplace();
    camera.showsColliders ? colliderPainter->Draw(camera, memory) : scenePainter.Draw(camera, memory, use == Use::Kept);
    if (const float bloom = Bloom::Of(camera); bloom > 0 && !camera.showsColliders) DrawBloom(camera, bloom);
    DrawCanvases(&camera, camera.Projection() * camera.View(), Vec2(right - left, top - bottom));
    // Clearing and blitting obey the scissor box too. Left on, it would cut the last Finish() and
    // the next picture's first clear down to this camera's part.
    glDisable(GL_SCISSOR_TEST);
}

// The scissor box is still on during Finish(), so only this camera's part is copied, which is also
// the part that is read. Finish() leaves `finished` bound for drawing, so the painter is told by
// name where to draw.
void Picture::DrawBloom(const Camera& camera, float strength) {
    if (!bloomPainter) bloomPainter.emplace();
    // What is drawn can be read only once it is finished.
    Finish();
    const Area pixels = camera.Pixels();
    const auto width = float(size.width), height = float(size.height);
    // As shares of the picture, as texture coordinates are: the right half of 1920 pixels starts
    // at 0.5 and is 0.5 wide.
    const Area part{pixels.x / width, pixels.y / height, pixels.width / width, pixels.height / height};
    glDisable(GL_SCISSOR_TEST);
    bloomPainter->Draw(finished.texture, part, samples > 0 ? drawn.id : finished.id, strength);
    glEnable(GL_SCISSOR_TEST);
}

void Picture::DrawCanvases(const Camera* camera, const glm::mat4& worldToClip, Vec2 viewport) {
    for (const Canvas* canvas : Canvas::All()) {
        // The shift comes before the &: it brings the bit of the canvas's layer down to the lowest
        // place. Without a camera no mask applies.
        const bool visible = !camera || (camera->layerMask >> canvas->Object().Layer() & 1);
        if (visible && canvas->Camera() == camera) canvasPainter.Draw(canvas->Drawing(), worldToClip, viewport, memory);
    }
}

void Picture::CopyToWindow(Screen::Size window) const {
    // Framebuffer 0 is the window's. Stretching is allowed because `finished` has no samples.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, finished.id);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, size.width, size.height, 0, 0, window.width, window.height, GL_COLOR_BUFFER_BIT, GL_LINEAR);
}

Texture Picture::Read() const {
    Texture texture{.name = "picture", .width = size.width, .height = size.height};
    // Four bytes a pixel, so rows fit GL's usual alignment of 4 and have no gaps between them.
    texture.pixels.resize(size_t(4) * static_cast<size_t>(size.width) * static_cast<size_t>(size.height));
    glBindFramebuffer(GL_READ_FRAMEBUFFER, finished.id);
    glReadPixels(0, 0, size.width, size.height, GL_RGBA, GL_UNSIGNED_BYTE, texture.pixels.data());
    return texture;
}

bool Picture::Save(const std::string& file) const {
    const Texture read = Read();
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(read.width);
    image.height = static_cast<png_uint_32>(read.height);
    image.format = PNG_FORMAT_RGBA;
    // A negative stride says that the lowest row comes first.
    if (png_image_write_to_file(&image, file.c_str(), 0, read.pixels.data(), -4 * read.width, nullptr)) return true;
    Log::Error("the picture can't be saved as {}: {}", file, image.message);
    return false;
}

} // namespace engine
