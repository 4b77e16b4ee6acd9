#pragma once

// What lies in the world: items on the ground, and parcels with items in them.
//
//     const Loot::Source source{.uid = command.SceneItemUId()};
//     if (const std::optional<Goods> goods = loot.Find(source)) loot.Take(source, goods->count);

#include "practice/match/Match.h"

namespace practice {

// A firearm keeps its uid wherever it goes. With 0 the goods get a new one.
struct Goods {
    int32_t rid = 0;
    int32_t count = 1;
    int32_t uid = 0;
};

class Loot {
public:
    struct Source {
        int32_t uid = 0;
        // 0 is the ground.
        int32_t parcel = 0;
    };

    explicit Loot(Match& match) : match(match) {}

    // Over the map's spots, by the weights of ItemSpawnPoint. A firearm has its ammunition beside it, and each house
    // has one on its ground floor, so that nobody lands beside it in vain.
    void Scatter(int32_t items);

    // Both answer its uid.
    int32_t Lay(Goods goods, Vec3 position);
    int32_t LayParcel(int32_t rid, const std::vector<Goods>& content, Vec3 position);
    void LayBeside(const Fighter& fighter, Goods goods);

    std::optional<Goods> Find(Source source) const;
    // The same for one who wants it. A person is told when it is gone, or too far away.
    std::optional<Goods> FindFor(const Fighter& fighter, Source source) const;
    // Of what Find has found. A parcel goes with its last item.
    void Take(Source source, int32_t count);

    // By uid, the rounds in firearms that somebody has put down. All others are full.
    OrderedMap<int32_t, int32_t> magazines;

private:
    void ArmHouses(const std::vector<Goods>& lots);
    void LayRoundsFor(int32_t firearmRid, Vec3 position);

    Match& match;
};

} // namespace practice
