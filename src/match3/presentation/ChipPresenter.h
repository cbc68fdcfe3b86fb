#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Color.h"
#include "engine/Routine.h"
#include "engine/graphics/SortedPart.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/ChipMovementType.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/chip/IImpactController.h"
#include "match3/board/views/ViewHold.h"

#include <string>
#include <utility>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Engine {
class Animator;
class Renderer;
}

namespace Morvane::Match3 {

class ChipAnimatorController;
class ChipMaterial;
class SwapSystem;
struct ChipMove;

/// A chip's view. Its animator shows what happens to the chip, and the chip's impacts end when that has been shown: a
/// consumed chip leaves its cell at an event of its clip, and the view plays on by itself.
class ChipPresenter final : public Core::BaseBehaviour,
                            public Core::IInjectable,
                            public Core::IInitable,
                            public Core::IDisposable,
                            public IChipPresenter,
                            public IImpactController {
public:
    static void Describe(Engine::TypeBuilder<ChipPresenter>& type);

    Engine::SceneObject& GetViewObject() override { return GetObject(); }
    Engine::Ref<ChipComponent> GetChip() const override { return _chip; }
    void SetChip(Engine::Ref<ChipComponent> chip) override;
    /// Waits for those who hold `ViewDestroying`.
    void DestroyView() override;

    bool SetTrigger(std::string_view name) override;
    bool SetBool(std::string_view name, bool value) override;
    bool SetInteger(std::string_view name, int value);
    bool SetFloat(std::string_view name, float value);
    /// The place in the clip of a state that runs by this parameter.
    bool SetAnimationNormalizedTime(float time) { return SetFloat(_normalizedTimeParameter, time); }
    bool SetAnimationDirection(Direction direction) override;
    void AddAnimationStateEnterHandler(std::string_view state, Engine::Handler<> handler) override;
    void RemoveAnimationStateEnterHandler(std::string_view state, const Engine::Handler<>& handler) override;
    void AddAnimationStateExitHandler(std::string_view state, Engine::Handler<> handler);
    void AddAnimationEventHandler(std::string_view name, Engine::Handler<> handler);
    const Engine::Ref<ChipAnimatorController>& GetAnimatorController() const { return _animatorController; }
    bool IsAnimatedInHint() const override { return _isAnimatedInHint; }

    // For views whose animator has states for it
    /// Whether hits are shown.
    void SetEnabledImpactAnim(bool isEnabled);
    void StartMoving() { ResetTrigger(_movingFinishedTrigger); }
    void FinishMoving() { SetTrigger(_movingFinishedTrigger); }

    void OnTapped() override;
    void OnDoubleTapped() override { DoubleTapped.Raise(_chip); }
    void OnLongTapped() override { LongTapped.Raise(_chip); }

    /// Comes out of a container that has gone, or appears with the one around it.
    void Appear(bool isForced);
    /// With whether it was forced; handlers pass it on to the chip nested in this one.
    Engine::Event<bool> Appearing;

    /// The chip around this one has been hit: its impact lasts until this view has shown that.
    void OnContainerImpacting(Core::Hold& impactEnd);
    void FinishContainerImpact();
    /// Lets go of all that the view holds up.
    void FinishAllImpacts();
    void CreateConsumptionEffect();

    /// Until the pushes go: all that the chip's cell shows, or the view's own renderers when the chip is in no cell.
    std::vector<Engine::SortingPush> PushSorting(int layer, int order);

    /// The view stands still and is drawn like this until the material is reset.
    void SetMaterial(const ChipMaterial& material);
    void ResetMaterial();

    /// Whoever needs the view longer locks its end.
    Engine::Event<Core::Hold&> ViewDestroying;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnEnabled() override;
    void OnStart() override;
    void OnDisabled() override;

    const ImpactPriority& GetPriority() const override { return _impactPriority; }
    Answer OnImpact(ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd) override;
    void Cancel() override { FinishImpact(); }
    void ForceDestroy() override { }

    Engine::Ref<Engine::Animator> FindAnimator() const;
    void ResetTrigger(std::string_view name);
    void Subscribe();
    void Unsubscribe();
    void OnMoving(const ChipMove& move);
    void OnMoved() { _swappingSorting.clear(); }
    void OnViewDetached() { SetChip(nullptr); }
    void ShowState();
    void ShowEffect(Engine::Ref<Engine::SceneObject> installed, Engine::Ref<Engine::SceneObject> effect);

    void ReleaseCell();
    void FinishImpact();
    void OnConsumptionShown();
    bool IsCellFree() const;
    Engine::Routine DisposeWhenCellIsFree();
    void DisposeOfView();

    std::string _impactTrigger = "OnImpact";
    std::string _impactAnimatorState = "Impact";
    std::string _isImpactAnimEnabledTrigger = "IsImpactAnimEnabled";
    std::string _movingFinishedTrigger = "MovingFinished";
    std::string _pingTrigger = "OnPing";
    std::string _consumptionAnimatorState = "Consuming";
    std::string _lockedParameter = "IsLocked";
    std::string _healthParameter = "Health";
    std::string _consumptionEffectEvent = "ConsumptionEffect";
    std::string _consumptionReleaseCellEvent = "ConsumptionReleaseCell";
    std::string _animationDirectionXParameter = "AnimationDirectionX";
    std::string _animationDirectionYParameter = "AnimationDirectionY";
    std::string _normalizedTimeParameter = "NormalizedTime";
    std::string _appearingTrigger = "OnAppear";
    std::string _containerImpactTrigger;
    std::string _containerImpactAnimatorState;
    Engine::Ref<ChipAnimatorController> _animatorController;
    // Inside the view, to be switched on; or else a template
    Engine::Ref<Engine::SceneObject> _installedConsumptionEffect;
    Engine::Ref<Engine::SceneObject> _consumptionEffect;
    Engine::Ref<Engine::SceneObject> _installedImpactEffect;
    Engine::Ref<Engine::SceneObject> _impactEffect;
    bool _isAnimatedInHint = true;
    int _consumeSortingLayer = 0;
    ImpactPriority _impactPriority;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<SwapSystem> _swapSystem;
    Engine::Ref<ChipComponent> _chip;
    bool _isSubscribed = false;
    bool _isStarted = false;
    bool _hasLeftCell = false;
    Engine::Ref<ChipComponent> _consumedChip; ///< without its view; others may still hold up its end
    ViewHold _impactEnd;
    ViewHold _containerImpactEnd;
    std::vector<Engine::SortingPush> _swappingSorting;
    std::vector<Engine::SortingPush> _consumeSorting;
    std::vector<std::pair<Engine::Ref<Engine::Renderer>, Engine::Color>> _usualColors; ///< while it has a material
};

}
