/*
 * Enters a transform under an id in its scene's context and takes it out again. The registration
 * type picks the pair of calls that does so: Init with Dispose, or enabling with disabling. The
 * context must be injected before either pair begins.
 */
#include "core/presentation/TransformLookupRegistrator.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupContextRegistrator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(TransformLookupRegistrator);

void TransformLookupRegistrator::Describe(Engine::TypeBuilder<TransformLookupRegistrator>& type)
{
    type.Field("_id", &TransformLookupRegistrator::_id)
        .Field("_target", &TransformLookupRegistrator::_target)
        .Field("_registrationType", &TransformLookupRegistrator::_registrationType);
}

void TransformLookupRegistrator::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_transformLookupContext);
}

Engine::Ref<Engine::Transform> TransformLookupRegistrator::GetTargetTransform() const
{
    // Read at each lookup, so a target that has gone gives way to the object's own transform.
    return _target ? _target : GetTransform();
}

void TransformLookupRegistrator::Init()
{
    // With the Init type the place stays on offer even while this component is disabled.
    if (_registrationType == RegistrationType::Init)
        _transformLookupContext->Register(*this);
}

void TransformLookupRegistrator::Dispose()
{
    if (_registrationType == RegistrationType::Init)
        Unregister();
}

void TransformLookupRegistrator::OnEnabled()
{
    if (_registrationType == RegistrationType::Enable)
        _transformLookupContext->Register(*this);
}

void TransformLookupRegistrator::OnDisabled()
{
    if (_registrationType == RegistrationType::Enable)
        Unregister();
}

void TransformLookupRegistrator::Unregister()
{
    // The context may have gone first, and its register with it.
    if (_transformLookupContext)
        _transformLookupContext->Unregister(*this);
}

}
