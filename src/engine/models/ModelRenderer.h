#pragma once

#include "engine/content/FieldValue.h"
#include "engine/graphics/Picture.h"
#include "engine/graphics/Renderer.h"
#include "engine/models/Model.h"

#include <list>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace Morvane::Engine {

/// Shows a body as its model's camera sees it, its feet at the object's place and turned like that, one unit of the
/// model as long as one of the world. `Values` for its looks: `_FurColor` (a tint; its last part: how tousled),
/// `_DirtFactor`, `_WetFactor`, `_InjureFactor`, `_PingFactor` (how far a gleam has run over the fur); for its eyes
/// `_Closed`, `_Happy`, `_Sad`, `_Pupil` (how wide) and `_Look` (x, y). Those of a single eye: `_Sick`.
class ModelRenderer final : public Renderer {
public:
    struct Hit {
        uint32_t Triangle = 0; ///< its first index is three times that
        Vector3 Point; ///< in the model's space
    };
    /// A picture on one of the model's patches.
    struct PatchPicture {
        static void Describe(TypeBuilder<PatchPicture>& type);

        std::string Patch;
        AssetRef<Engine::Picture> Picture;
    };
    struct Colors {
        static void Describe(TypeBuilder<Colors>& type);

        Color Fur { 0.8f, 0.8f, 0.8f }; ///< where the model's coat is neither light nor dark
        Color Light { 1, 1, 1 };
        Color Dark { 0.3f, 0.3f, 0.3f };
        Color Iris { 0.3f, 0.3f, 0.3f };
        Color Bare { 0.3f, 0.3f, 0.3f }; ///< of a nose
    };

    static void Describe(TypeBuilder<ModelRenderer>& type);

    const Colors& GetColors() const { return _colors; }
    const AssetRef<Model>& GetModel() const { return _model; }

    /// How far a bone is turned from the resting pose, and how much larger what hangs on it is.
    void SetBone(int bone, Quaternion turn, float scale = 1);
    /// Meanwhile the vertices don't follow the bones: fur that is drawn for this pose is yet to be laid on it.
    void KeepPose(bool isKept) { _isPoseKept = isKept; }
    /// As they are seen, in the model's space. They follow the bones when somebody looks, except for moves that are too
    /// small to be seen.
    const std::vector<Model::Vertex>& GetVertices() const;
    /// Of one vertex, for whoever needs no others.
    Vector3 GetPosition(size_t vertex) const;

    /// Grows with every movement.
    uint32_t GetPoseVersion() const { return _poseVersion; }
    /// Of the values and pictures.
    Fingerprint GetLooks() const;

    RenderValues& GetPartValues(const std::string& part) { return _partValues[part]; }

    /// Patches without a picture are not seen.
    void SetPicture(const std::string& patch, AssetRef<Picture> picture);
    const std::vector<PatchPicture>& GetPictures() const { return _pictures; }

    /// What is seen at a point of the world.
    std::optional<Hit> Cast(Vector2 worldPoint) const;
    /// Where a point of the model's space is seen, at the depth of the object.
    Vector3 ToWorld(Vector3 point) const;

    Rect GetArea() const override { return _model->RestingArea; }
    Rect GetBounds() const override;
    bool Contains(Vector2 worldPoint) const override { return Cast(worldPoint).has_value(); }
    void AddTo(DrawList& list, DrawState state, float alpha) override;

private:
    struct BonePose {
        bool operator==(const BonePose&) const = default;

        Quaternion Turn;
        float Scale = 1;
    };

    void OnWake() override;
    void Fill(Mesh&, const Matrix&, const Color&) override { }
    /// Where the bones have brought everything.
    using BonePlaces = std::vector<Matrix>;

    void FollowTurn() const;
    void FollowBones() const;
    const BonePlaces& ChoosePose(size_t group, const BonePlaces& places) const;
    template <class GetPlace>
    bool HasMoved(size_t group, const BonePlaces& places, GetPlace getPlace) const;
    void Pose(size_t group, const BonePlaces& places) const;
    BonePlaces GetBonePlaces() const;
    /// Position and normal.
    std::pair<Vector3, Vector3> Bend(size_t vertex, const BonePlaces& places) const;
    /// Without the object's turn, which the vertices have already.
    Matrix GetStand() const;
    ViewMatrix MakeView(const ViewMatrix& world) const;

    AssetRef<Model> _model;
    Colors _colors;
    std::vector<PatchPicture> _pictures;
    std::map<std::string, RenderValues> _partValues;

    std::vector<BonePose> _bones;
    mutable std::vector<Model::Vertex> _vertices;
    mutable Quaternion _turn; ///< the object's
    mutable bool _isPosed = false; ///< the vertices have followed the bones and the object
    bool _isPoseKept = false;
    mutable uint32_t _poseVersion = 0;
    mutable std::array<std::list<BonePlaces>, Model::Groups> _poses; ///< of each group, the present one first
    float _pixelLength = 0; ///< in the model's space, where it was drawn last
};

}
