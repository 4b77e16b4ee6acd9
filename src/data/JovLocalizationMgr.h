#pragma once

#include "core/Singleton.h"
#include "core/text/I18NType.h"
#include "data/TextFile.h"

namespace varno {

// The texts of the game in all its languages. Most callers ask StaticDataManager, which knows the player's language.
class JovLocalizationMgr final : public Singleton<JovLocalizationMgr> {
public:
    // Empty when there is no such text, which is a fault unless the id is 0. No other language is tried: the packer
    // has filled in English where needed.
    std::string_view GetLocalizationText(int32_t uid, I18NType tt) const;

    int32_t Count() const { return texts.Count(); }

    // One number for a text in a language.
    static int64_t HashFunc(int32_t languageID, int32_t textId) { return textId + languageID * 10'000'000; }

private:
    void Init() override;

    TextFile texts;
};

} // namespace varno
