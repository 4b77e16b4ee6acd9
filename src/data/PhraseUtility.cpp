/*
 * Keeps a tree of forbidden words for each language and searches texts for them. AddLang splits a
 * list and adds its words to the tree; both filters pass the text to Filter, which asks Match at
 * one position after another and can mask what it finds in place. The trees are shared and have no
 * lock, so adding must not overlap with searching on another thread.
 */
#include "data/PhraseUtility.h"

#include "core/Engine.h"
#include "core/text/TextUnits.h"
#include "engine/base/Log.h"

#include <ranges>

namespace varno::PhraseUtility {

namespace {

// Counted by TextLength, not in bytes; a word of exactly 128 still passes. Add calls itself once
// per byte, so this also bounds its depth.
constexpr int32_t longestWord = 128;

// The words of a language, letter by letter. The letters are bytes of UTF-8: no character begins inside another one,
// so whatever matches are whole characters.
struct PhraseNode {
    char token = 0;
    bool endsWord = false;
    std::vector<PhraseNode> children;

    const PhraseNode* Find(char next) const {
        for (const PhraseNode& child : children) {
            if (child.token == next) return &child;
        }
        return nullptr;
    }

    void Add(std::string_view word) {
        if (word.empty()) {
            endsWord = true;
            return;
        }
        auto* child = const_cast<PhraseNode*>(Find(word.front()));
        if (!child) child = &children.emplace_back(word.front());
        child->Add(word.substr(1));
    }

    // The longest word that the text begins with; 0 for none.
    size_t Match(std::string_view text) const {
        size_t longest = 0;
        const PhraseNode* node = this;
        // With "bad" and "badly" in the list, "badly" gives 5, "badge" gives 3 and "ba" gives 0.
        for (size_t i = 0; i < text.size() && (node = node->Find(text[i])); ++i) {
            if (node->endsWord) longest = i + 1;
        }
        return longest;
    }
};

OrderedMap<std::string, PhraseNode>& Languages() {
    static auto* languages = new OrderedMap<std::string, PhraseNode>;
    return *languages;
}

bool Filter(const PhraseNode& words, std::string& text, char symbol) {
    bool found = false;
    for (size_t start = 0; start < text.size(); ++start) {
        size_t length = words.Match(std::string_view(text).substr(start));
        if (length == 0) continue;
        found = true;
        if (symbol != 0) {
            std::string mask(TextLength({&text[start], length}), symbol);
            text.replace(start, length, mask);
            // The mask can have fewer bytes than the word: "né" has three and becomes "**". The
            // step below needs the new length, or it would jump over text behind the mask.
            length = mask.size();
        }
        start += length - 1;
    }
    return found;
}

} // namespace

void AddLang(std::string_view lang, std::string_view wordsTable) {
    if (lang.empty()) return;
    PhraseNode& words = Languages()[std::string(lang)];
    for (auto part : std::views::split(wordsTable, ',')) {
        std::string word = TrimText({part.begin(), part.end()});
        if (TextLength(word) > longestWord) {
            Log::Warning("A filtered word of '{}' is too long: {}", lang, word);
        } else if (!word.empty()) {
            words.Add(word);
        }
    }
}

bool FilterWord(std::string_view lang, std::string& word, char blockSymbolic) {
    const PhraseNode* words = Languages().Find(lang);
    return words && Filter(*words, word, blockSymbolic);
}

bool FilterWordSlow(std::string& word, char blockSymbolic) {
    for (const auto& [lang, words] : Languages()) {
        if (Filter(words, word, blockSymbolic)) return true;
    }
    return false;
}

} // namespace varno::PhraseUtility
