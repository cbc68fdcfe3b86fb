#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/models/ModelRenderer.h"

namespace Morvane::Game {

/// One part of a pet's body, as those see it who change its looks.
class PetRendererMaterialController final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PetRendererMaterialController>& type);

    /// What is set here is seen with the next picture, and stays.
    Engine::RenderValues& GetCurrent() const;

private:
    Engine::Ref<Engine::ModelRenderer> _renderer;
    std::string _part; ///< empty for the whole body
};

}
