#pragma once

// Jumps and glides for the player, to a proposed spot or to his own mark. It stands on the panel beside the big map,
// where he chooses; the InputHandler steers as it is told through AutoParachute_State_Changed.

#include "core/time/JovStopWatch.h"
#include "hud/map/parachute/AirLineWidget.h"
#include "ui/UIComponent.h"

namespace varno {

enum class EAutoParaState;

class AutoParachuteUI final : public UIComponent {
public:
    // The texts lie outside of the big map, since they are read while it is closed.
    void Initialize(const Ref<UIWindow>& window, AirLineWidget& line, GameObject& texts, GameObject& bigMap);
    void UpdateLogic();

    bool IsEnabled() const { return eAutoType != E_AUTO_TYPE::E_NONE; }
    bool HasLanded() const { return autoPara_Land; }
    void ShowCannotMarkSignal();

private:
    enum class E_AUTO_TYPE { E_NONE, E_RECOMMEND, E_CUSTOM };

    bool Init() override;
    void RegisterListener() override;

    void OnAirplaneBeginFly(Vec3 start, Vec3 end, Vec3 forceJump);
    void OnSignalDraw(int32_t playerId, Vec2 posScale);
    void OnBtn_EnablePara_Recommend();
    void OnBtn_EnablePara_Self();
    void OnBtn_OpenParachuteBig();
    void Toggle(E_AUTO_TYPE type, Vec2 target, Event<> chosen, Event<> cancelled);
    void Choose(E_AUTO_TYPE type);

    void UpdateInAirplane();
    void DoAutoParachute();
    void OnParachuteBegin();
    void UpdateInParachute();
    void OnParachuteEnd();

    void UpdateText();
    void ShowChoice(std::string_view button, E_AUTO_TYPE type, bool isPossible);
    void ShowText(const Ref<GameObject>& text, int32_t id);
    void ShowMessage(int32_t id);

    Ref<AirLineWidget> airLine;
    Ref<GameObject> objParachuteTexts, objBigMap;

    FlightRoute route;
    std::optional<Vec2> world_RecommandPos, world_PlayerChoosePos;
    Vec2 world_TargetPos{};
    Vec2 world_JumpPos{}; // where he did jump
    E_AUTO_TYPE eAutoType = E_AUTO_TYPE::E_NONE;
    bool inParachute = false;
    bool autoPara_TargetPos_Arrive = false;
    bool autoPara_Land = false;
    JovStopWatch m_parachuteSendTimer; // since the last request to jump
};

} // namespace varno
