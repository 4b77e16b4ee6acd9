#include "core/text/NumberText.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace varno {

namespace {

constexpr int floatDigits = 7;

// A number in decimal: 0.DIGITS times ten to the power of `point`. Zero has no digits.
class Decimal {
public:
    explicit Decimal(int64_t value) : negative(value < 0), digits(std::to_string(value)) {
        if (negative) digits.erase(0, 1);
        point = static_cast<int>(digits.size());
        DropZeros();
    }

    explicit Decimal(float value) : negative(std::signbit(value)) {
        // Every digit that a float can have, or a half could not be told from what only looks like one.
        char text[128];
        const auto end = std::to_chars(text, std::end(text), std::abs(value), std::chars_format::scientific, 111).ptr;
        char* exponent = std::find(text, end, 'e');
        digits.assign(text, exponent);
        digits.erase(1, 1);
        std::from_chars(exponent[1] == '+' ? exponent + 2 : exponent + 1, end, point);
        ++point;
        DropZeros();
        Round(floatDigits);
    }

    // With so many digits before the point at least, and after it from `least` to `most`.
    std::string Plain(int whole, int least, int most) const {
        Decimal shown = *this;
        shown.Round(point + most);
        const int before = std::max(shown.point, whole);
        const int after = std::clamp(static_cast<int>(shown.digits.size()) - shown.point, least, most);
        std::string text = shown.negative ? "-" : "";
        for (int i = -before; i < 0; ++i) text += shown.DigitAt(i);
        if (after > 0) text += '.';
        for (int i = 0; i < after; ++i) text += shown.DigitAt(i);
        return text;
    }

    // Plain as long as 7 digits reach the point, else "1.5E+09".
    std::string Shortest() const {
        const int exponent = point - 1;
        if (digits.empty() || (exponent > -5 && exponent < floatDigits)) return Plain(1, 0, floatDigits + 4);
        std::string text = negative ? "-" : "";
        text += digits[0];
        if (digits.size() > 1) text += '.' + digits.substr(1);
        text += exponent < 0 ? "E-" : "E+";
        if (std::abs(exponent) < 10) text += '0';
        return text + std::to_string(std::abs(exponent));
    }

private:
    // Counted from the point.
    char DigitAt(int place) const {
        const int index = point + place;
        return index >= 0 && index < static_cast<int>(digits.size()) ? digits[static_cast<size_t>(index)] : '0';
    }

    // Keeps so many digits; a half goes away from zero.
    void Round(int count) {
        if (count >= static_cast<int>(digits.size())) return;
        const bool up = count >= 0 && digits[static_cast<size_t>(count)] >= '5';
        digits.resize(static_cast<size_t>(std::max(count, 0)));
        if (up) {
            while (digits.ends_with('9')) digits.pop_back();
            if (digits.empty()) {
                digits = "0";
                ++point;
            }
            ++digits.back();
        }
        DropZeros();
    }

    void DropZeros() {
        while (digits.ends_with('0')) digits.pop_back();
        if (!digits.empty()) return;
        point = 0;
        negative = false;
    }

    bool negative;
    std::string digits;
    int point = 0;
};

// The number behind the letter of a format. Two digits are all that anybody needs.
std::optional<int> Count(std::string_view text, int unlessSaid) {
    if (text.empty()) return unlessSaid;
    int count = 0;
    const auto [end, error] = std::from_chars(text.begin(), text.end(), count);
    if (text.size() > 2 || end != text.end() || count < 0) return {};
    return count;
}

std::optional<std::string> ByExample(const Decimal& number, std::string_view format) {
    const size_t point = std::min(format.find('.'), format.size());
    const std::string_view whole = format.substr(0, point),
                           decimals = format.substr(std::min(point + 1, format.size()));
    for (std::string_view part : {whole, decimals}) {
        if (part.find_first_not_of("0#") != part.npos) return {};
    }
    const size_t always = std::min(whole.find('0'), whole.size());
    // The last 0 and all before it; npos + 1 is 0.
    const size_t least = decimals.rfind('0') + 1;
    return number.Plain(static_cast<int>(whole.size() - always), static_cast<int>(least),
                        static_cast<int>(decimals.size()));
}

} // namespace

std::string NumberText(float value) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
    return Decimal(value).Shortest();
}

std::optional<std::string> NumberText(float value, std::string_view format) {
    if (format.empty() || !std::isfinite(value)) return NumberText(value);
    if (format[0] != 'F') return ByExample(Decimal(value), format);
    const std::optional<int> decimals = Count(format.substr(1), 2);
    if (!decimals) return {};
    return Decimal(value).Plain(1, *decimals, *decimals);
}

std::optional<std::string> NumberText(int64_t value, std::string_view format) {
    if (format.empty()) return std::to_string(value);
    const Decimal number(value);
    if (format[0] != 'F' && format[0] != 'D') return ByExample(number, format);
    const std::optional<int> count = Count(format.substr(1), format[0] == 'F' ? 2 : 1);
    if (!count) return {};
    return format[0] == 'F' ? number.Plain(1, *count, *count) : number.Plain(std::max(*count, 1), 0, 0);
}

} // namespace varno
