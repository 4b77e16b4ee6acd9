/*
 * Finds how much of an object is to be drawn, and whether a line of sight meets a model's solids.
 */
#include "engine/picture/Thinned.h"

#include "engine/model/Model.h"

#include <algorithm>
#include <cmath>

namespace engine {

// The first listed thing that the object is below decides; without one, the share is a full 1.
float Thinned::ShareOf(const GameObject& object) {
    const auto isOver = [&](const Thing& thing) { return thing.object && object.IsBelow(*thing.object); };
    const auto found = std::ranges::find_if(things, isOver);
    return found == things.end() ? 1 : found->share;
}

bool Thinned::IsInTheWay(const Model& model, Vec3 from, Vec3 to) {
    constexpr float berth = 0.1f;
    if (!model.solids) return false;
    return std::ranges::any_of(model.solids->solids, [&](const Solid& solid) {
        // In the measures of the box around it.
        const GameObject& bone = model.BoneOf(solid);
        const Quat back = glm::inverse(solid.turn);
        const Vec3 start = back * (bone.PointToLocal(from) - solid.at);
        const Vec3 way = back * (bone.PointToLocal(to) - solid.at) - start;
        const Vec3 reach = solid.size / 2.0f + berth;
        float enters = 0, leaves = 1;
        for (int axis = 0; axis < 3; ++axis) {
            // With a reach of 1, a start of -3 and a way of 4, the line is inside from 0.5 to 1. A
            // way of 0 gives infinities: they change nothing when the start is within reach, and
            // leave no common stretch otherwise.
            const float one = (-reach[axis] - start[axis]) / way[axis], other = (reach[axis] - start[axis]) / way[axis];
            enters = std::fmax(enters, std::fmin(one, other));
            leaves = std::fmin(leaves, std::fmax(one, other));
        }
        return enters < leaves;
    });
}

} // namespace engine
