/*
 * Keeps the shown lights in a list, in the order they appeared, and turns the latest into the
 * plain values that drawing needs.
 */
#include "engine/land/Light.h"

namespace engine {

DESCRIBE(Light, Component) {
    fields("color", &Light::color);
    fields("ambient", &Light::ambient);
    fields("shadows", &Light::shadows);
    fields("layerMask", &Light::layerMask);
}

namespace {
std::vector<Light*>& ShownLights() {
    static auto* shown = new std::vector<Light*>;
    return *shown;
}
} // namespace

void Light::OnShown() { ShownLights().push_back(this); }

// Hiding the latest light hands the sun back to the one shown before it.
void Light::OnHidden() { std::erase(ShownLights(), this); }

Sunlight Light::Now() {
    if (ShownLights().empty()) {
        static const Light plain;
        return {FromEuler(48, 35, 0) * -Forward, plain.color.Rgb(), plain.ambient.Rgb(), false};
    }
    const Light& light = *ShownLights().back();
    return {-light.Object().Forward(), light.color.Rgb(), light.ambient.Rgb(), light.shadows};
}

} // namespace engine
