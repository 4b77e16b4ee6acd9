#pragma once

// Runs down while the host uses a supply, gives or gets first aid, or waits to board a titan. It ends with its time,
// with the server's answer, or with his death; meanwhile he can use nothing else.

#include "game/commands/JovCommoncmd.h"
#include "ui/UIComponent.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace varno {

class LocalizationText;
class ProxyModelUpdateEvent;

class BattleProgressBar final : public UIComponent {
public:
    enum class EWidget { FillImage, ProgressText, CancelBtn, DescRoot, DescText };
    static constexpr int32_t UseDescId = 16104, AidDescId = 16105, TitanDescId = 18352;

    void OnFrame() override;
    void Close() override;

private:
    bool Init() override;
    void RegisterListener() override;
    void OnStartProgress(EProgressBarType type, int32_t id, float time);
    void OnDriveTitanAck(const ProxyModelUpdateEvent& change);
    void OnStartAidUpdate();
    void OnUseItemStateUpdate();
    void OnCancelBtnClick();

    void StartProgress(float time);
    void StopProgress();
    // The id is the supply's rid, or the uid of who is helped.
    void SetDesc(EProgressBarType type, int32_t id);

    Ref<Image> fillImage;
    Ref<Text> progressText;
    Ref<GameObject> cancelBtn, descRoot;
    Ref<LocalizationText> descText;
    EProgressBarType barType = EProgressBarType::UseItem;
    float curTime = 0, totalTime = 0;
    float prepareTime = 0; // of the titan that he last asked for
};

} // namespace varno
