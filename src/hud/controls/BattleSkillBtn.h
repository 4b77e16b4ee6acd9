#pragma once

// The host's skill, or his titan's while he drives it. Each cools down on its own, from the moment at which the server
// says that it was cast.

#include "ui/UIComponent.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace varno {

class JvoSkillModule;

class BattleSkillBtn final : public UIComponent, public IUpdatable {
public:
    enum class EWidget { Icon, CdMask, CdText };
    // Seconds between two steps of the mask.
    static constexpr float UpdateInterval = 0.1f;

    void UpdateFloat(float deltaTime) override;

private:
    bool Init() override;
    void RegisterListener() override;
    void InitCd();
    void UpdateSkill();
    void OnCastSkill(int32_t casterUid, int32_t);
    void Cast();
    void StartCdCount(int32_t until);
    void StopCdCount();

    Ref<Image> iconImage, cdMaskImage;
    Ref<Text> cdText;
    // In the match's time, so that they agree with the server after a standstill too.
    int32_t actorReady = 0, titanReady = 0;
    // Of the skill that is shown.
    bool isCooling = false;
    int32_t ready = 0;
    float cdTotalTime = 0;
    float updateTime = 0;
};

} // namespace varno
