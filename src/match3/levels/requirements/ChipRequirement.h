/*
 * Holds the settings that goals about chips share; the instances read them by reference and keep
 * the counting to themselves.
 */
#pragma once

#include "match3/board/BoardOrders.h"
#include "match3/board/chip/ChipTag.h"
#include "match3/levels/requirements/CountedRequirement.h"

namespace Morvane::Match3 {

/// A goal about chips with a tag.
class ChipRequirement : public CountedRequirement {
public:
    static void Describe(Engine::TypeBuilder<ChipRequirement>& type);

    const Engine::AssetRef<ChipTag>& GetRequiredChipTag() const { return _requiredChipTag; }
    const ChipGenerationHandlerOrder& GetChipGenerationHandlerOrder() const { return _chipGenerationHandlerOrder; }

private:
    // Compared both with the tags of chips and with what producers make.
    Engine::AssetRef<ChipTag> _requiredChipTag;
    // Handed over when the instance subscribes to generated chips.
    ChipGenerationHandlerOrder _chipGenerationHandlerOrder;
};

}
