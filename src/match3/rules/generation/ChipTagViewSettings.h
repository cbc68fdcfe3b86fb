#pragma once

#include "core/util/KeyValueList.h"
#include "match3/board/chip/ChipTagSet.h"

namespace Morvane::Engine {
class SceneObject;
}

namespace Morvane::Match3 {

class ChipComponent;

/// The small pictures by which a generator announces special chips.
class ChipTagViewSettings final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<ChipTagViewSettings>& type);

    /// Template for the first of the chip's tags that has one; none for ordinary chips.
    Engine::Ref<Engine::SceneObject> FindView(const ChipComponent& chip) const;

private:
    Core::KeyValueList<ChipTagSet::Tag, Engine::Ref<Engine::SceneObject>> _chipTagViews;
};

}
