#pragma once

// One convex piece of a Model. It is written as its form with its size, and whatever else it needs:
//
//     { box: [2, 1, 4], at: [0, 0.5, 0], turn: [0, 45, 0], color: wood }
//     { taper: [6, 2, 8], top: [0, 1] }         # a roof with its ridge along z; [0, 0] is a pyramid
//     { wedge: [2, 1, 4] }                      # a ramp that rises towards +z
//     { cylinder: [1, 3, 1], sides: 6 }         # upright; with top: [0, 0] a cone
//     { ball: [1, 1, 1], bone: Head, tinted: true }

#include "engine/model/Palette.h"

namespace engine {

struct Solid {
    enum class Form { Box, Taper, Wedge, Cylinder, Ball };
    using Face = std::vector<Vec3>;

    Form form = Form::Box;
    Vec3 size{1};
    // Its middle, seen from its bone or else from the model's object.
    Vec3 at{0};
    Quat turn{1, 0, 0, 0};
    // The upper face: how large along x and z compared with the lower one, and how far it is moved along them.
    Vec2 top{1};
    Vec2 shift{0};
    int32_t sides = 8;
    // See-through with an alpha.
    Paint color;
    // The name of an object below the model's, which it moves with.
    std::string bone;
    // There is a second one on the other side of x, on the bone of the other side: LeftArm, ArmL, L_Arm.
    bool mirror = false;
    // Needs no light.
    bool glow = false;
    // Its colour is multiplied by the model's tint.
    bool tinted = false;
    // Has a collider.
    bool solid = false;
    // Is only that: the ramp that lies over a flight of stairs.
    bool unseen = false;

    // Throws a ContentError.
    static Solid Read(const Value& written);
    static void Describe(Fields<Solid>& fields);

    Solid Mirrored() const;
    // Each runs clockwise, seen from outside.
    std::vector<Face> Faces() const;
    // Those of all its faces, each once.
    std::vector<Vec3> Corners() const;

private:
    // From the lowest to the highest, all with as many corners.
    std::vector<Face> Rings() const;
};

} // namespace engine
