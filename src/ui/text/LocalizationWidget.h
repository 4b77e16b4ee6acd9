#pragma once

#include "core/text/I18NType.h"
#include "ui/UIComponent.h"

namespace varno {

// A widget that shows the text of an id in the player's language. Its window tells it which that is.
class LocalizationWidget : public UIComponent {
public:
    int32_t Id() const { return id; }
    // 0 is no text.
    void SetId(int32_t to) {
        id = to;
        OnIdUpdate();
    }
    void SetLanguage(I18NType to) {
        language = to;
        OnLanguageUpdate();
    }

    // The components around it leave it alone: its owner initialises it.
    bool skip = false;

    static void Describe(Fields<LocalizationWidget>& fields);

protected:
    virtual void OnLanguageUpdate() {}
    virtual void OnIdUpdate() {}

    int32_t id = 0;
    I18NType language = I18NType::English;
};

} // namespace varno
