#pragma once

// The first thing that a new player is asked. It begins with English, and a touch changes the game's language at once.

#include "core/events/EventID.h"
#include "core/text/I18NType.h"
#include "ui/UIComponent.h"

namespace varno {

class LanguageCell;
struct LanguageForChoose;

class LanguageChoosePanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Login/Prefabs/LanguageChoose";
    static constexpr Event openedBy = EventID::LanguageChooseOpen;
    enum class EWidget { LanguageGrid, BtnSelect };

private:
    bool Init() override;
    void RegisterListener() override;

    void InitData();
    void Select(I18NType chosen);
    void OnLanguageCellSeleceted(const Ref<LanguageCell>& cell);
    void ClickOK();

    Ref<UIGridAdapter> LanguageAdapter;
    std::vector<Shared<LanguageForChoose>> languageList;
};

} // namespace varno
