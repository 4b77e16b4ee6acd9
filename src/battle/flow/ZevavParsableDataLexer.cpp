/*
 * Turns the text of a node's arguments into typed values, one statement of name, equals sign,
 * value and semicolon at a time. Export pulls the tokens and leaves the value to ReadValue, which
 * goes on to ReadWord and ReadList for words and bracketed lists. The token methods share m_buffer
 * and shorten it as they read, so a token once taken cannot be put back. The buffer is a view: the
 * text behind it must outlive the reading.
 */
#include "battle/flow/ZevavParsableDataLexer.h"

#include <algorithm>
#include <charconv>

namespace varno {

namespace {

bool IsDigit(char c) { return c >= '0' && c <= '9'; }
bool BeginsName(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c == '_'; }

// The whole text has to be a number that fits T: a lone minus gives none, nor does 3000000000 as
// int32_t.
template<class T> std::optional<T> WholeNumberText(std::string_view text) {
    T number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return number;
}

// A count that does not suit its kind gives none; its statement then sets nothing, and the reading
// goes on.
std::optional<ZevavValue> ListValue(std::string_view kind, const std::vector<float>& n) {
    if (kind == "array") return n;
    if (kind == "vector" && n.size() == 2) return Vec2(n[0], n[1]);
    if (kind == "vector" && n.size() == 3) return Vec3(n[0], n[1], n[2]);
    if (kind == "vector" && n.size() == 4) return Vec4(n[0], n[1], n[2], n[3]);
    if (kind == "quat" && n.size() == 3) return FromEuler(n[0], n[1], n[2]);
    // Written as x, y, z, w, but Quat takes w first: quat(0, 0, 0, 1) becomes Quat(1, 0, 0, 0).
    if (kind == "quat" && n.size() == 4) return Quat(n[3], n[0], n[1], n[2]);
    return {};
}

} // namespace

// ---- Statements

void ZevavParsableDataLexer::Export(ZevavParamContainer& into) {
    // The end of the text yields an Unknown token, which ends the loop too. A value is stored
    // after its semicolon has been read, so a last statement without one does not count.
    for (;;) {
        const token key = getToken();
        if (key.tkT != tokenT::Variable || getToken().tkT != tokenT::Assign) return;
        std::optional<ZevavValue> value;
        if (!ReadValue(value) || getToken().tkT != tokenT::Semicomma) return;
        if (value) into.SetParam(key.value, std::move(*value));
    }
}

bool ZevavParsableDataLexer::ReadValue(std::optional<ZevavValue>& value) {
    token written = getToken();
    if (written.tkT == tokenT::Variable) {
        // Lets TRUE and Vector pass as true and vector; the names before the equals sign keep
        // their case.
        for (char& c : written.value) c = c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c;
        return ReadWord(written.value, value);
    }
    value = Literal(written);
    return written.tkT == tokenT::String || written.tkT == tokenT::Integer || written.tkT == tokenT::Float;
}

bool ZevavParsableDataLexer::ReadWord(const std::string& word, std::optional<ZevavValue>& value) {
    if (word == "true" || word == "false") value = word == "true";
    // Other words pass without a value: a = foo; sets nothing, and the next statement is still
    // read.
    if (word != "quat" && word != "vector" && word != "array") return true;

    if (const token next = getToken(); next.tkT != tokenT::L_Brace) {
        value = Literal(next);
        return true;
    }
    std::vector<float> numbers;
    if (!ReadList(numbers)) return false;
    value = ListValue(word, numbers);
    return true;
}

bool ZevavParsableDataLexer::ReadList(std::vector<float>& numbers) {
    for (;;) {
        // Elements that are no numbers are passed over: array(1, 'a', 2) holds 1 and 2.
        const token element = getToken();
        if (element.tkT == tokenT::R_Brace) return true;
        if (element.tkT == tokenT::Integer || element.tkT == tokenT::Float) {
            const std::optional<float> number = WholeNumberText<float>(element.value);
            if (!number) return false;
            numbers.push_back(*number);
        }
        // Nothing leads past an unknown character.
        const tokenT separator = getToken().tkT;
        if (separator == tokenT::R_Brace || separator == tokenT::Unknown) return separator == tokenT::R_Brace;
    }
}

std::optional<ZevavValue> ZevavParsableDataLexer::Literal(const token& written) {
    if (written.tkT == tokenT::String) return written.value;
    if (written.tkT == tokenT::Integer) return WholeNumberText<int32_t>(written.value);
    if (written.tkT == tokenT::Float) return WholeNumberText<float>(written.value);
    return {};
}

// ---- Tokens

ZevavParsableDataLexer::token ZevavParsableDataLexer::getToken() {
    constexpr std::pair<char, tokenT> signs[] = {{'(', tokenT::L_Brace},
                                                 {')', tokenT::R_Brace},
                                                 {',', tokenT::Comma},
                                                 {';', tokenT::Semicomma},
                                                 {'=', tokenT::Assign}};
    SkipBlanksAndComments();
    if (m_buffer.empty()) return {};
    const char first = m_buffer.front();
    if (first == '-' || first == '.' || IsDigit(first)) return Number();
    if (BeginsName(first)) {
        const auto end = std::ranges::find_if(m_buffer, [](char c) { return !BeginsName(c) && !IsDigit(c); });
        return {tokenT::Variable, std::string(Take(static_cast<size_t>(end - m_buffer.begin())))};
    }
    // There are no escapes, and a string that is not closed runs to the end of the text.
    if (first == '\'') {
        Take(1);
        token text{tokenT::String, std::string(Take(m_buffer.find('\'')))};
        Take(1);
        return text;
    }
    for (const auto& [sign, kind] : signs) {
        if (first == sign) return {kind, std::string(Take(1))};
    }
    // The character stays in the buffer, so asking again gives Unknown again.
    return {};
}

// 2 and 2i are whole numbers; 2f, 2. and 2.5 are not.
ZevavParsableDataLexer::token ZevavParsableDataLexer::Number() {
    // The search starts at 1 to admit a leading minus; a later one ends the number. A second point
    // is dropped: 1.2.3 becomes 1.23.
    const std::string_view written = Take(m_buffer.find_first_not_of("0123456789.fFiI", 1));
    std::string kept;
    bool hasPoint = false;
    for (const char c : written) {
        if (IsDigit(c) || c == '-' || (c == '.' && !std::exchange(hasPoint, true))) kept += c;
    }
    const bool isFloat = hasPoint || written.back() == 'f' || written.back() == 'F';
    return {isFloat ? tokenT::Float : tokenT::Integer, kept};
}

void ZevavParsableDataLexer::SkipBlanksAndComments() {
    // Blanks and comments may follow one another, hence the loop. A block comment that is not
    // closed takes the rest of the text.
    for (;;) {
        Take(m_buffer.find_first_not_of(" \t\r\n"));
        if (m_buffer.starts_with("//")) {
            Take(m_buffer.find_first_of("\r\n"));
        } else if (m_buffer.starts_with("/*")) {
            Take(m_buffer.find("*/", 1));
            Take(2);
        } else {
            return;
        }
    }
}

// Or as many as there are.
std::string_view ZevavParsableDataLexer::Take(size_t count) {
    // A find without success passes npos, which substr cuts down to what is left.
    const std::string_view taken = m_buffer.substr(0, count);
    m_buffer.remove_prefix(taken.size());
    return taken;
}

} // namespace varno
