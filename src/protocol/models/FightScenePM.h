#pragma once

#include "protocol/models/FightVehiclePM.h"

namespace varno {

struct SpawnItemPM {
    int32_t uid = 0;
    int32_t rid = 0;
    int32_t count = 0;
    Position pos;       // without one, the item lies where the map has it
    IntList bulletUIds; // of a weapon, the ammunition beside it
};

struct ParcelItemPM {
    int32_t uid = 0;
    int32_t rid = 0;
    int32_t count = 0;
};

struct SpawnParcelPM {
    int32_t uid = 0;
    int32_t rid = 0;
    Elements<ParcelItemPM> items;
    Position pos;
};

// The running match: everybody and everything in it. Of what the server only announces, the last announcement stays.
struct FightScenePM {
    static constexpr int32_t cacheId = 22001;

    int32_t sceneUId = 0;
    int32_t currentFrame = 0; // where the server's count stands, and its time in milliseconds
    int32_t currentServerTime = 0;
    IntList aoi; // players near enough to matter
    Elements<RemoteFightPlayerPM> remotePlayers;
    Whole<pb::FightResultDTO> result;
    Elements<SpawnItemPM> spawnItems;
    IntMap doors; // the state of each
    Position playerSpawnPoint;
    Whole<pb::KillReportDTO> killReport;
    int32_t sceneStatus = 0; // a SceneState
    int32_t loadingEndPlayerCount = 0;
    Whole<pb::HitDTO> hit;
    Elements<SpawnParcelPM> spawnParcels; // also those from the air
    Whole<pb::AirDropEventDTO> airDropEvent;
    Whole<pb::PlayerMarkDTO> mark;
    int32_t fightMode = 0;    // a FightMode
    int32_t remainPlayer = 0; // still alive
    Whole<pb::BattleConfDTO> battleConf;
    std::string sceneUUId; // the match, also to the scrambler (JovCrypt)
    int32_t totalRank = 0; // places in the final ranking
    bool isHostPlayerSpawned = false;
    Whole<pb::FightAmendResultDTO> resultAmend;
    Elements<FightVehiclePM> vehicles; // and titans
    bool voiceChatToggle = false;
    Whole<pb::SpawnBulletsDTO> spawnBullets;
    int32_t mapUrl = 0;                    // a row of the map table
    OrderedMap<uint8_t, int32_t> objIDMap; // uids by the short ids of uploads
    Whole<pb::AirDropVehicleEventDTO> airDropVehicleEvent;
    bool dropTitanToggle = false;
    int32_t fakePlayerCount = 0; // to be added to the players
};

} // namespace varno
