#pragma once

#include "core/app/assets/AssetReference.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/animation/AnimatorParameterSetter.h"
#include "core/state/items/TransformLookupId.h"
#include "engine/content/WiredEvent.h"
#include "game/needs/PetModifierTimedNeedInstance.h"
#include "game/ui/values/SimpleTimerPresenter.h"

namespace Morvane::Core {
class TransformLookupSystem;
}

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Game {

class PetManager;

/// Tells for a moment how long it takes until a need can be cared for.
class TimedNeedUnavailablePresenter final : public SimpleTimerPresenter {
public:
    static void Describe(Engine::TypeBuilder<TimedNeedUnavailablePresenter>& type);

    /// Over a thing in the home's world, if one is named.
    Engine::Routine Present(Engine::Ref<Engine::Transform> target, Engine::Ref<PetModifierTimedNeedInstance> timedNeed);

private:
    Engine::TimeSpan GetDisplayTime() override;
    void OnTimerTextUpdated(const std::string& text) override;

    Engine::Ref<Engine::Animator> _animator;
    std::string _activeParameterName = "IsActive";
    std::string _shownStateName = "Shown";
    std::string _hiddenStateName = "Hidden";
    float _shownTime = 1;
    Engine::Ref<Engine::TextLabel> _text;

    Engine::Ref<PetModifierTimedNeedInstance> _timedNeed;
};

/// Shows that for one need when it is asked to, say by a tap on the bath tub.
class TimedNeedUnavailableContainer final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<TimedNeedUnavailableContainer>& type);

    /// Nothing while it is being shown, and for a pet without that need. When it can be cared for already, `_available`
    /// tells so instead.
    void Present();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnDisabled() override;
    Engine::Ref<PetModifierTimedNeedInstance> FindNeed() const;
    Engine::Routine Show();

    Core::AssetReference<Engine::Template> _presenter;
    Engine::AssetRef<Core::TransformLookupId> _parentId;
    Engine::Ref<Engine::Transform> _followTarget;
    Engine::AssetRef<PetModifierTimedNeedBase> _timedNeedAsset;
    Engine::Ref<Engine::Animator> _decorationAnimator;
    Engine::AssetRef<Core::BaseAnimatorParameterSetter> _animatorParam;
    Engine::WiredEvent<> _available; ///< in place of the time

    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<PetManager> _petManager;
    Engine::RoutineHandle _showing;
    Engine::Ref<Engine::SceneObject> _presenterObject;
};

}
