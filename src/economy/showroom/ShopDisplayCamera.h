#pragma once

// The shops' preview: a pilot with hat and backpack, a titan or a parachute, one at a time, in front of the screen.
// There is one for each visit to the lobby. Outside of it, all that would show something does nothing.
//
//     ShopDisplayCamera::SetActive(true);
//     ShopDisplayCamera::SetTitanObj(titanRid);
//     ShopDisplayCamera::Input(drag.movement / 3.0f);

#include "core/Engine.h"
#include "engine/object/GameObject.h"

#include <array>

namespace varno {

class JovAvatarPlayer;
class ParachuteModel;
class ShopDisplay;
class TitanShowComponent;

class ShopDisplayCamera final : public Component {
public:
    static constexpr std::string_view cameraPath = "Exporter/UI/Lobby/Prefabs/ShopDisplayCamera";
    enum ERoot { ParachuteRoot, CharactorRoot, RobotRoot };

    static Ref<ShopDisplayCamera> Instance();
    static void SetActive(bool shown);

    // A pilot, in what the player wears or in these. None when there is no such pilot.
    static Ref<JovAvatarPlayer> SetObj(int32_t agentRid);
    static void SetObj(int32_t agentRid, int32_t hatRid, int32_t backpackRid);
    // The player's own pilot tries on a hat or a backpack. The others keep it on too.
    static void SetAvatar(int32_t rid, bool isMale);
    // 180 shows his back.
    static void SetRotate(float degrees);
    static void SetParachute(int32_t baseRid, int32_t decalRid);
    static void SetTitanObj(int32_t titanRid);

    // The model, made when it is first asked for. All other titans are hidden.
    static Ref<TitanShowComponent> GetTitan(int32_t titanRid);
    // Only one that was made already. Nothing is shown or hidden.
    static Ref<TitanShowComponent> GetTitanNotUseDic(int32_t titanRid);

    // A finger on the preview. Its way counts in degrees.
    static void HandleDown();
    static void Input(Vec2 delta);
    static void HandleUp();

    void OnDestroyed() override;

private:
    static Ref<JovAvatarPlayer> GetHero(int32_t agentRid);
    template<class Call> static void EachDisplay(Call call);

    void Initialize();
    void Show(GameObject& model, ERoot kind);

    std::array<Ref<ShopDisplay>, 3> displays;
    Ref<ParachuteModel> parachuteModel;
    std::optional<ERoot> curShowType;
};

} // namespace varno
