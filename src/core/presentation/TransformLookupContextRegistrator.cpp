/*
 * Keeps one scene's places and item displays by id and answers lookups for them. Registrators fill
 * it, while it enters itself in the lookup system, which asks it among the other contexts. One
 * flag decides whether that entry follows enabling or the span from Init to Dispose.
 */
#include "core/presentation/TransformLookupContextRegistrator.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupRegistrator.h"
#include "core/presentation/TransformLookupSystem.h"
#include "engine/Log.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(TransformLookupContextRegistrator);

void TransformLookupContextRegistrator::Describe(Engine::TypeBuilder<TransformLookupContextRegistrator>& type)
{
    type.Field("_registerOnEnable", &TransformLookupContextRegistrator::_registerOnEnable);
}

void TransformLookupContextRegistrator::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_transformLookupSystem);
}

void TransformLookupContextRegistrator::Init()
{
    // The flag is tested in all four lifetime methods, so just one pair of them does the work and
    // the context isn't entered twice.
    if (!_registerOnEnable)
        _transformLookupSystem->Register(*this);
}

void TransformLookupContextRegistrator::Dispose()
{
    // The system may be gone already when this is disposed.
    if (!_registerOnEnable && _transformLookupSystem)
        _transformLookupSystem->Unregister(*this);
}

void TransformLookupContextRegistrator::OnEnabled()
{
    if (_registerOnEnable)
        _transformLookupSystem->Register(*this);
}

void TransformLookupContextRegistrator::OnDisabled()
{
    if (_registerOnEnable && _transformLookupSystem)
        _transformLookupSystem->Unregister(*this);
}

void TransformLookupContextRegistrator::Register(TransformLookupRegistrator& registrator)
{
    const auto& id = registrator.GetId();
    if (!id)
        throw Engine::ArgumentNullError(
            "TransformLookupContextRegistrator: Please assing Id on " + registrator.GetObject().GetName() + ".", "Id");
    // The first registrator keeps the id; the exception leaves its entry untouched.
    if (!_register.Add(id, registrator))
        throw Engine::ArgumentError("The scene has a place " + id->GetName() + " already");
}

void TransformLookupContextRegistrator::Unregister(TransformLookupRegistrator& registrator)
{
    // Compares the registrator as well as the id: if A holds an id and B was refused it, B's
    // leaving must not remove A's entry.
    if (const auto* found = _register.Find(registrator.GetId()); found && *found == &registrator)
        _register.Remove(registrator.GetId());
}

void TransformLookupContextRegistrator::RegisterItemUI(
    const Engine::AssetRef<TransformLookupId>& id, Engine::Ref<ICountedItemUI> ui)
{
    if (!_countedItems.Add(id, std::move(ui)))
        Engine::Log::Error("Cannot register additional ui item for TransformLookupId: " + id->GetName(), this);
}

Engine::Ref<Engine::Transform> TransformLookupContextRegistrator::FindTransform(
    const Engine::AssetRef<TransformLookupId>& id) const
{
    const auto* found = _register.Find(id);
    // An entry can outlast its registrator, so the reference is tested too. Either way the caller
    // gets null and can search elsewhere.
    return found && *found ? (*found)->GetTargetTransform() : nullptr;
}

Engine::Ref<ICountedItemUI> TransformLookupContextRegistrator::FindCountedItemUI(
    const Engine::AssetRef<TransformLookupId>& id) const
{
    const auto* found = _countedItems.Find(id);
    return found ? *found : nullptr;
}

}
