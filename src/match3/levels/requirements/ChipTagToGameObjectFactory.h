#pragma once

#include "core/util/KeyValueList.h"
#include "engine/Asset.h"
#include "match3/board/chip/ChipTag.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Engine {
class SceneObject;
}

namespace Morvane::Match3 {

/// Makes an object for chips of a kind: what flies to their goal, for instance.
class ChipTagToGameObjectFactory final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<ChipTagToGameObjectFactory>& type);

    /// None for a kind without a template.
    Engine::Ref<Engine::SceneObject> Create(const ChipTag& tag, Core::Instantiator& instantiator) const;

private:
    Core::KeyValueList<Engine::AssetRef<ChipTag>, Engine::Ref<Engine::SceneObject>> _presentersMap;
};

}
