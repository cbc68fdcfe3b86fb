#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/models/ModelRenderer.h"

namespace Morvane::Game {

/// Keeps its object on a place of the pet's skin, whichever way the pet moves.
class SkinPoint final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<SkinPoint>& type);

    /// The pet has turned this side from the player.
    bool IsTurnedAway() const;

private:
    void OnStart() override;
    void OnLateUpdate() override { Follow(); }

    void Follow();
    Engine::Vector3 GetPlace() const { return _body->GetPosition(_vertex) + _offset; }

    Engine::Ref<Engine::ModelRenderer> _body;
    Engine::Vector3 _place; ///< on or near the skin of the resting model
    Engine::Ref<SkinPoint> _above; ///< stays below this one, as a bow below the mouth
    float _distance = 0; ///< to it, at least

    size_t _vertex = 0;
    Engine::Vector3 _offset; ///< from the vertex to the place
};

}
