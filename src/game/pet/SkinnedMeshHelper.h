#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/models/ModelRenderer.h"

namespace Morvane::Game {

/// The pet's skin as it stands now, for what lies or sticks on it. It is there while this is switched on.
class SkinnedMeshHelper final : public Core::BaseBehaviour {
public:
    /// A corner of the skin in the world.
    struct Place {
        Engine::Vector3 Position;
        Engine::Vector3 Normal; ///< z towards the player
    };

    static void Describe(Engine::TypeBuilder<SkinnedMeshHelper>& type);

    /// In the model's own space; none while switched off.
    const std::vector<Engine::Model::Vertex>* GetBakedMesh() const;
    /// What is hit at a point of the world; nothing while switched off.
    std::optional<Engine::ModelRenderer::Hit> Cast(Engine::Vector2 worldPoint) const;
    /// The corner of the skin that is nearest to what was hit.
    size_t GetVertex(const Engine::ModelRenderer::Hit& hit) const;

    Place GetPlace(size_t vertex) const;
    /// Whether another part of the body stands before that corner.
    bool IsCovered(size_t vertex) const;
    /// Grows with every movement.
    uint32_t GetPoseVersion() const { return _skinnedMeshRenderer->GetPoseVersion(); }
    /// Puts an object on the skin, where it stands off as hair does.
    void Attach(Engine::Transform& transform, size_t vertex) const;

private:
    Engine::Ref<Engine::ModelRenderer> _skinnedMeshRenderer;
};

}
