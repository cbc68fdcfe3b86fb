/*
 * Plans, cancels and sets off one explosion for a pair of chips. Derived classes choose its shape
 * in PlanExplosion and may give an immediate radius, while the base holds the chips and runs the
 * time between hit and explosion. The explosion logic is created during injection, so that has to
 * precede PlanEffect, and the planning has to precede PerformEffect, whose routine performs what
 * was planned.
 */
#pragma once

#include "core/app/general/Token.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "match3/board/views/ViewHold.h"
#include "match3/specials/DoubledExplosionCombinationProvider.h"
#include "match3/specials/ExplosionLogic.h"
#include "match3/specials/SpecialPairCombination.h"

#include <vector>

namespace Morvane::Engine {
class Animator;
}

namespace Morvane::Match3 {

class IHapticSystem;

/// Two equal chips become one that makes a big explosion. Both stay until it comes.
class DoubledExplosionCombination : public SpecialPairCombination {
public:
    DoubledExplosionCombination(
        ChipComponent& source, Engine::Ref<ChipComponent> target, DoubledExplosionCombinationProvider& provider);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    // Only schedules the impacts around the center; they are performed in Detonate.
    virtual void PlanExplosion(ExplosionLogic& explosion, Engine::Vector2Int center) = 0;
    // Handed to the explosion logic when the impacts are performed; it stays 0 unless a derived
    // class overrides it.
    virtual float GetImmediateRadius() const { return 0; }

    void PlanEffect(Engine::Vector2Int center) final { PlanExplosion(*_explosionLogic, center); }
    void CancelEffect() final { _explosionLogic->CancelImpact(); }
    Answer PerformEffect(Core::Hold& impactEnd) final;
    Answer OnTargetHit(Core::Hold& impactEnd) final;

    Engine::Routine ShowDoubledChip();
    void HoldChip(const Engine::Ref<ChipComponent>& chip, Core::Hold& impactEnd);
    void Detonate();

    // A reference, so the provider must outlive the combination.
    DoubledExplosionCombinationProvider& _provider;

    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Engine::Animator> _levelAnimator;
    Engine::Ref<IHapticSystem> _hapticSystem;
    // The same object plans, cancels and performs, since it carries the scheduled impacts from one
    // call to the next.
    std::shared_ptr<ExplosionLogic> _explosionLogic;
    // Stays empty when the provider names no activation mode.
    Core::Token _activationMode;
    // Gets one entry from the source's hit and one from the target's, and Detonate releases them
    // together.
    std::vector<ViewHold> _impactEnds;
};

class BombDoubledCombination final : public DoubledExplosionCombination {
public:
    BombDoubledCombination(
        ChipComponent& source, Engine::Ref<ChipComponent> target, BombDoubledCombinationProvider& provider)
        : DoubledExplosionCombination(source, target, provider)
        , _provider(provider)
    {
    }

private:
    void PlanExplosion(ExplosionLogic& explosion, Engine::Vector2Int center) override
    {
        explosion.ScheduleSquareImpact(center, _provider.ExplosionOffset, _provider.ImpactType);
    }

    // The same provider as the base holds, kept under its own type to reach the fields for the
    // square.
    BombDoubledCombinationProvider& _provider;
};

class RainbowDoubledCombination final : public DoubledExplosionCombination {
public:
    RainbowDoubledCombination(
        ChipComponent& source, Engine::Ref<ChipComponent> target, RainbowDoubledCombinationProvider& provider)
        : DoubledExplosionCombination(source, target, provider)
        , _provider(provider)
    {
    }

private:
    void PlanExplosion(ExplosionLogic& explosion, Engine::Vector2Int center) override
    {
        // A radius in place of the bomb's square offset; the immediate radius below is used only
        // later, at the detonation.
        explosion.ScheduleRadiusImpact(center, _provider.ExplosionRadius, _provider.ImpactType);
    }
    float GetImmediateRadius() const override { return _provider.ExplosionImmediateRadius; }

    RainbowDoubledCombinationProvider& _provider;
};

}
