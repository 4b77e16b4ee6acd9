#pragma once

// A player's row in a list of statistics. Its template names the parts that it has, and may leave out any.

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "hud/results/BattlePlayerInfo.h"
#include "ui/UIComponent.h"

#include <array>
#include <vector>

namespace varno {

class BattlePlayerInfoWidget final : public UIComponent {
public:
    // With none it follows nobody, and stays as it is.
    void SetPlayer(const Shared<BattlePlayerInfo>& to);

    void Close() override;
    static void Describe(Fields<BattlePlayerInfoWidget>& fields);

private:
    bool Init() override;
    void RegisterListener() override;
    void RegisterInfoListener();

    void ShowWho();
    void ShowNumbers();
    void ShowState();
    void ShowButtons(bool toAddFriend, bool toComplain);
    void AddFriend();

    Ref<Image> flagImage;
    Ref<Text> rankText, nameText, scoreText, killPlayerText, killTitanText;
    Ref<GameObject> aliveMark, deadMark, titanMark, mvpMark;
    Ref<GameObject> addFriendBtn, complainBtn;

    // By EState.
    std::array<Ref<GameObject>, 3> stateMarks;
    std::vector<Ref<Text>> texts;
    Shared<BattlePlayerInfo> info;
    Subscriptions infoSubscriptions;
};

} // namespace varno
