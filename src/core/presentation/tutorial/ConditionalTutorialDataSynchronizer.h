/*
 * Declares the saved record of completed tutorials, which tutorial instances query and extend
 * through two public methods. The overrides are private, so they are reached through the
 * interfaces.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"

#include <string>
#include <vector>

namespace Morvane::Core {

class ConditionalTutorialData;
class SaveGroup;

/// Remembers which tutorials the player has seen.
class ConditionalTutorialDataSynchronizer final : public BaseBehaviour,
                                                  public IInjectable,
                                                  public IInitable,
                                                  public ISynchronizable {
public:
    bool IsDataCompleted(const ConditionalTutorialData& data) const;
    void SetDataCompleted(const ConditionalTutorialData& data);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Sync(State& state) override;

    // Searched from front to back on each query, and free of duplicates as far as SetDataCompleted
    // fills it.
    std::vector<std::string> _completedDataIds; ///< GUIDs
    Engine::Ref<SaveGroup> _saveGroup;
};

}
