/*
 * A cleanup requirement for a layer that decides for itself when it counts as reached or reaching,
 * and turns a change of the generators into an ordinary Changed notification through the OnChanged
 * that it inherits, so listeners need no separate event.
 */
#pragma once

#include "match3/mechanics/layers/LayerCleanupRequirementInstance.h"

namespace Morvane::Match3 {

class LevelStartNotifier;
class UnderlayGeneratorsProvider;

class GeneratedUnderlayRequirementInstance final : public LayerCleanupRequirementInstance {
public:
    using LayerCleanupRequirementInstance::LayerCleanupRequirementInstance;

    bool IsReached() const override;
    bool IsReaching() const override;
    void SetReached() override;

    void InjectDependencies(Core::DependencyContainer& container) override;

private:
    /// No more underlays will come.
    bool IsComplete() const;
    void OnGeneratorsChanged() { OnChanged(Requirement::ModificationType::Changed); }

    Engine::Ref<UnderlayGeneratorsProvider> _generators;
    Engine::Ref<LevelStartNotifier> _levelStartNotifier;
    bool _isForced = false;
};

}
