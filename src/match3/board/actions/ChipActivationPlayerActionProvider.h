/*
 * Declares the provider of tap actions: a list of activators on one side and the provider
 * interface for the collector on the other. Activators register themselves, and the collector asks
 * whether there are actions and has them appended to its list.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/actions/IPlayerActionProvider.h"

namespace Morvane::Match3 {

class ChipActivator;
class IMoveWeights;
class PlayerActionCollector;

/// Knows the chips that can be activated by a tap; their activators register here while that is so.
class ChipActivationPlayerActionProvider final : public Core::BaseBehaviour,
                                                 public Core::IInjectable,
                                                 public Core::IInitable,
                                                 public Core::IDisposable,
                                                 public IPlayerActionProvider {
public:
    void RegisterChipActivator(ChipActivator& activator);
    // Harmless for an activator that is not in the list.
    void UnregisterChipActivator(ChipActivator& activator);

    PlayerActionKind GetKind() const override { return PlayerActionKind::Activation; }
    // Also drops empty references from the list, so it changes state although it reads like a
    // plain question.
    bool HasPlayerActions(IMatchProbe& probe) override;
    // Appends to the given list and leaves what is already in it.
    void CollectPlayerActions(std::vector<std::shared_ptr<PlayerAction>>& actions) override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    Engine::Ref<PlayerActionCollector> _collector;
    Engine::Ref<IMoveWeights> _weights;
    // References that may become empty while still listed, so every pass over them has to check.
    std::vector<Engine::Ref<ChipActivator>> _chipActivators;
};

}
