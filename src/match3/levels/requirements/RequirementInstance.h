#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "engine/Event.h"
#include "match3/levels/requirements/Requirement.h"

namespace Morvane::Core {
class GameControlsSystem;
}

namespace Morvane::Match3 {

class RequirementHelper;

/// How a goal or limitation of the running level stands. Kinds with own services and subscriptions override the hooks
/// and call the base's first.
class RequirementInstance : public Engine::Object,
                            public Core::IInjectable,
                            public Core::IInitable,
                            public Core::IDisposable {
public:
    explicit RequirementInstance(Requirement& requirement)
        : _baseRequirement(requirement)
    {
    }

    Requirement& GetBaseRequirement() const { return *_baseRequirement; }

    /// It will be reached as soon as the changes under way have ended.
    virtual bool IsReaching() const = 0;
    virtual bool IsReached() const = 0;
    bool IsReachingOrReached() const { return IsReaching() || IsReached(); }
    /// No change is under way.
    virtual bool IsStable() const = 0;
    /// Whether it takes part at all.
    virtual bool IsEnabled() const { return true; }
    /// From 0 to 1, with the changes under way.
    virtual float GetNormalizedProgress() const = 0;
    /// The same in percent, to one decimal place.
    float GetProgressPercentage() const;

    /// A change has ended.
    Engine::Event<Requirement::ModificationType> Changed;
    /// After each `Changed` while it is reached.
    Engine::Event<RequirementInstance&> Reached;
    /// With each change that begins while it is reaching.
    Engine::Event<RequirementInstance&> Reaching;

    /// For developers.
    virtual void SetReached() = 0;

    /// Knows which cells bring the goal on. None as long as the goal has nothing to aim at.
    Engine::Ref<RequirementHelper> GetHelper();
    /// Gives up the mode that it has held since the level's start.
    void DisableGameMode() { _initialGameMode.Release(); }

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    /// Nothing new counts any more; what is under way still does.
    virtual void Close() { EndListening(); }
    /// Its systems and the context both call it.
    void Dispose() override;

protected:
    void OnChanging();
    void OnChanged(Requirement::ModificationType type);
    /// The kind's own helper; without one the asset's default helper is used.
    virtual Engine::Ref<RequirementHelper> FindHelperChild() { return nullptr; }
    Core::Instantiator& GetInstantiator() const { return *_instantiator; }

private:
    Engine::Ref<RequirementHelper> FindHelper();

    const Engine::Ref<Requirement> _baseRequirement;
    Engine::Ref<RequirementHelper> _helper;
    Core::Token _initialGameMode;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
};

}
