#pragma once

#include "engine/graphics/Renderer.h"
#include "engine/skeleton/Rig.h"

#include <optional>

namespace Morvane::Engine {

/// Draws a rig in the pose it was given last, as one thing among others.
class Skeleton final : public Renderer {
public:
    static void Describe(TypeBuilder<Skeleton>& type);

    const AssetRef<Rig>& GetRig() const { return _rig; }
    const Pose& GetPose() const;
    void SetPose(Pose pose);

    /// The joint of a part in the world; none without that part.
    std::optional<Vector3> FindPosition(std::string_view part) const;

    Rect GetArea() const override;

private:
    /// Puts another picture on a part, so that figures can share a rig.
    struct Dress {
        static void Describe(TypeBuilder<Dress>& type);

        std::string Part;
        AssetRef<Engine::Picture> Picture;
    };
    struct PlacedPart {
        Matrix Place; ///< in the object's own space
        float Alpha = 1;
    };

    std::vector<PlacedPart> PlaceParts() const;
    const Picture* GetPicture(const Rig::Part& part) const;
    Rect GetPictureArea(const Rig::Part& part) const;
    void Fill(Mesh& mesh, const Matrix& place, const Color& tint) override;

    AssetRef<Rig> _rig;
    std::vector<Dress> _skin;
    Pose _pose;
};

}
