/*
 * Runs the common frame of a tutorial step: it raises the enter event, locks the input and loads a
 * template, and on leaving raises the exit event and undoes the rest. The derived steps fill in
 * hooks that find their objects, start the waiting and clean up. The lock, the routine and the
 * shown object are kept in members, so that OnExit can end what OnEnter and ShowTemplate began.
 */
#include "game/progression/tutorial/BaseMetaTutorialAction.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/TransformLookupSystem.h"
#include "engine/Transform.h"
#include "engine/fsm/Fsm.h"

namespace Morvane::Game {

void BaseMetaTutorialAction::Describe(Engine::TypeBuilder<BaseMetaTutorialAction>& type)
{
    type.Field("enterEvent", &BaseMetaTutorialAction::_enterEventAsset)
        .Field("exitEvent", &BaseMetaTutorialAction::_exitEventAsset);
}

void BaseMetaTutorialAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_inputLockSystem, _transformLookupSystem, _instantiator, _dataVariablesManager);
}

void BaseMetaTutorialAction::Init()
{
    // Either event may be null, so it is checked before it is raised.
    _entered = _dataVariablesManager->GetEventShared(_enterEventAsset);
    _left = _dataVariablesManager->GetEventShared(_exitEventAsset);
}

void BaseMetaTutorialAction::OnEnter()
{
    // Has to come first, as GetInputTargets may hand out objects that this hook finds.
    OnPreEnterInternal();
    if (_entered)
        _entered->Raise();
    if (GetTutorialAsset().IsInputLocked())
        _inputLock = _inputLockSystem->LockTargets(GetInputTargets());
    if (GetTutorialAsset().GetTutorialTemplate())
        _showing = GetMachine().Start(ShowTemplate());
    OnEnterInternal();
}

void BaseMetaTutorialAction::OnExit()
{
    if (_left)
        _left->Raise();
    _inputLock.Release();
    // Stopped before the object goes, so that a template still loading can't appear after the step
    // has been left.
    GetMachine().Stop(_showing);
    _instantiator->DisposeGameObject(std::exchange(_shown, nullptr));
    OnExitInternal();
}

void BaseMetaTutorialAction::Dispose()
{
    // The scene can go while the step is still running. It is then left in the ordinary way, exit
    // event included.
    if (IsEntered())
        OnExit();
}

Engine::SceneObject& BaseMetaTutorialAction::FindObject(const Engine::AssetRef<Core::TransformLookupId>& id) const
{
    return _transformLookupSystem->FindTransform(id)->GetObject();
}

Engine::Routine BaseMetaTutorialAction::ShowTemplate()
{
    const auto load = GetTutorialAsset().GetTutorialTemplate().LoadAsync();
    co_await Engine::Finished(load);
    // What it points at may be gone: the wishes of one pet are not those of another.
    const auto place = _transformLookupSystem->FindTransform(GetTutorialAsset().GetParentId());
    // If the template or its place is missing, the step goes on with nothing shown.
    if (load->GetAsset() && place)
        _shown =
            _instantiator->Instantiate(load->GetAsset()->GetRoot(), &place->GetObject(), Engine::Placement::KeepLocal);
}

}
