#pragma once

#include "engine/Matrix.h"
#include "engine/animation/Clip.h"
#include "engine/graphics/Picture.h"

#include <array>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Engine {

/// Where a part of a rig stands, seen from the part it hangs on.
struct PartPose {
    enum Channel { X, Y, Rotation, ScaleX, ScaleY, Alpha, ChannelCount };

    bool operator==(const PartPose&) const = default;
    float& operator[](Channel channel) { return Values[channel]; }
    float operator[](Channel channel) const { return Values[channel]; }
    Matrix GetPlace() const;

    std::array<float, ChannelCount> Values { 0, 0, 0, 1, 1, 1 };
};

/// One for each part of the rig.
using Pose = std::vector<PartPose>;

/// A clip of a rig. It may begin as others that stand above it: `"with": ["idle-2"]`.
class RigClip final : public Clip {
public:
    static void Describe(TypeBuilder<RigClip>& type);

    const std::vector<std::string>& GetIncluded() const { return _included; }
    using Clip::Include;

private:
    std::vector<std::string> _included;
};

/// A figure made of parts that hang on one another, each with a picture or none, and the clips that move them. A clip
/// names what it moves as "lid.rotation"; there are position, rotation, scale and alpha. What it doesn't name stands as
/// the parts say.
class Rig final : public Asset {
public:
    struct Part {
        static void Describe(TypeBuilder<Part>& type);

        std::string Name;
        std::string Parent; ///< stands before it in the list; empty for the figure's own place
        Vector2 Position; ///< of its joint
        float Rotation = 0;
        Vector2 Scale { 1, 1 };
        float Alpha = 1; ///< holds for all that hangs on it
        int Order = 0; ///< of drawing; among equal ones that of the list

        AssetRef<Engine::Picture> Picture;
        Vector2 Size; ///< a side of 0 has the picture's natural length
        Vector2 Joint { 0.5f, 0.5f }; ///< the point of the picture about which it turns, as fractions from below
    };
    /// In content, a clip for each name.
    struct ClipTable {
        std::map<std::string, AssetRef<Clip>, std::less<>> ByName;
    };

    static constexpr int None = -1;

    static void Describe(TypeBuilder<Rig>& type);

    const std::vector<Part>& GetParts() const { return _parts; }
    int FindPart(std::string_view name) const;
    int GetParent(size_t part) const { return _parents[part]; }
    const std::vector<size_t>& GetDrawOrder() const { return _drawOrder; }

    AssetRef<Clip> FindClip(std::string_view name) const;
    /// How long one clip takes to pass into the next.
    float GetMixTime() const { return _mixTime; }

    /// When no clip plays.
    const Pose& GetRestPose() const { return _restPose; }
    Pose GetPose(const Clip& clip, float time) const;

    void OnLoaded() override;

private:
    struct Target {
        size_t Part;
        PartPose::Channel Channel;
        const Curve* Values;
    };

    void JoinParts();
    void Bind(const Clip& clip);

    std::vector<Part> _parts;
    ClipTable _clips;
    float _mixTime = 0.1f;

    std::vector<int> _parents;
    std::vector<size_t> _drawOrder;
    Pose _restPose;
    std::map<const Clip*, std::vector<Target>> _targets;
};

template <>
struct FieldValue<Rig::ClipTable> {
    static void Read(Rig::ClipTable& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(Rig::ClipTable&, const CloneMap&) { }
};

}
