/*
 * Copies a float into a named value of a model renderer at late update, skipping changes of 0.001
 * or less since the last copy.
 */
#include "core/blocks/PingMaterialSetter.h"

#include "engine/TypeBuilder.h"

#include <cmath>

namespace Morvane::Core {

REGISTER_TYPE(PingMaterialSetter);

void PingMaterialSetter::Describe(Engine::TypeBuilder<PingMaterialSetter>& type)
{
    type.Field("_value", &PingMaterialSetter::_value)
        .Field("_paramName", &PingMaterialSetter::_paramName)
        .Field("_meshRenderer", &PingMaterialSetter::_meshRenderer);
}

void PingMaterialSetter::OnLateUpdate()
{
    constexpr float LeastChange = 0.001f;
    if (std::abs(_value - _previousValue) <= LeastChange)
        return;
    if (!_meshRenderer)
        _meshRenderer = GetObject().GetInChildren<Engine::ModelRenderer>();
    if (!_meshRenderer)
        return;
    // Remembered only once a renderer is there, so a value set earlier still gets written when one
    // appears.
    _previousValue = _value;
    _meshRenderer->Values.Set(_paramName, _value);
}

}
