/*
 * Shows the damage of weapon hits by the host or his titan on targets outside his team. OnHit
 * filters the hits, ShowDamage fetches a cell from the pool, and the cell places itself and plays
 * its animation. OnFrame gives it back when the animation has ended. A fetched cell must either
 * enter activeCellList or be released at once, or the pool would lose it.
 */
#include "hud/status/DamageDisplayPanel.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovEntityManager.h"
#include "core/text/NumericStringManager.h"
#include "engine/time/Random.h"
#include "engine/ui/Animation.h"
#include "engine/ui/Text.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "protocol/Quantisers.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/widget/SimpleObjPool.h"
#include "view/camera/OverWorldPoint.h"

#include "varno_pb.pb.h"

namespace varno {

// One number, used again and again. Show therefore sets position, colour, font size and text every
// time, so that nothing of the last hit remains.
class DamageCell final : public UIComponent {
public:
    enum class EWidget { DamageText };

    // False when the place is not to be seen.
    bool Show(const pb::HitDTO& hit) {
        constexpr float CritFontSize = 35, NormalFontSize = 20;
        constexpr Color CritFontColor{0.9882353f, 0.8980392f, 0.07450981f}, NormalFontColor{1, 1, 1};

        const Ref<JovAbstractPlayer> target = JovEntityManager::instance().GetEntity(hit.target());
        if (!target || !target->playerController()) return false;
        // warndir holds a packed offset, which is added to the target's feet. The number thus
        // appears relative to where the target stands on this device when the hit arrives.
        const Vec3 offset = compressed_32bit_delta_postion().FromI32ToVector(hit.warndir());
        // Worked out within the parent's rectangle, because the result is used as a local position
        // under it.
        const std::optional<Vec2> place =
            OverWorldPoint(*Widget<Rectangle>(Object().Parent()), target->playerController()->footPosition() + offset);
        if (!place) return false;
        // Or those of a burst would lie on each other.
        constexpr float spread = 30;
        // Shifts the number by a random point of a disc, scaled by 30.
        Object().SetLocalPosition({*place + spread * Random::Shared().InDisc(), 0});

        const bool isCritical = target->IsWeakPoint(hit.hitbodypart());
        damageText->SetColor(isCritical ? CritFontColor : NormalFontColor);
        damageText->SetFontSize(isCritical ? CritFontSize : NormalFontSize);
        damageText->SetString(NumericStringManager::GetNumber(hit.damage()));
        anim->Play();
        return true;
    }
    bool IsPlaying() const { return anim->Playing(); }

private:
    bool Init() override {
        damageText = Widget<Text>(EWidget::DamageText);
        anim = Widget<Animation>(Object());
        return true;
    }

    Ref<Text> damageText;
    Ref<Animation> anim;
};

DESCRIBE(DamageCell, UIComponent) {}
DESCRIBE(DamageDisplayPanel, UIComponent) {}

bool DamageDisplayPanel::Init() {
    pool = Widget<SimpleObjPool>(Object());
    // The pool hands over each copy, and the panel makes a DamageCell of it. Capacity sizes both
    // the pool and the list.
    pool->Init(Capacity, [this](GameObject& copy) -> Ref<Component> { return AddWidget<DamageCell>(copy); });
    activeCellList.reserve(Capacity);
    return true;
}

void DamageDisplayPanel::RegisterListener() { Listen(ProxyModelIndex::FightScenePM_hit, &DamageDisplayPanel::OnHit); }

void DamageDisplayPanel::OnHit() {
    const pb::HitDTO& hit = *Models().FightScenePM()->hit;
    const int32_t host = JovUtility::GetHostPlayerId(), titan = JovUtility::GetPlayerTitanUid(host);
    // Only a positive titan uid is compared, so an attacker of 0 does not pass for the titan of a
    // host who has none.
    const bool isHis = hit.attack() == host || (titan > 0 && hit.attack() == titan);
    if (isHis && hit.damagetype() == pb::HIT_TYPE_WEAPON && !JovUtility::IsHostTeam(hit.target())) ShowDamage(hit);
}

void DamageDisplayPanel::ShowDamage(const pb::HitDTO& hit) {
    // Checked before fetching, so the pool is not asked for more than Capacity cells: a ninth hit
    // during eight running numbers is dropped.
    if (std::ssize(activeCellList) >= Capacity) return;
    const Ref<DamageCell> cell = pool->FetchComponent<DamageCell>();
    // A cell that cannot be placed has started no animation and goes straight back.
    if (cell->Show(hit))
        activeCellList.push_back(cell);
    else
        pool->Release(&cell->Object());
}

void DamageDisplayPanel::OnFrame() {
    // Releasing and erasing happen in the same pass, so a cell leaves the list as it returns to
    // the pool and is not released twice.
    std::erase_if(activeCellList, [this](const Ref<DamageCell>& cell) {
        if (cell->IsPlaying()) return false;
        pool->Release(&cell->Object());
        return true;
    });
}

} // namespace varno
