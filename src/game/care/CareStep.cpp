/*
 * Holds what care games share around the ActionRoutine that each writes. Injection and Init come
 * first and settle the pet; entering the step starts the routine, which calls on the pose,
 * spawning, hint and bar methods as it needs them. Leaving stops the routine and takes away what
 * was put up. The events of a dragged tool drive the hint, and the time of the last progress
 * decides when it returns during a drag.
 */
#include "game/care/CareStep.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/TransformLookupSystem.h"
#include "engine/Clock.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/fsm/Fsm.h"
#include "engine/input/Pointers.h"
#include "game/care/DraggedTool.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"

namespace Morvane::Game {

void CareStep::Describe(Engine::TypeBuilder<CareStep>& type)
{
    type.Field("startTriggerName", &CareStep::_startTriggerName)
        .Field("poseAnimatorState", &CareStep::_poseAnimatorState)
        .Field("completeTriggerName", &CareStep::_completeTriggerName)
        .Field("completeAnimatorState", &CareStep::_completeAnimatorState)
        .Field("animatorParams", &CareStep::_animatorParams)
        .Field("hint", &CareStep::Hint)
        .Field("bar", &CareStep::Bar);
}

CareStep::CareStep(const std::string& pose)
    : _startTriggerName(pose + "_Start")
    , _poseAnimatorState(pose + "_Idle")
    , _completeTriggerName(pose + "_Complete")
    , _completeAnimatorState(pose + "_Exit")
{
}

void CareStep::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_petManager, _instantiator, _transformLookupSystem);
    // Comes last, so that the game can already use what was resolved above.
    OnInject(container);
}

void CareStep::Init()
{
    _pet = _petManager->GetCurrentPet();
    _petAnimator = _pet->GetAnimator();
    OnInit();
}

void CareStep::OnExit()
{
    GetMachine().Stop(_action); // still runs when the game was skipped
    Dispose();
}

void CareStep::Dispose()
{
    // The game lets go first, while hint, bar and copies are still there. The list below is
    // emptied as it is read, so a second call finds none.
    OnDispose();
    Hint.Remove();
    Bar.Remove();
    for (const auto& object : std::exchange(_spawned, {}))
        Remove(object);
}

std::vector<Engine::Ref<Engine::SceneObject>> CareStep::FindOnPet(const std::string& tag) const
{
    // The search covers the whole world, so what isn't below this pet is dropped.
    auto found = Engine::World::Current().FindTagged(tag);
    std::erase_if(found, [&](const auto& object) { return !object->IsBelow(_pet->GetObject()); });
    return found;
}

Engine::Routine CareStep::Begin()
{
    _petAnimator->SetTrigger(_startTriggerName);
    co_await Engine::Reached(_petAnimator, _poseAnimatorState);
}

Engine::Routine CareStep::Complete()
{
    // Set before the trigger, so that they are in place when the animator acts on it.
    for (const auto& parameter : _animatorParams)
        parameter->SetTo(*_petAnimator);
    _petAnimator->SetTrigger(_completeTriggerName);
    co_await Engine::Reached(_petAnimator, _completeAnimatorState);
}

Engine::SceneObject& CareStep::Spawn(const Engine::SceneObject& source, Engine::Vector3 position)
{
    auto& object = _instantiator->Instantiate(source, position, &GetOwner());
    _spawned.push_back(object);
    return object;
}

Engine::SceneObject& CareStep::Spawn(const Engine::SceneObject& source)
{
    return Spawn(source, source.GetTransform().GetPosition());
}

void CareStep::SpawnHint(DraggedTool& tool)
{
    // LeadTool needs both the hint and the tool, so they are set up before it is called.
    SpawnHint();
    _tool = tool;
    LeadTool();
    tool.TransformStarted.Add(this, &CareStep::NoteProgress);
    tool.Transformed.Add(this, &CareStep::HelpOut);
    tool.TransformFinished.Add(this, &CareStep::LeadTool);
    tool.Returned.Add(this, &CareStep::RefreshHint);
}

void CareStep::LeadTool() { Hint.PointAt(_tool->GetUiTransformTarget(), FindWork()); }

void CareStep::HelpOut()
{
    constexpr double PatienceSeconds = 4;
    // Checked only as the tool moves: with the last progress at second 10, the hint comes back at
    // the first move after second 14.
    if (!Hint.IsSeen() && Engine::Clock::GetTime() > _lastProgressTime + PatienceSeconds)
        LeadTool();
}

void CareStep::RefreshHint()
{
    if (Hint.IsSeen())
        LeadTool();
}

void CareStep::NoteProgress()
{
    _lastProgressTime = Engine::Clock::GetTime();
    // A held tool needs no hint; otherwise a hint that is seen moves on to the work that is left.
    if (_tool && _tool->IsHeld())
        HideHint();
    else
        RefreshHint();
}

void CareStep::ShowProgress(float progress)
{
    // Compared before the bar changes; afterwards the two would match and no progress would be
    // noted.
    if (progress != Bar.GetValue())
        NoteProgress();
    Bar.SetValue(progress);
}

Engine::Routine CareStep::WaitForPress(Engine::Transform& target)
{
    // A hint from an earlier wait is used again, since the end of a wait only hides it.
    if (!Hint.IsThere())
        SpawnHint();
    Hint.PointAt(target);
    co_await Engine::Raised(Engine::World::Current().GetSystem<Engine::Pointers>().WorldPressed);
    HideHint();
}

Engine::Routine CareStep::PutAway(Engine::Ref<CareTool> tool)
{
    // First of all, so that the player can't move the tool while hint, bar and tool leave one
    // after another.
    tool->PutDown();
    co_await Hint.PutAway();
    co_await Bar.PutAway();
    co_await tool->Hide();
    Remove(tool->GetObject());
}

void CareStep::Remove(Engine::Ref<Engine::SceneObject> object) { _instantiator->DisposeGameObject(object); }

}
