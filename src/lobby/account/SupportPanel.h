#pragma once

// Where a player finds help between matches: a window of its own before the lobby, a page of the menu in it.

#include "engine/ui/Text.h"
#include "ui/UIComponent.h"

namespace varno {

class SupportPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Common/Prefabs/SupportBox";
    enum class EWidget { Title, Text, LinkBtn, ServiceBtn, CloseBtn, FAQSBtn, IdRoot, IdText, AgreementBtn };

private:
    bool Init() override;
    void RegisterListener() override;

    void ShowPlayerId();

    Ref<GameObject> idRoot;
    Ref<Text> idText;
};

} // namespace varno
