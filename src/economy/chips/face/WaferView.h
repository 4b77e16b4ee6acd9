#pragma once

// The face of a chip, wherever one is shown: a ground in the colour of its type, a frame in that of its quality, the
// icons of what it raises, and its level. The template says which parts there are; any of them may be missing.

#include "ui/UIComponent.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace varno {

class LocalizationText;
class WaferAttrWidget;
class WaferInfo;
struct WaferLevelInfo;
struct WaferStaticInfo;

class WaferView final : public UIComponent {
public:
    // Follows the chip's level from now on. None shows nothing. Both take the highlight away.
    void SetInfo(const Shared<WaferInfo>& chip);
    // A chip that nobody owns yet: at its first level, and without a name.
    void SetInfo(const WaferStaticInfo& kind);
    void SetHighlighted(bool to);

    // For the icons of rewards and goods: lays a face over the parent, or takes it away again.
    static void ShowIcon(GameObject& parent, int32_t rid);
    static void HideIcon(GameObject& parent);

    static void Describe(Fields<WaferView>& fields);

private:
    bool Init() override;
    void Show(const Shared<WaferInfo>& chip, const WaferStaticInfo* kind);
    void UpdateLevel();
    const WaferLevelInfo* ShownLevel() const;
    void ShowIcons(const WaferLevelInfo* level);

    Ref<Image> frameImage;
    Ref<Image> bgImage;
    Ref<Image> iconImage;
    // In place of that one, for several attributes.
    std::vector<Ref<Image>> multiIconImage;
    Ref<Text> levelText;
    Ref<LocalizationText> nameText;
    Ref<GameObject> highlightObj;
    // Where it lists what the chip does.
    Ref<GameObject> attrPool;
    bool showTaskDesc = false;
    int32_t limitCount = -1;

    Shared<WaferInfo> info;
    const WaferStaticInfo* staticInfo = nullptr;
    Ref<WaferAttrWidget> attrWidget;
};

} // namespace varno
