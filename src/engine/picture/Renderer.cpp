/*
 * Keeps all shown renderers in one vector in which each knows its index, so that one can leave
 * without a search. A material of its own goes before the shared one, and that before a plain
 * default.
 */
#include "engine/picture/Renderer.h"

namespace engine {

DESCRIBE(Renderer, Component) {
    fields("material", &Renderer::SharedMaterial, &Renderer::SetMaterial);
    fields("castsShadows", &Renderer::castsShadows);
}

namespace {
std::vector<Renderer*>& ShownRenderers() {
    // Never destroyed, so it is still there for renderers that are hidden while the program ends.
    static auto* shown = new std::vector<Renderer*>;
    return *shown;
}
} // namespace

void Renderer::SetMaterial(Shared<Material> to) {
    shared = std::move(to);
    own = nullptr;
}

const Shared<Material>& Renderer::OwnMaterial() {
    // Starts as a copy; later changes to the shared one don't reach it.
    if (!own) own = MakeShared<Material>(ShownMaterial());
    return own;
}

const Material& Renderer::ShownMaterial() const {
    static const Material plain;
    return own ? *own : shared ? *shared : plain;
}

void Renderer::OnShown() {
    place = ShownRenderers().size();
    ShownRenderers().push_back(this);
}

void Renderer::OnHidden() {
    std::vector<Renderer*>& shown = ShownRenderers();
    // The last one fills the gap: A B C D without B is A D C. This holds for the last one itself
    // too.
    shown[place] = shown.back();
    shown[place]->place = place;
    shown.pop_back();
}

std::span<Renderer* const> Renderer::All() { return ShownRenderers(); }

} // namespace engine
