#pragma once

#include "core/app/BaseScriptableObject.h"
#include "engine/models/Model.h"

namespace Morvane::Game {

/// Evenly spread places on the skin of a pet, found by a rule over its resting body, so that it holds for a changed
/// model too.
class VerticesGroup final : public Core::BaseScriptableObject {
public:
    /// A part of the body's space.
    struct Box {
        static void Describe(Engine::TypeBuilder<Box>& type);

        bool Contains(Engine::Vector3 point) const;

        Engine::Vector3 From;
        Engine::Vector3 To;
    };

    static void Describe(Engine::TypeBuilder<VerticesGroup>& type);

    /// Their numbers in the model. The lowest come first, so that what hangs from one lies over those below it.
    std::vector<size_t> Find(const Engine::Model& model) const;

private:
    bool Contains(const Engine::Model::Vertex& vertex) const;

    std::vector<Box> _boxes; ///< they lie in one of them
    float _distance = 0.1f; ///< at least that far from each other
    float _minFurLength = 0.5f; ///< so that faces stay free
    Engine::Vector2 _lightness { 0, 1 }; ///< how light the fur is there, from and to
    Engine::Vector2 _darkness { 0, 1 };
};

}
