/*
 * Drives the rim light on the materials of a figure. OnCreated collects the materials and makes
 * one MatLerper for each entry of the effect arguments, in the same order, so that Play can find
 * it by index. Play sets the shared colour and opens one lerper, OnFrame moves the open ones, and
 * StopAll closes them.
 */
#include "battle/actor/JovEffectBodyPart.h"

#include "core/values/GlobalDefine.h"
#include "engine/picture/Renderer.h"
#include "engine/time/Time.h"

namespace varno {

DESCRIBE(JovEffectBodyPart, Component) {
    fields("bodyParts", &JovEffectBodyPart::mBodyParts);
    fields("effects", &JovEffectBodyPart::mEffectArgs);
}

void JovEffectBodyPart::OnCreated() {
    for (const Ref<Renderer>& part : mBodyParts) {
        if (part) mBodyMats.push_back(part->OwnMaterial());
    }
    for (const JovEffectArgs& args : mEffectArgs) {
        MatLerper& lerper = mMatLerpers.emplace_back();
        lerper.propertyID = Material::rimValue;
        lerper.mats = mBodyMats;
        lerper.args = args;
    }
}

void JovEffectBodyPart::OnFrame() {
    // They all write the same property, so where several run, the last in the list decides the
    // value.
    for (MatLerper& lerper : mMatLerpers) lerper.Update(Time::SmoothDelta());
}

void JovEffectBodyPart::Play(int32_t i) {
    if (i < 0 || i >= std::ssize(mMatLerpers)) return;
    MatLerper& lerper = mMatLerpers[static_cast<size_t>(i)];
    SetColor(lerper.args.color);
    lerper.Open();
}

void JovEffectBodyPart::StopAll() {
    SetColor({0, 0, 0, 1});
    for (MatLerper& lerper : mMatLerpers) lerper.Close();
    // After the loop, because Close writes each lerper's least value and would undo the enemy's
    // rim value of 0.3.
    if (isTitanEnemy) SetTitanEnemy();
}

void JovEffectBodyPart::SetColor(Color c) {
    for (const Shared<Material>& material : mBodyMats) material->SetColor(Material::rimColor, c);
}

void JovEffectBodyPart::SetTitanEnemy() {
    isTitanEnemy = true;
    SetColor(GlobalDefine::EnemyColor);
    for (const Shared<Material>& material : mBodyMats) material->SetFloat(Material::rimValue, 0.3f);
}

} // namespace varno
