#pragma once

// Shows the supply that the player holds. He may start the match with it, or draw another one for a video or for gold.

#include "lobby/LobbyEvents.h"
#include "protocol/Messages.h"
#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class AbvBuyComponent;
class AdvVarnoComponent;
struct AdvSupply;

class AdvSupplyPanel final : public UIBase<AdvSupplyPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::AdvSupplyPath;
    static constexpr Event openedBy = EventID::OpenAdvSupplyPanel;
    enum class EWidget { Close, Varno, Titan, BtnFree, BtnBuy, BtnFight, ModeText, FreeObj, WaitingObj, Shield };

    // The two families of fight modes that have supplies.
    static bool IsVarnoModel(int32_t mode);
    static bool IsTitanModel(int32_t mode);
    // Asks for a supply: at once for gold, else after a video. The button of this mode then shows what has come.
    static void SendAdvMessge(pb::FightMode mode, bool useCash);
    // The server gives supplies for videos.
    static bool SupplyToggle();

    // For when it has come by itself: whoever was about to touch the lobby buys nothing with that.
    void ShieldButtons();

    void OnFrame() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenPanel(pb::FightMode mode, const Shared<AdvSupply>& supply);
    void RewardLimit();
    void ClickFree();
    void ClickFight();

    Ref<AdvVarnoComponent> held;
    Ref<AbvBuyComponent> buyBtn;
    Ref<GameObject> freeObj;
    Ref<GameObject> waitingObj;
    pb::FightMode fightMode{};
};

} // namespace varno
