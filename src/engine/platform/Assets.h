#pragma once

// What was made out of files of content/: templates, sprites, sounds. Whoever asks for a file gets the same object as
// the one before, and capitals make no difference. What nobody holds any more stays until the next FreeUnused, because
// much of it is soon asked for again.

#include "engine/base/Shared.h"

#include <optional>
#include <string>

namespace engine {

class Assets {
public:
    // None when nothing was made of the file yet.
    template<class T> static std::optional<Shared<T>> Find(const std::string& file) {
        const Holder* holder = FindHolder(file);
        if (!holder) return {};
        return dynamic_cast<const HolderOf<T>&>(*holder).asset;
    }
    template<class T> static void Keep(const std::string& file, Shared<T> asset) {
        KeepHolder(file, std::make_unique<HolderOf<T>>(std::move(asset)));
    }

    // The next one who asks gets a new object. Who holds the old one keeps it.
    static void Forget(const std::string& file);
    static void FreeUnused();

private:
    struct Holder {
        virtual ~Holder() = default;
        virtual bool Alone() const = 0;
    };
    template<class T> struct HolderOf final : Holder {
        explicit HolderOf(Shared<T> asset) : asset(std::move(asset)) {}
        bool Alone() const override { return asset.use_count() <= 1; }
        Shared<T> asset;
    };
    static const Holder* FindHolder(const std::string& file);
    static void KeepHolder(const std::string& file, std::unique_ptr<Holder> holder);
};

} // namespace engine
