#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/movement/MovementSequence.h"
#include "engine/SceneObject.h"

namespace Morvane::Core {

/// Base of what changes parts of a flying object, on it or below it, along with its flight.
template <class Target>
class MovementSequenceVisualization : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<MovementSequenceVisualization>& type)
    {
        type.Field("_targets", &MovementSequenceVisualization::_targets);
    }

protected:
    void OnEnabled() override
    {
        const auto sequence = GetObject().template GetInParents<MovementSequence>();
        sequence->Started.Add(WhileEnabled(this), &MovementSequenceVisualization::OnStarted);
        sequence->Updated.Add(WhileEnabled(this), &MovementSequenceVisualization::OnUpdated);
    }

    const std::vector<Engine::Ref<Target>>& GetTargets() const { return _targets; }

private:
    virtual void InitializeVisualization() { }
    /// With the part of the whole flight.
    virtual void UpdateVisualization(float part) = 0;

    void OnStarted(MovementSequence&)
    {
        InitializeVisualization();
        UpdateVisualization(0);
    }
    void OnUpdated(MovementSequence&, float part) { UpdateVisualization(part); }

    std::vector<Engine::Ref<Target>> _targets;
};

/// Base of what happens once on each flight, when a part of it is done.
template <class Target>
class MovementSequenceCompletionRatioLauncher : public MovementSequenceVisualization<Target> {
public:
    static void Describe(Engine::TypeBuilder<MovementSequenceCompletionRatioLauncher>& type)
    {
        type.template Base<MovementSequenceVisualization<Target>>().Field(
            "_playTime", &MovementSequenceCompletionRatioLauncher::_playTime);
    }

protected:
    void InitializeVisualization() override { _hasLaunched = false; }

private:
    virtual void Launch(Target& target) = 0;

    void UpdateVisualization(float part) final
    {
        if (part < _playTime || std::exchange(_hasLaunched, true))
            return;
        for (const auto& target : this->GetTargets())
            if (target)
                Launch(*target);
    }

    float _playTime = 1; ///< the part of the flight
    bool _hasLaunched = false;
};

}
