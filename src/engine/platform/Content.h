#pragma once

// The one door to the game's own data: whoever needs a file of content/ asks here, by its path inside that folder,
// "templates/Crate.yaml".

#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

class Content {
public:
    // The whole file; none when there is no such file.
    static std::optional<std::string> ReadText(std::string_view name);

    // Where the files come from: who packs them elsewhere brings a source of its own.
    using Source = std::function<std::optional<std::string>(std::string_view name)>;
    static void SetSource(Source source);
    // Until then, the folder called content in the working folder, above it, or above the program itself. A name never
    // leads out of the folder.
    static void SetFolder(std::filesystem::path folder);
    // Takes the place of the file of that name. For tests.
    static void SetText(std::string name, std::string text);
};

} // namespace engine
