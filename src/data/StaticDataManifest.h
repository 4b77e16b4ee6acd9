#pragma once

#include <array>
#include <string_view>

namespace varno {

// The files of the static data, in the order in which they are loaded. Each is named after its root table; a name that
// ends in "List_FBS" is a list of rows, the others hold one record.
struct StaticDataManifest {
    static const std::array<std::string_view, 80> fileList;
    static constexpr int fileListSize = 80;
    // Asked for like the others, though no table belongs to them any more.
    static constexpr std::array<std::string_view, 3> filesWithoutTable = {
        "TFxCompleteConsumeList_FBS.flat", "TitanFirearmList_FBS.flat", "TitanInfoList_FBS.flat"};
};

} // namespace varno
