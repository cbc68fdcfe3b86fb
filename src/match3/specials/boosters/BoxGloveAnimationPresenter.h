#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"
#include "engine/Routine.h"
#include "match3/board/Direction.h"

#include <string>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

/// A boxing glove that flies along a line of the board, hits its end, and draws back.
class BoxGloveAnimationPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BoxGloveAnimationPresenter>& type);

    /// From where it is, after the delay. Its object goes when it is back.
    void PlayAnimation(Engine::Vector3 to, float delay);

    Engine::Event<> AnimationOnStarted;
    Engine::Event<> AnimationHitStarted;
    Engine::Event<> AnimationOffStarted;
    Engine::Event<> AnimationFinished;
    /// On each step of the way there.
    Engine::Event<Engine::Vector3, Direction> AnimationUpdated;

    Direction FlightDirection = Direction::Right;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Routine Punch(Engine::Vector3 to, float delay);
    void OnFlightStarted();
    void OnFlying();

    std::string _onAnimation;
    std::string _hitAnimation;
    std::string _offAnimation;
    Engine::Ref<Engine::SceneObject> _hitEffectPrefab;
    Engine::Ref<Engine::SceneObject> _body;

    Engine::Ref<Core::Instantiator> _instantiator;
};

}
