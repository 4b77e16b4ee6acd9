/*
 * Clones the panel's first child for each team mate except the host, and from then on each
 * TeamNameWidget places itself in every late frame. Place decides whether the name is shown,
 * projects a point above the mate onto the screen and has ClearOfOthers lift it over the names
 * before it. The widgets share nothing but their parent: each reads the labels of its earlier
 * siblings, so the order of the children decides who gives way.
 */
#include "hud/team/TeamNamePanel.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/vehicle/ActionPoint.h"
#include "core/text/NumericStringManager.h"
#include "core/values/GlobalDefine.h"
#include "engine/ui/Text.h"
#include "game/utility/Bearings.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "view/camera/CameraSystem.h"
#include "view/camera/OverWorldPoint.h"

namespace varno {

namespace {

// Metres above his feet, or above what carries him.
float HeightOfName(EActorPosType carrier, EPlayerState state) {
    // Only somebody on foot goes on to the second switch, where his posture sets the height. With
    // a carrier the height is fixed, and the posture does not count.
    switch (carrier) {
    case EActorPosType::Actor:
        break;
    case EActorPosType::Plain:
        return 5;
    case EActorPosType::Titan:
        return 7;
    case EActorPosType::Vehicle:
        return 2.3f;
    default:
        return 0;
    }
    switch (state) {
    case E_PLAYER_ST_STAND:
    case E_PLAYER_ST_RISING:
    case E_PLAYER_ST_FALLING:
    case E_PLAYER_ST_PARACHUTING:
        return 2.4f;
    case E_PLAYER_ST_CROUCH:
    case E_PLAYER_ST_DYING:
        return 1.7f;
    case E_PLAYER_ST_GROVEL:
    case E_PLAYER_ST_SWIM:
        return 1.1f;
    default:
        return 0;
    }
}

class TeamNameWidget final : public UIComponent {
public:
    enum class EWidget { NameText, AidObj, DistText };

    void SetPlayer(int32_t id) {
        playerId = id;
        const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(id);
        if (!JovUtility::IsPlayerValid(player)) return;
        nameText->SetString(player->name);
        if (!player->IsHostTeam()) nameText->SetColor(GlobalDefine::EnemyColor);
    }

    // After the camera has moved.
    void OnLateFrame() override { label->SetActive(Place()); }

private:
    bool Init() override {
        nameText = Widget<Text>(EWidget::NameText);
        label = nameText->Object().Parent();
        aidObj = Widget(EWidget::AidObj);
        distText = Widget<Text>(EWidget::DistText);
        return true;
    }

    static Vec3 PlaceOfName(const Ref<JovAbstractPlayer>& player) {
        Vec3 position{0}, euler{0};
        const EActorPosType carrier = JovUtility::TryGetPlayerBearing(player, position, euler);
        return position + Vec3(0, HeightOfName(carrier, player->playerState()), 0);
    }

    // The vertical room a label takes up from its place, in the units of its local position. It is
    // larger while AidObj is shown.
    float Above() const { return aidObj->Active() ? 92 : 40; }

    // Mates who stand behind each other have their names in a column, in the order of the team.
    Vec2 ClearOfOthers(Vec2 place) const {
        const float width = label->Get<Rectangle>()->Width();
        // Getting clear of one name can push this one into another, so the siblings are gone
        // through three times. After that the place stands, even if something still overlaps.
        for (size_t moves = 0; moves < 3; ++moves) {
            for (GameObject* bar : Object().Parent()->Children()) {
                // Stopping at itself means that a name gives way only to earlier ones, so two
                // names never push each other in turn.
                if (bar == &Object()) break;
                const Ref<TeamNameWidget> other = bar->Get<TeamNameWidget>();
                if (!other || !other->label->Active()) continue;
                const Vec2 apart = place - Vec2(other->label->LocalPosition());
                const float room = (width + other->label->Get<Rectangle>()->Width()) / 2;
                // They overlap when they are too close sideways and neither is high enough above
                // the other. With 40 for both, a name 10 above the other has apart.y = 10 and is
                // moved to 40 above it. There 40 < 40 is false, so the next round leaves it alone.
                if (std::abs(apart.x) < room && apart.y < other->Above() && -apart.y < Above())
                    place.y = other->label->LocalPosition().y + other->Above();
            }
        }
        return place;
    }

    // False when he is not to be seen.
    bool Place() {
        const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(playerId);
        // These checks come before anything else, since the lines below read the player's entity
        // and its wrapper.
        if (!JovUtility::GetPlayerPm(playerId) || !JovUtility::IsPlayerValid(player)) return false;
        const EPlayerState state = player->playerEntity()->playerState();
        if (state == E_PLAYER_ST_DEAD) return false;
        // The names of those who ride with the host would lie on top of each other, in front of him.
        const Ref<ActionPoint>& seat = player->entityWrapper()->actionPointer;
        if (seat && seat->Owner == JovUtility::GetHostVehicleEx()) return false;
        const Vec3 point = PlaceOfName(player->playerEntity());
        const std::optional<Vec2> place = OverWorldPoint(*Widget<Rectangle>(Object()), point);
        if (!place) return false;

        // This must be set before ClearOfOthers runs, because Above reads whether it is active.
        aidObj->SetActive(state == E_PLAYER_ST_DYING);
        label->SetLocalPosition({ClearOfOthers(*place), 0});
        // Measured from ShowPos to the point of the name, so the height above the mate is part of
        // the distance.
        const float metres = glm::distance(point, CameraSystem::instance().ShowPos());
        distText->SetString(NumericStringManager::GetNumber(ToInteger(metres)));
        return true;
    }

    int32_t playerId = 0;
    Ref<Text> nameText, distText;
    Ref<GameObject> aidObj;
    Ref<GameObject> label; // carries all three
};

DESCRIBE(TeamNameWidget, UIComponent) {}

} // namespace

DESCRIBE(TeamNamePanel, UIComponent) {}

bool TeamNamePanel::Init() {
    GameObject& pattern = Object().ChildAt(0);
    // The pattern itself is never shown. It is switched off before the cloning, and each clone is
    // switched on only after it has its player.
    pattern.SetActive(false);
    const int32_t host = JovUtility::GetHostPlayerId();
    for (const int32_t uid : JovUtility::GetTeamMemberIdList(host)) {
        if (uid == host) continue;
        const Ref<TeamNameWidget> bar = AddWidget<TeamNameWidget>(pattern.Clone(&Object()));
        bar->SetPlayer(uid);
        bar->SetActive(true);
    }
    return true;
}

} // namespace varno
