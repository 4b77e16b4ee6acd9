#pragma once

// What is often done to widgets that may not be there, as core/objects/MonoExtension.h has it for objects. Does nothing
// then.

#include "core/objects/MonoExtension.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/UIComponent.h"
#include "ui/text/LocalizationText.h"
#include "ui/touch/UIEventListener.h"

namespace varno {

inline void InitializeSafely(const Ref<UIComponent>& component, const Ref<UIWindow>& window) {
    if (component) component->Initialize(window);
}

inline void SetSpriteSafely(const Ref<Image>& image, const Shared<Sprite>& sprite) {
    if (image) image->SetSprite(sprite);
}
inline void SetEnableSafely(const Ref<Image>& image, bool enable) {
    if (image) image->SetEnabled(enable);
}
inline void SetFillAmountSafely(const Ref<Image>& image, float amount) {
    if (image) image->SetFillAmount(amount);
}

inline void SetTextSafely(const Ref<Text>& text, std::string_view string) {
    if (text) text->SetString(string);
}
inline void SetTextSafely(const Ref<LocalizationText>& text, std::string_view string) {
    if (text) text->SetText(string);
}
inline void SetIdSafely(const Ref<LocalizationText>& text, int32_t id) {
    if (text) text->SetId(id);
}
inline void SetColorSafely(const Ref<Graphic>& graphic, Color color) {
    if (graphic) graphic->SetColor(color);
}
inline void SetColorSafely(const Ref<LocalizationText>& text, Color color) {
    if (text) text->SetColor(color);
}

inline void SetEventSafely(const Ref<UIEventListener>& listener, UIEventType eventType,
                           const Callback<UIEvent*>& callback) {
    if (listener) listener->SetEvent(eventType, callback);
}

// In the world.
inline Vec3 CenterPosition(const Rectangle& rectangle) {
    return rectangle.Object().PointToWorld({rectangle.Local().Center(), 0});
}

} // namespace varno
