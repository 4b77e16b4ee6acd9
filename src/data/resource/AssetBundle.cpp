/*
 * Packs files into one block of bytes and reads single files back out of it. Loading reads only
 * the head and the list, checks them against the size of the stream, and remembers where each file
 * lies. The stream then stays open for the life of the bundle, and each ReadText seeks in it. All
 * readers share its position, so one bundle must not be read from two threads at once.
 */
#include "data/resource/AssetBundle.h"

#include "core/bytes/MemorySystem.h"
#include "data/FileSystem.h"

#include <fstream>
#include <sstream>

namespace varno {

// A bundle begins with these letters and the size of its list. The list has the number of files, and for each its path,
// where it begins behind the list, and its size. Then come the files.

namespace {
constexpr std::string_view magic = "VBND";
// Four letters and the four bytes of the list's size.
constexpr size_t headSize = 8;
} // namespace

std::vector<uint8_t> AssetBundle::Pack(const Files& files) {
    size_t listSize = 4, filesSize = 0;
    for (const auto& [file, text] : files) {
        // Two bytes for the length of the path, the path, then four each for begin and size. One
        // file "a.txt" of 10 bytes makes a list of 4 + 2 + 5 + 8 = 19 bytes and a bundle of 8 + 19
        // + 10 = 37.
        listSize += 2 + file.size() + 8;
        filesSize += text.size();
    }
    std::vector<uint8_t> bytes(headSize + listSize + filesSize);
    ByteWriter to(bytes);
    to.WriteText(magic);
    to.WriteAll(static_cast<uint32_t>(listSize), static_cast<uint32_t>(files.size()));
    uint32_t begin = 0;
    for (const auto& [file, text] : files) {
        const auto size = static_cast<uint32_t>(text.size());
        MemorySystem::WriteString(file, to);
        to.WriteAll(begin, size);
        begin += size;
    }
    // Goes through the same sorted map as the list did, which is what makes the offsets written
    // there right.
    for (const auto& [file, text] : files) to.WriteText(text);
    return bytes;
}

AssetBundle::AssetBundle(std::unique_ptr<std::istream> in) : in(std::move(in)) {}
AssetBundle::~AssetBundle() = default;

std::unique_ptr<AssetBundle> AssetBundle::LoadFromFile(const std::string& path) {
    // A file that can't be opened is noticed in ReadPlaces, by the state of the stream.
    std::unique_ptr<AssetBundle> bundle(new AssetBundle(std::make_unique<std::ifstream>(path, std::ios::binary)));
    return bundle->ReadPlaces() ? std::move(bundle) : nullptr;
}

std::unique_ptr<AssetBundle> AssetBundle::LoadFromMemory(const std::vector<uint8_t>& bytes) {
    std::string text(bytes.begin(), bytes.end());
    std::unique_ptr<AssetBundle> bundle(new AssetBundle(std::make_unique<std::istringstream>(std::move(text))));
    return bundle->ReadPlaces() ? std::move(bundle) : nullptr;
}

bool AssetBundle::ReadPlaces() {
    in->seekg(0, std::ios::end);
    // For a stream that failed to open this is -1, which becomes a huge size; the test of the
    // stream below catches it.
    const auto size = static_cast<size_t>(in->tellg());
    in->seekg(0);
    std::vector<uint8_t> bytes(headSize);
    const auto read = [&] { in->read(reinterpret_cast<char*>(bytes.data()), std::ssize(bytes)); };
    read();
    ByteReader head(bytes);
    const bool isBundle = head.ReadText(magic.size()) == magic;
    const auto listSize = head.Read<uint32_t>();
    // The stream is tested first: a file shorter than the head has failed by then, so the
    // subtraction can't wrap below zero.
    if (!*in || !isBundle || listSize > size - headSize) return false;

    bytes.resize(listSize);
    read();
    const size_t begin = headSize + listSize;
    ByteReader list(bytes);
    for (auto left = list.Read<uint32_t>(); left > 0 && !list.Failed(); --left) {
        Place place{MemorySystem::ReadString(list)};
        list.ReadTo(place.begin, place.size);
        // Widened before adding, since the sum of two 32-bit numbers could wrap round and pass the
        // test.
        if (size_t(place.begin) + place.size > size - begin) return false;
        // From here on counted from the start of the stream, so that ReadText can seek to it
        // directly.
        place.begin += begin;
        places[FileSystem::LowerCase(place.file)] = place;
    }
    return !list.Failed();
}

std::optional<std::string> AssetBundle::ReadText(std::string_view file) const {
    const auto found = places.find(FileSystem::LowerCase(file));
    if (found == places.end()) return {};
    std::string text(found->second.size, '\0');
    // A read that failed earlier leaves its mark on the stream, and seekg would then do nothing.
    in->clear();
    in->seekg(found->second.begin);
    if (!in->read(text.data(), std::ssize(text))) return {};
    return text;
}

std::vector<std::string> AssetBundle::AllFiles() const {
    std::vector<std::string> files;
    // The paths as they were packed, with their capitals, but in the order of the lower-case keys.
    for (const auto& [key, place] : places) files.push_back(place.file);
    return files;
}

} // namespace varno
