#pragma once

// The ground floor of a house, for those whom the server moves: the way through its doors and rooms, past what stands
// there.
//
//     if (const House* house = ground.HouseAt(place)) steps = house->Way(place, goal);

#include "engine/math/Math.h"

#include <memory>
#include <optional>
#include <vector>

namespace practice {

// In metres from the middle of the house. All houses of a kind share one.
struct FloorPlan {
    struct Box {
        engine::Vec2 low{}, high{};
    };
    struct Door {
        int32_t number = 0;
        engine::Vec2 middle{};
        float yaw = 0; // at which it leads out
    };

    std::vector<Box> rooms; // with their walls
    std::vector<Box> walls; // stairs and furniture too
    std::vector<Door> doors;

    // Without the start. Straight to the end if there is no way.
    std::vector<engine::Vec2> Way(engine::Vec2 from, engine::Vec2 to) const;
    // For somebody with shoulders.
    bool IsOpen(engine::Vec2 from, engine::Vec2 to) const;
    Box Bounds() const;
    // With what is right before the walls.
    Box Yard() const;
};

class House {
public:
    struct Door {
        int32_t uid = 0;
        bool isMetOutside = false;
    };

    House(std::shared_ptr<const FloorPlan> plan, engine::Vec3 position, float yaw, int32_t firstDoor);

    bool Contains(engine::Vec2 place) const;
    bool HasInYard(engine::Vec2 place) const;
    // From a place in its yard. To one beyond it he is only led to where the yard ends, for it knows no other house.
    std::vector<engine::Vec2> Way(engine::Vec2 from, engine::Vec2 to) const;
    bool IsOpen(engine::Vec2 from, engine::Vec2 to) const;
    std::optional<Door> DoorBetween(engine::Vec2 from, engine::Vec2 to) const;
    float Floor() const { return position.y; }
    // With the stairs outside.
    std::vector<engine::Vec2> Outline() const;

private:
    engine::Vec2 ToPlan(engine::Vec2 place) const;
    engine::Vec2 FromPlan(engine::Vec2 place) const;

    std::shared_ptr<const FloorPlan> plan;
    engine::Vec3 position;
    engine::Vec2 right, ahead;
    int32_t firstDoor;
};

} // namespace practice
