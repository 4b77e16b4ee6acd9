/*
 * Keeps the map from file names to the holders that own the assets; Find and Keep in the header
 * reach it through FindHolder and KeepHolder.
 */
#include "engine/platform/Assets.h"

#include <map>

#include <strings.h>

namespace engine {

namespace {

struct WithoutCase {
    bool operator()(const std::string& a, const std::string& b) const { return strcasecmp(a.c_str(), b.c_str()) < 0; }
};
// A template, because Assets::Holder is private and can't be named out here; the members of Assets
// pass it in.
template<class Holder> auto& All() {
    static auto* all = new std::map<std::string, std::unique_ptr<Holder>, WithoutCase>;
    return *all;
}

} // namespace

const Assets::Holder* Assets::FindHolder(const std::string& file) {
    const auto found = All<Holder>().find(file);
    return found == All<Holder>().end() ? nullptr : found->second.get();
}

void Assets::KeepHolder(const std::string& file, std::unique_ptr<Holder> holder) {
    All<Holder>()[file] = std::move(holder);
}

void Assets::Forget(const std::string& file) { All<Holder>().erase(file); }

// Goes round until a pass removes nothing, as each removal can leave another asset alone.
void Assets::FreeUnused() {
    // A template that goes may have been the last to hold a sprite.
    while (std::erase_if(All<Holder>(), [](const auto& entry) { return entry.second->Alone(); }) > 0) {
    }
}

} // namespace engine
