#pragma once

// Reads the arguments of a node. The first statement that makes no sense ends the reading; those before it count.
//
//     count = 3; speed = 2.5; path = 'Effects/fire'; loop = true; /* ... */
//     offset = vector(0, 1, 0); turn = quat(0, 90, 0); points = array(2, 3); // ...

#include "battle/flow/ZevavParamContainer.h"

#include <optional>

namespace varno {

class ZevavParsableDataLexer {
public:
    explicit ZevavParsableDataLexer(std::string_view text) : m_buffer(text) {}

    // Replaces what the table has under the same names.
    void Export(ZevavParamContainer& into);

private:
    enum class tokenT { Unknown, Variable, Integer, Float, Semicomma, Assign, String, Comma, L_Brace, R_Brace };
    struct token {
        tokenT tkT = tokenT::Unknown;
        std::string value;
    };

    // These are false when the reading ends. A value may be well formed and yet stand for nothing.
    bool ReadValue(std::optional<ZevavValue>& value);
    bool ReadWord(const std::string& word, std::optional<ZevavValue>& value);
    bool ReadList(std::vector<float>& numbers);
    static std::optional<ZevavValue> Literal(const token& written);

    token getToken();
    token Number();
    void SkipBlanksAndComments();
    std::string_view Take(size_t count);

    std::string_view m_buffer; // what is left of the text
};

} // namespace varno
