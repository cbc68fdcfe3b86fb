#pragma once

#include "core/state/ISynchronizable.h"
#include "core/util/KeyValueList.h"
#include "engine/Ref.h"
#include "match3/rules/generation/GenerationStage.h"

namespace Morvane::Core {
class ICustomRandom;
}

namespace Morvane::Match3 {

class ChipComponent;
class LevelBuilderOriginsFactory;

/// Chip templates, each with its share among them.
using ChipWeights = Core::KeyValueList<Engine::Ref<ChipComponent>, int>;

/// One of them by its weight; none when there are none. Without a source the draw follows no seed.
Engine::Ref<ChipComponent> DrawChip(const ChipWeights& weights, const Engine::Ref<Core::ICustomRandom>& random = {});
/// Those without any of the tags.
ChipWeights FilterChips(const ChipWeights& weights, const ForbiddenChipTags& notAllowed);

/// Their form in a layout: `{ "Items": [ { "OriginId": 10, "Value": 1 } ] }`.
class ChipWeightsLayout final : public Core::ISynchronizable {
public:
    ChipWeightsLayout(ChipWeights& weights, const LevelBuilderOriginsFactory& origins)
        : _weights(weights)
        , _origins(origins)
    {
    }

    void Sync(Core::State& state) override;

private:
    ChipWeights& _weights;
    const LevelBuilderOriginsFactory& _origins;
};

/// A chip's template by its number in the layout.
Engine::Ref<ChipComponent> FindChipOrigin(const LevelBuilderOriginsFactory& origins, int id);

}
