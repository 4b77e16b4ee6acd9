/*
 * Each refresh matches the team to places on the stage: the player takes the first, the others
 * follow with the leader in front. Figures are claimed from a pool by agent, or cloned when none
 * is free, then put in place and dressed. Those left unclaimed are hidden at the end. Refreshes
 * come from TeamMateChange and from showing the page; each frame only adjusts the camera and the
 * turning of models.
 */
#include "lobby/team/PlayerMainDisplay.h"

#include "battle/actor/JovAvatarPlayer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/picture/Camera.h"
#include "engine/ui/Text.h"
#include "lobby/LobbyEvents.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "lobby/team/LeaveTheTeam.h"
#include "lobby/team/TeamMateComponent.h"
#include "lobby/team/TeamMateContainer.h"
#include "lobby/team/TeamTipComponet.h"
#include "ui/Screens.h"
#include "ui/motion/ModelRotate.h"

namespace varno {

namespace {

// Of the four places, on a stage whose unit is two centimetres. The first is the player's.
const Vec3 playerTrans[] = {
    {28.5f, -9.9f, -13.5f}, {-34.9f, -20.1f, -66.1f}, {96.1f, -13.4f, -52}, {-102.2f, -20, -66}};

// The leader first.
TeamMateContainer::Players InOrderOfPlates(const TeamMateContainer& team) {
    TeamMateContainer::Players members = team.GetOtherTeamMates();
    // If no leader is returned, the player being one for instance, the order stays as it was.
    if (const Shared<TeamPlayer> leader = team.GetTeamLeaderWithNotPlayer()) members.insert(members.begin(), leader);
    return members;
}

} // namespace

DESCRIBE(PlayerOneComponent, UIComponent) {}
DESCRIBE(PlayerMainDisplay, UIComponent) {}

bool PlayerOneComponent::Init() {
    tip = AddWidget<TeamTipComponet>(EWidget::Contain);
    return true;
}

void PlayerOneComponent::Refress(const Shared<TeamPlayer>& player) {
    Widget<Text>(EWidget::Name)->SetString(player->name);
    tip->Refress(player);
}

void PlayerMainDisplay::SetUIObject() {
    constexpr float betweenTheCamerasOfScreens = 9;
    TeamMateContainer::GetInstance().InitContainer();
    mShowCharacter.msCharacterShowCameraRoot = "Exporter/Common/Character/teamRoot";
    stage = mShowCharacter.CreateCamera(camera);
    camera->depth = betweenTheCamerasOfScreens;
    // The original angle is kept because KeepFiguresUnderPlates works from it on every frame;
    // working from the camera's current angle would widen the view further each time.
    fullView = camera->fieldOfView;
    modelRotate = &camera->Object().Add<ModelRotate>();
    modelRotate->SetColliderType(Class::Of<engine::BoxCollider>(), camera);

    PlayerRoot = AddWidget<PlayerOneComponent>(EWidget::PlayerRoot);
    // The plates are found by counting on from TeamMeatOne, so the three enumerators have to stay
    // in sequence.
    for (int32_t i = 0; auto& plate : team) plate = AddWidget<TeamMateComponent>(Slot(EWidget::TeamMeatOne, i++));
    OnClick(EWidget::BackBtn, [this] { ReturnPanelContainer::ReturnAndHide(*this); });
    SetActive(false);
}

void PlayerMainDisplay::RegisterListener() { Listen(EventID::TeamMateChange, &PlayerMainDisplay::RefressUI); }

void PlayerMainDisplay::RemoveListener() { TeamMateContainer::GetInstance().ClearMQWhileClose(); }

// What the team's bar shows is kept up by the row of heads, also while that is hidden.
void PlayerMainDisplay::SetActive(bool isActive) {
    // Has to come before RefressUI, which returns at once while the object is inactive.
    UIComponent::SetActive(isActive);
    if (stage) stage->SetActive(isActive);
    if (!isActive) return;
    OpenScreen<LeaveTheTeam>();
    RefressUI();
}

void PlayerMainDisplay::OnFrame() {
    KeepFiguresUnderPlates();
    modelRotate->UpdateModel();
}

// Where a display is narrow, a screen shrinks with its width, but what a camera sees with its height.
void PlayerMainDisplay::KeepFiguresUnderPlates() {
    constexpr float designed = 16.0f / 9;
    const Vec2 seen = camera->Pixels().Size();
    const float higher = std::max(1.0f, designed * seen.y / seen.x);
    // The visible height grows with the tangent of half the angle, so the factor is applied to
    // that and not to the angle. At 1600 by 1200 it is 1.33, which turns 60 degrees into about 75.
    // Displays wider than 16:9 keep the original angle.
    camera->fieldOfView = 2 * glm::degrees(std::atan(std::tan(glm::radians(fullView / 2)) * higher));
}

void PlayerMainDisplay::RefressUI() {
    const TeamMateContainer& members = TeamMateContainer::GetInstance();
    // Changes that arrive while the page is hidden are skipped; SetActive catches up when it is
    // shown.
    if (!Object().Active() || !members.GetPlayer()) return;
    // All figures are released before any is claimed, so that each can go to another member or
    // place.
    for (SexOfPlayer& figure : playerDic) figure.isOn = false;

    CreatePlayer(*members.GetPlayer(), 0);
    PlayerRoot->Refress(members.GetPlayer());
    const TeamMateContainer::Players others = InOrderOfPlates(members);
    // With one other member, the first plate shows him, the second is the empty offer and the
    // third is hidden. Figures go to i + 1, as place 0 is the player's.
    for (size_t i = 0; i < team.size(); ++i) {
        // One empty place is offered.
        team[i]->SetActive(i <= others.size());
        team[i]->Refress(i < others.size() ? others[i] : nullptr);
        if (i < others.size()) CreatePlayer(*others[i], i + 1);
    }
    for (const SexOfPlayer& figure : playerDic) figure.player->SetActive(figure.isOn);
}

void PlayerMainDisplay::CreatePlayer(const TeamPlayer& member, size_t slot) {
    const Ref<GameObject> figure = GetNotOnPlayerObj(member.heroId);
    if (!figure) return;
    const Ref<GameObject> holder = &stage->Child("Places")->ChildAt(static_cast<int32_t>(slot));
    holder->SetLocalPosition(playerTrans[slot]);
    // A figure from the pool may have stood elsewhere, so parent and transform are set anew each
    // time.
    figure->SetParent(holder.Get());
    figure->SetLocalPosition(Vec3(0));
    figure->SetLocalRotation({1, 0, 0, 0});
    figure->SetLocalScale(Vec3(1));
    const Ref<JovAvatarPlayer> avatar = figure->Get<JovAvatarPlayer>();
    if (!avatar) return;
    for (const auto& [part, rid] :
         {std::pair(JovAvatarPlayer::E_HAT, member.hatRid), std::pair(JovAvatarPlayer::E_BACKPACK, member.bagRid)}) {
        // A reused figure may still wear the hat and backpack of its last member, so each part
        // comes off first.
        avatar->UnWear(part);
        avatar->Wear(part, rid, member.heroGender);
    }
}

// Taken from then on. None for an agent without a model.
Ref<GameObject> PlayerMainDisplay::GetNotOnPlayerObj(int32_t heroId) {
    for (SexOfPlayer& figure : playerDic) {
        // The agent is compared first, so the exchange marks only figures of that agent. One
        // already claimed yields true and is passed over, which gives two members with the same
        // agent a figure each.
        if (figure.heroId == heroId && !std::exchange(figure.isOn, true)) return figure.player;
    }
    const Shared<const GameObject> model = mShowCharacter.CreateObject(heroId);
    if (!model) return nullptr;
    GameObject& figure = model->Clone(stage.Get());
    // The box gives ModelRotate the collider type it was set up with. Centred at height 1 and 2
    // high, it reaches from the figure's origin up to 2.
    auto& grip = figure.Add<engine::BoxCollider>();
    grip.SetCenter({0, 1, 0});
    grip.SetSize({1, 2, 1});
    return playerDic.emplace_back(heroId, &figure, true).player;
}

void PlayerMainDisplay::Close() {
    mShowCharacter.Destroy();
    if (stage) stage->Destroy();
    // The figures hang below the stage, so the references to them are dropped along with it.
    playerDic.clear();
    UIComponent::Close();
}

} // namespace varno
