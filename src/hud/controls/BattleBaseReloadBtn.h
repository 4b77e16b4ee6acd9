#pragma once

// Reloads at a touch, and by itself when the magazine is empty. From then until the server has filled the magazine
// nobody fires; a server that stays silent is asked three more times. It works while it is hidden, too.

#include "ui/UIComponent.h"
#include "view/input/InputHandler.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace varno {

class JovAbstractPlayer;
class ProxyModelUpdateEvent;

class BattleBaseReloadBtn : public UIComponent, public IUpdatable {
public:
    enum class EWidget { Btn, FillImage, CdText, FillBg };
    static constexpr float ResendWaitTime = 1;
    static constexpr int32_t ResendCount = 3;

    void UpdateFloat(float deltaTime) override;
    void Close() override;

protected:
    // The weapon in its owner's hands, as the server has it.
    struct Magazine {
        int32_t slot = -1;
        int32_t weaponUid = 0;
        int32_t ammo = 0;
    };

    virtual int32_t OwnerUid() const = 0;
    virtual Magazine ActiveMagazine() const = 0;
    virtual EReload Weapon() const = 0;

    bool Init() override;
    void RegisterListener() override;
    bool IsOfActiveWeapon(const ProxyModelUpdateEvent& change) const;
    // Another weapon is in the hands.
    void ResetAmmo(bool needCheck);
    void UpdateAmmo();
    void CheckAmmo();

private:
    enum class State { Idle, CountingDown, WaitingForServer };

    Ref<JovAbstractPlayer> Owner() const;
    void StartCount();
    void StopCount();
    void CountDown(float deltaTime);
    void WaitForServer(float deltaTime);
    bool SendReload();
    void ResendReload();

    Ref<Image> fillImage, fillBg;
    Ref<Text> cdText;
    State state = State::Idle;
    int32_t curAmmo = 0;
    int32_t curWeaponUid = 0;
    float curTime = 0, totalTime = 0;
    int32_t curResendCount = 0;
    bool isStartReload = false; // as soon as the weapon lets it
};

} // namespace varno
