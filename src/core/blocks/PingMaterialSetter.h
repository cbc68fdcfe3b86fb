#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/models/ModelRenderer.h"

#include <string>

namespace Morvane::Core {

/// Gives its value to one of the model below it, so that clips can change how that looks.
class PingMaterialSetter final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PingMaterialSetter>& type);

private:
    void OnLateUpdate() override;

    float _value = 0;
    std::string _paramName = "_PingFactor";
    Engine::Ref<Engine::ModelRenderer> _meshRenderer; ///< the first one below, unless it is set

    float _previousValue = -1;
};

}
