#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Routine.h"
#include "engine/graphics/SortedPart.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/chip/IImpactController.h"

#include <string>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class ChipAnimatorController;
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
    bool SetAnimationDirection(Direction direction) override;
    void AddAnimationStateEnterHandler(std::string_view state, Engine::Handler<> handler) override;
    void RemoveAnimationStateEnterHandler(std::string_view state, const Engine::Handler<>& handler) override;
    bool IsAnimatedInHint() const override { return _isAnimatedInHint; }

    void OnTapped() override;
    void OnDoubleTapped() override { DoubleTapped.Raise(_chip); }
    void OnLongTapped() override { LongTapped.Raise(_chip); }

    /// Every renderer of the view, until the pushes go.
    std::vector<Engine::SortingPush> PushSorting(Engine::SortingLayer layer, int order);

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

    void Subscribe();
    void Unsubscribe();
    void OnMoving(const ChipMove& move, Core::Hold& end);
    void OnMoved(ChipComponent&, ChipMovementType) { _swappingSorting.clear(); }
    void OnPlaceChanged(Engine::Ref<CellComponent>, Engine::Ref<CellComponent>) { ShowState(); }
    void ShowState();

    void ShowConsumptionEffect();
    void ReleaseCell();
    void FinishImpact();
    void OnConsumptionShown();
    Engine::Routine DisposeWhenCellIsReleased();
    void DisposeOfView();

    std::string _impactTrigger = "OnImpact";
    std::string _impactAnimatorState = "Impact";
    std::string _pingTrigger = "OnPing";
    std::string _consumptionAnimatorState = "Consuming";
    std::string _lockedParameter = "IsLocked";
    std::string _healthParameter = "Health";
    std::string _consumptionEffectEvent = "ConsumptionEffect";
    std::string _consumptionReleaseCellEvent = "ConsumptionReleaseCell";
    std::string _animationDirectionXParameter = "AnimationDirectionX";
    std::string _animationDirectionYParameter = "AnimationDirectionY";
    Engine::Ref<ChipAnimatorController> _animatorController;
    Engine::Ref<Engine::SceneObject> _consumptionEffect;
    bool _isAnimatedInHint = true;
    Engine::SortingLayer _consumeSortingLayer;
    ImpactPriority _impactPriority;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<SwapSystem> _swapSystem;
    Engine::Ref<ChipComponent> _chip;
    bool _isSubscribed = false;
    bool _isStarted = false;
    /// The cell is free: nothing of the chip's end is left that others hold up.
    bool _isCellReleased = false;
    Core::Hold _impactEnd;
    std::vector<Engine::SortingPush> _swappingSorting;
    std::vector<Engine::SortingPush> _consumeSorting;
};

}
