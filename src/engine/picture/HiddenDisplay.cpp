#include "engine/base/Log.h"
#include "engine/picture/Display.h"

#include <EGL/egl.h>
#include <EGL/eglext.h>

namespace engine {

namespace {

// Needs neither a display nor a graphics card: without one, the processor draws.
class HiddenDisplay final : public Display {
public:
    bool Open() {
        display = eglGetPlatformDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
        if (!eglInitialize(display, nullptr, nullptr) || !eglBindAPI(EGL_OPENGL_ES_API)) return false;
        const EGLint version3[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
        context = eglCreateContext(display, EGL_NO_CONFIG_KHR, EGL_NO_CONTEXT, version3);
        return eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, context);
    }
    ~HiddenDisplay() override {
        // The connection itself stays: a driver leaves things behind that tests would take for lost memory.
        eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
        eglDestroyContext(display, context);
    }

private:
    EGLDisplay display = EGL_NO_DISPLAY;
    EGLContext context = EGL_NO_CONTEXT;
};

} // namespace

std::unique_ptr<Display> Display::OpenHidden() {
    auto display = std::make_unique<HiddenDisplay>();
    if (display->Open()) return display;
    Log::Warning("pictures can't be drawn here: EGL error {:#x}", eglGetError());
    return nullptr;
}

} // namespace engine
