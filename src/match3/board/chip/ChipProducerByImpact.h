#pragma once

#include "core/app/BaseBehaviour.h"
#include "match3/board/chip/ChipTag.h"

namespace Morvane::Match3 {

/// Says that a chip produces others when it is hit, so that goals for those can point at it.
class ChipProducerByImpact final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<ChipProducerByImpact>& type);

    const Engine::AssetRef<ChipTag>& GetProducingChipTag() const { return _producingChipTag; }
    /// Template of the goal's helper.
    Engine::Ref<Engine::SceneObject> GetHelper() const { return _helper; }

private:
    Engine::AssetRef<ChipTag> _producingChipTag;
    Engine::Ref<Engine::SceneObject> _helper;
};

}
