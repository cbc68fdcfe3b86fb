#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/models/ModelRenderer.h"

namespace Morvane::Game {

/// Keeps its object on a place of the pet's skin, whichever way the pet moves.
class SkinPoint final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<SkinPoint>& type);

private:
    void OnStart() override;
    void OnLateUpdate() override { Follow(); }

    void Follow();

    Engine::Ref<Engine::ModelRenderer> _body;
    Engine::Vector3 _place; ///< on or near the skin of the resting model

    size_t _vertex = 0;
    Engine::Vector3 _offset; ///< from the vertex to the place
};

}
