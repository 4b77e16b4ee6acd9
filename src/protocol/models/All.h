#pragma once

// For the few who need every model there is. All others include theirs.

#include "protocol/models/AdvPM.h"
#include "protocol/models/ChatPM.h"
#include "protocol/models/ChestPM.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"
#include "protocol/models/GameSystemPM.h"
#include "protocol/models/LeaderboardSystemPM.h"
#include "protocol/models/LevelUpStationPM.h"
#include "protocol/models/MailDataPM.h"
#include "protocol/models/MatchScenePM.h"
#include "protocol/models/PilotPM.h"
#include "protocol/models/PlayerPM.h"
#include "protocol/models/SNSDataPM.h"
#include "protocol/models/ShopPM.h"
#include "protocol/models/TFxShopPM.h"
#include "protocol/models/TeamPM.h"
#include "protocol/models/TitanScenePM.h"
#include "protocol/models/VarnoScenePM.h"
