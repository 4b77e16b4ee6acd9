// Turns the game's data as people write it into the files that the game reads, and shows what such a file holds.
//   pack --tables CONTENT OUTPUT    checks tables and texts in the folder CONTENT and writes OUTPUT/staticdata/
//   pack --bundles CONTENT OUTPUT DEPLOYMENT
//                                   writes the bundles with all the rest, those that have changed, for the addresses
//                                   and keys in the file DEPLOYMENT
//   pack --more-texts CONTENT OUTPUT GAME_CONTENT GAME_OUTPUT
//   pack --more-bundles CONTENT OUTPUT GAME_OUTPUT
//                                   the same for content that comes on top of the game's, which is packed already
//   pack --print FILE               prints a .flat file as JSON, or the texts of TextResConfig.bin
#include "core/system/Deployment.h"
#include "data/TextFile.h"
#include "engine/platform/Content.h"
#include "tools/pack/Bundles.h"
#include "tools/pack/Content.h"

#include <fstream>
#include <iostream>
#include <iterator>

using namespace varno;

static int PrintFile(const std::filesystem::path& path) {
    std::ifstream in(path, std::ios::binary);
    if (!in) throw std::runtime_error("cannot read " + path.string());
    std::vector<uint8_t> bytes{std::istreambuf_iterator<char>(in), {}};
    if (path.extension() == ".bin") {
        std::map<std::pair<int, int>, std::string_view> sorted;
        TextFile texts(std::move(bytes));
        texts.ForEach([&](int id, int language, std::string_view text) { sorted[{id, language}] = text; });
        for (const auto& [key, text] : sorted) std::cout << key.first << ' ' << key.second << ' ' << text << '\n';
        return 0;
    }
    std::cout << pack::PrintTables(path, std::move(bytes));
    return 0;
}

static int PackTables(const std::filesystem::path& content, const std::filesystem::path& output) {
    pack::Content data(content);
    std::vector<std::string> mistakes = data.Check();
    for (const std::string& mistake : mistakes)
        std::cerr << (content / "staticdata").string() << '/' << mistake << '\n';
    if (!mistakes.empty()) return 1;
    data.Write(output);
    return 0;
}

static int PackMoreTexts(const std::filesystem::path& content, const std::filesystem::path& output,
                         const std::filesystem::path& gameContent, const std::filesystem::path& gameOutput) {
    pack::Content data(gameContent);
    data.AddTexts(content);
    data.WriteOver(gameOutput, output);
    return 0;
}

static int WriteBundles(const pack::Bundles& bundles, const std::filesystem::path& output) {
    for (const std::string& bundle : bundles.Write(output)) std::cout << "packed " << bundle << '\n';
    return 0;
}

static int PackBundles(const std::filesystem::path& content, const std::filesystem::path& output,
                       const std::filesystem::path& deployment) {
    std::ifstream settings(deployment, std::ios::binary);
    if (!settings) throw std::runtime_error("cannot read " + deployment.string());
    engine::Content::SetFolder(content);
    engine::Content::SetText(Deployment::file, {std::istreambuf_iterator<char>(settings), {}});
    return WriteBundles(pack::Bundles(content), output);
}

int main(int count, char** arguments) {
    const std::string_view command = count > 1 ? arguments[1] : "";
    try {
        if (count == 4 && command == "--tables") return PackTables(arguments[2], arguments[3]);
        if (count == 5 && command == "--bundles") return PackBundles(arguments[2], arguments[3], arguments[4]);
        if (count == 6 && command == "--more-texts") {
            return PackMoreTexts(arguments[2], arguments[3], arguments[4], arguments[5]);
        }
        if (count == 5 && command == "--more-bundles") {
            return WriteBundles(pack::Bundles(arguments[2], arguments[4]), arguments[3]);
        }
        if (count == 3 && command == "--print") return PrintFile(arguments[2]);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
    std::cerr << "pack --tables CONTENT OUTPUT\npack --bundles CONTENT OUTPUT DEPLOYMENT\n"
                 "pack --more-texts CONTENT OUTPUT GAME_CONTENT GAME_OUTPUT\n"
                 "pack --more-bundles CONTENT OUTPUT GAME_OUTPUT\npack --print FILE\n";
    return 2;
}
