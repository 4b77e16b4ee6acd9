#pragma once

// The buffs that the server has put on an entity. Of several with one tag the first is shown, until the last is gone.

#include "battle/module/BuffBase.h"
#include "battle/module/JovBaseModule.h"
#include "core/pool/SmartReferencePool.h"
#include "protocol/ModelFields.h"

namespace varno {

class JovEffectBodyPart;
struct BuffEffectPM;

class JovBuffModule final : public JovBaseModule {
public:
    struct BuffEffect final : AbstractSmartObj {
        void OnRelease() override;

        std::unique_ptr<BuffBase> m_buff;
        int32_t referenceCnt = 0;
    };

    void Init(JovAbstractPlayer& owner) override;
    // The buffs go without a word: nobody is left to show them on.
    void Release() override;
    // All that it has now, and no others.
    void Show(const Elements<BuffEffectPM>& attached);
    void FrameTick(float deltaTime);

    // Null when it has none with this tag.
    const BuffBase* GetBuff(EBuffType tag) const;

    // The lit rim, by its place among those of the figure.
    void PlayEffect(int32_t rim);
    void StopEffect();

private:
    void AddBuff(const BuffEffectPM& record);

    OrderedMap<int32_t, Lent<BuffEffect>> m_buffEffects; // by tag
    Ref<JovEffectBodyPart> m_effect;                     // vehicles and titans have none
};

} // namespace varno
