#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/app/assets/AssetReference.h"
#include "engine/content/Template.h"
#include "match3/levels/LevelReference.h"

namespace Morvane::Match3 {

/// Which tutorial a level begins with.
class TutorialSelectionData final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<TutorialSelectionData>& type);

    const Match3::LevelReference& GetLevelReference() const { return _levelReference; }
    /// With the tutorial's state machine on its root.
    const Core::AssetReference<Engine::Template>& GetTutorialTemplate() const { return _tutorialTemplate; }

private:
    Match3::LevelReference _levelReference;
    Core::AssetReference<Engine::Template> _tutorialTemplate;
};

}
