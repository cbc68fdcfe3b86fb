#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControl.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/util/MinMaxRange.h"
#include "engine/Routine.h"

#include <string>

namespace Morvane::Core {
class GameControlsSystem;
}
namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Match3 {

class BasePartsPresenter;
class FieldStabilizationSystem;

/// Lets the parts of a view live, each with the clips of its own rig: idle, something else now and then, and one for a
/// hit, for a tap and for the end. In the names, {0} is the lowest health at which the part shows.
class SkeletalModule final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SkeletalModule>& type);

    /// Something passes the view; for whatever content wires to it.
    void UpdatePassState();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    void OnTapped();
    void OnHealthShown() { Play(_impactAnimTemplate); }
    bool HidePart(Engine::SceneObject& part, int health, Core::Hold gone);
    static Engine::Routine PlayEnd(Engine::Ref<Engine::SceneObject> part, std::string clip, Core::Hold gone);

    Engine::Routine Live();
    /// On all parts that show, and then the idle clip.
    void Play(const std::string& nameTemplate) const;
    bool IsResting() const;
    std::vector<Engine::Ref<Engine::ClipPlayer>> FindPlayers() const;

    std::string _idleAnimTemplate = "idle";
    std::string _periodicAnimTemplate;
    std::string _impactAnimTemplate;
    std::string _pingAnimTemplate;
    std::string _passAnimTemplate;
    std::string _consumptionAnimTemplate;
    /// The periodic clip plays once in each such time, at some moment of its selected part.
    Core::MinMaxRangedFloat _periodicAnimInterval { 0, 10, 2.5f, 7.5f };

    Engine::Ref<BasePartsPresenter> _parts;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Core::GameControlRef _pingControl;
};

}
