#pragma once

#include "core/app/BaseScriptableObject.h"
#include "match3/levels/LevelReference.h"

namespace Morvane::Match3 {

/// A name for a level that designers can hand on.
class LevelReferenceAsset final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<LevelReferenceAsset>& type);

    const LevelReference& GetLevelRef() const { return _level; }

private:
    LevelReference _level;
};

}
