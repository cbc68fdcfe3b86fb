#pragma once

#include "match3/levels/requirements/CountedRequirementInstance.h"

namespace Morvane::Match3 {

class HiddenObject;

/// Counts what was found, out of all that the level hides.
class HiddenObjectRequirementInstance final : public CountedRequirementInstance {
public:
    using CountedRequirementInstance::CountedRequirementInstance;

    int GetRequiredCount() const override { return _hiddenObjectsAdded; }

    /// The object counts, and leaves the board, when everybody has let go.
    Engine::Event<HiddenObject&, Core::Hold& /*counting*/> Releasing;

    void InjectDependencies(Core::DependencyContainer& container) override;

private:
    void OnHiddenObjectAdded(HiddenObject& hiddenObject);
    void OnHiddenObjectReleased(HiddenObject& hiddenObject, Core::Hold& released);

    int _hiddenObjectsAdded = 0;
};

}
