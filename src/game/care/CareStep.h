#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/animation/AnimatorParameterSetter.h"
#include "engine/fsm/FsmStep.h"
#include "game/care/CareBar.h"
#include "game/care/CareHint.h"

#include <string>
#include <vector>

namespace Morvane::Game {

class CareTool;
class DraggedTool;
class PetController;
class PetManager;

/// A care game, as a step of its activity: the player does something for the pet with a tool. It plays with the pet
/// that was at home when the activity was made, and takes away whatever it has put up, also when it is broken off.
///
/// A game writes its way in `ActionRoutine`, drops what else it holds in `OnDispose`, and describes its fields after
/// `type.Base<CareStep>()`.
class CareStep : public Engine::FsmStep, public Core::IInjectable, public Core::IInitable, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<CareStep>& type);

protected:
    CareStep() = default;
    /// For a pose whose triggers and states are `Comb_Start`, `Comb_Idle`, `Comb_Complete` and `Comb_Exit`, say.
    explicit CareStep(const std::string& pose);

    virtual Engine::Routine ActionRoutine() = 0;
    virtual void OnInject(Core::DependencyContainer&) { }
    /// The pet is known.
    virtual void OnInit() { }
    /// When the step is left, and when the activity goes; perhaps twice.
    virtual void OnDispose() { }

    PetController& GetPet() const { return *_pet; }
    /// What the pet has on it; not what pets in popups have.
    std::vector<Engine::Ref<Engine::SceneObject>> FindOnPet(const std::string& tag) const;
    Engine::Animator& GetPetAnimator() const { return *_petAnimator; }
    Core::Instantiator& GetInstantiator() const { return *_instantiator; }
    const Core::TransformLookupSystem& GetPlaces() const { return *_transformLookupSystem; }

    /// The pet takes the game's pose.
    Engine::Routine Begin();
    /// The pet shows how it feels now, and goes back to its own life.
    Engine::Routine Complete();

    /// A copy at a place of the world; it goes with the step at the latest.
    Engine::SceneObject& Spawn(const Engine::SceneObject& source, Engine::Vector3 position);
    /// A copy where the template stands.
    Engine::SceneObject& Spawn(const Engine::SceneObject& source);
    void Remove(Engine::Ref<Engine::SceneObject> object);

    void SpawnHint() { Hint.Spawn(*_instantiator, *_transformLookupSystem); }
    /// It leads the tool to its work whenever that rests, or the player misses what is left to do.
    void SpawnHint(DraggedTool& tool);
    /// In the world; nothing when any place of the pet will do.
    virtual std::optional<Engine::Vector2> FindWork() const { return std::nullopt; }
    void HideHint() { Hint.Hide(); }
    /// The hint points at something until the player presses anywhere but on a widget.
    Engine::Routine WaitForPress(Engine::Transform& target);
    /// The hint goes with work that moves.
    void RefreshHint();
    /// Something has been done.
    void NoteProgress();
    /// In the bar, from 0 to 1.
    void ShowProgress(float progress);
    void SpawnBar() { Bar.Spawn(*_instantiator, *_transformLookupSystem); }
    /// With hint and bar.
    Engine::Routine PutAway(Engine::Ref<CareTool> tool);

    CareHint Hint;
    CareBar Bar;

private:
    void InjectDependencies(Core::DependencyContainer& container) final;
    void Init() final;
    void OnEnter() final { _action = FinishAfter(ActionRoutine()); }
    void OnExit() final;
    void Dispose() final;
    void LeadTool();
    void HelpOut();

    std::string _startTriggerName; ///< of the pet's animator, as all of these
    std::string _poseAnimatorState;
    std::string _completeTriggerName;
    std::string _completeAnimatorState;
    std::vector<Engine::AssetRef<Core::BaseAnimatorParameterSetter>> _animatorParams; ///< set when the game is done

    Engine::Ref<PetManager> _petManager;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
    Engine::Ref<PetController> _pet;
    Engine::Ref<Engine::Animator> _petAnimator;
    std::vector<Engine::Ref<Engine::SceneObject>> _spawned;
    Engine::Ref<DraggedTool> _tool; ///< the one that the hint explains
    double _lastProgressTime = 0;
    Engine::RoutineHandle _action;
};

}
