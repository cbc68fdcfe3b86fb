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

    /// The first of the chip's tags that has a picture; none for ordinary chips.
    ChipTagSet::Tag FindTag(const ChipComponent& chip) const;
    /// The picture's template.
    Engine::Ref<Engine::SceneObject> GetView(const ChipTagSet::Tag& tag) const
    {
        return _chipTagViews.GetOrDefault(tag);
    }

private:
    Core::KeyValueList<ChipTagSet::Tag, Engine::Ref<Engine::SceneObject>> _chipTagViews;
};

}
