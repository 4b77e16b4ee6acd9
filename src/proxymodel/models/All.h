#pragma once

// For the few who need every model there is. All others include theirs.

#include "proxymodel/models/AdvPM.h"
#include "proxymodel/models/ChatPM.h"
#include "proxymodel/models/ChestPM.h"
#include "proxymodel/models/FightPlayerPM.h"
#include "proxymodel/models/FightScenePM.h"
#include "proxymodel/models/GameSystemPM.h"
#include "proxymodel/models/LeaderboardSystemPM.h"
#include "proxymodel/models/LevelUpStationPM.h"
#include "proxymodel/models/MailDataPM.h"
#include "proxymodel/models/MatchScenePM.h"
#include "proxymodel/models/PilotPM.h"
#include "proxymodel/models/PlayerPM.h"
#include "proxymodel/models/SNSDataPM.h"
#include "proxymodel/models/ShopPM.h"
#include "proxymodel/models/TFxShopPM.h"
#include "proxymodel/models/TeamPM.h"
#include "proxymodel/models/TitanScenePM.h"
#include "proxymodel/models/VarnoScenePM.h"
