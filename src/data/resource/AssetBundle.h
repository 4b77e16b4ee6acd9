#pragma once

#include <cstdint>
#include <iosfwd>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace varno {

// Files of content/ that travel in one file and are loaded and released together. Only what somebody asks for is read.
class AssetBundle {
public:
    // By their paths in content/.
    using Files = std::map<std::string, std::string>;
    static std::vector<uint8_t> Pack(const Files& files);

    // None when there is no such file, or no sound bundle in it.
    static std::unique_ptr<AssetBundle> LoadFromFile(const std::string& path);
    static std::unique_ptr<AssetBundle> LoadFromMemory(const std::vector<uint8_t>& bytes);
    ~AssetBundle();

    // None when it is not in here. Capitals make no difference.
    std::optional<std::string> ReadText(std::string_view file) const;
    std::vector<std::string> AllFiles() const;

private:
    struct Place {
        std::string file;
        uint32_t begin = 0;
        uint32_t size = 0;
    };

    explicit AssetBundle(std::unique_ptr<std::istream> in);
    bool ReadPlaces();

    std::unique_ptr<std::istream> in;
    std::map<std::string, Place, std::less<>> places; // by the path in lower case
};

} // namespace varno
