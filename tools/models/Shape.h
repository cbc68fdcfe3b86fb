#pragma once

#include "Coat.h"

#include "engine/Quaternion.h"
#include "engine/Rect.h"
#include "engine/Vector.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace Morvane::Tools {

using Engine::Vector2;
using Engine::Vector3;

/// What stands on the other side: "EarRight" for "EarLeft". A name in the middle stays.
std::string GetTwin(const std::string& name);

/// The strongest bones of a point, strongest first; the weights sum to 1.
struct Skin {
    std::array<uint8_t, 4> Bones {};
    std::array<float, 4> Weights {};
};

/// Turns about its pivot, which is given in the resting pose. Parents come before their children.
struct Bone {
    std::string Name;
    int Parent = -1;
    Vector3 Pivot;
};

/// One egg of a surface. It flows into the eggs before it over the width `Blend`.
struct Egg {
    int Moves = 0; ///< a bone
    Vector3 Center;
    Vector3 Radii;
    Vector3 Turn; ///< degrees
    float Blend = 0;
};

/// A closed skin of its own, so that a head turns and ears swing without tearing anything.
class Surface {
public:
    void Add(const Egg& egg);

    /// Negative inside.
    float GetDistance(Vector3 point) const;
    Vector3 GetNormal(Vector3 point) const;
    Skin GetSkin(Vector3 point) const;
    void GetBounds(Vector3& low, Vector3& high) const;

    std::string Name;
    float Edge = 0.08f; ///< length of a triangle's side
    bool IsHidden = false; ///< not a part of the body; only patches lie on it
    bool IsLifted = false; ///< leaves the others when the body moves, so that neither shades the other
    bool IsBare = false; ///< without fur, as a nose
    int Group = 0; ///< moves with the others of it; see Model::Part

private:
    struct Placed {
        Egg Data;
        Engine::Quaternion ToEgg;
    };

    std::vector<Placed> _eggs;
};

/// A curved sticker, laid on a surface from the front: an eye, a mouth. Or from below, as on a sole: then its centre is
/// x and z, and its upper edge points to the front.
struct Patch {
    std::string Name;
    int On = 0; ///< a surface
    Vector2 Center;
    Vector2 HalfSize;
    float Yaw = 0; ///< radians, to the right
    int Cells = 8;
    bool IsBelow = false;
    bool IsEye = false; ///< drawn with lids and all; others carry a picture
};

/// From where the body is seen; the angle is that of the picture's height.
struct Camera {
    Vector3 Eye;
    Vector3 Target;
    float Angle = 0; ///< degrees
};

/// What is seen of the body around its feet: left, bottom, width, height.
struct Frame {
    Engine::Rect Resting;
    Engine::Rect Turned; ///< whichever way head and tail point
};

/// A whole body, as its description has it. What stands beside the middle has a twin on the other side.
class Shape {
public:
    /// How much open air a point of a surface sees: from 0 in a fold to 1.
    float GetOpenness(const Surface& surface, Vector3 point, Vector3 normal) const;

    Tools::Camera Camera;
    Tools::Frame Frame;
    std::vector<Bone> Bones;
    std::vector<Surface> Surfaces;
    std::vector<Patch> Patches;
    std::vector<Spots> Coats;

    Coat GetCoat(const Surface& surface, Vector3 point) const;

private:
    /// To whatever shades the surface.
    float GetDistance(const Surface& surface, Vector3 point) const;
    float GetLight(const Surface& surface, Vector3 point, Vector3 toLamp) const;
};

}
