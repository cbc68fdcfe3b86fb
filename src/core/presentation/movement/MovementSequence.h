#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Vector.h"
#include "engine/content/WiredEvent.h"

#include <vector>

namespace Morvane::Core {

class Instantiator;
class MovementController;

/// What becomes of an object when it has arrived.
enum class AfterMovement { Stay, Destroy };

/// Flies its object to a point, stage by stage.
class MovementSequence final : public BaseBehaviour, public IInjectable, public IInitable {
public:
    static void Describe(Engine::TypeBuilder<MovementSequence>& type);

    /// Raised when the first stage is under way: an object that stands at the end already has finished before.
    Engine::Event<MovementSequence&> Started;
    /// With the part of the whole flight; each stage counts the same.
    Engine::Event<MovementSequence&, float> Updated;
    Engine::Event<MovementSequence&> Finished;
    /// The same for calls that content has wired; raised after `Finished`.
    Engine::WiredEvent<> FinishedEvent;

    /// From where the object stands; it keeps its own depth.
    void Move(Engine::Vector3 end, AfterMovement after = AfterMovement::Stay);
    void Move(Engine::Vector3 start, Engine::Vector3 end, AfterMovement after = AfterMovement::Stay);
    /// Nobody is told.
    void Stop();
    /// Tells everybody that the object has arrived, wherever it is.
    void Finish();
    bool IsMoving() const { return _stage < _controllers.size(); }

    /// By the stages' times alone.
    float GetTotalTime() const;
    Engine::Vector3 GetStartPosition() const { return _startPosition; }
    Engine::Vector3 GetTargetPosition() const { return _targetPosition; }
    void SetTargetPosition(Engine::Vector3 position) { _targetPosition = position; }

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;

    void StartStage();
    void OnStageFinished();
    void OnStageUpdated(float part);

    std::vector<Engine::Ref<MovementController>> _controllers;

    Engine::Ref<Instantiator> _instantiator;
    size_t _stage = SIZE_MAX; ///< beyond the last one while the object rests
    AfterMovement _after = AfterMovement::Stay;
    Engine::Vector3 _startPosition;
    Engine::Vector3 _targetPosition;
};

}
