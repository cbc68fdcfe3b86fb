/*
 * Holds a plain list of tags, given at construction or through the described field, and hands it
 * out read-only. ChipTagSynchronizer searches it by name.
 */
#pragma once

#include "match3/board/chip/ChipTagSet.h"

namespace Morvane::Match3 {

/// Lists every chip tag of the game.
class ChipTagContainer final : public Engine::Asset {
public:
    explicit ChipTagContainer(std::vector<ChipTagSet::Tag> tags = {})
        : _objects(std::move(tags))
    {
    }
    static void Describe(Engine::TypeBuilder<ChipTagContainer>& type);

    const std::vector<ChipTagSet::Tag>& GetTags() const { return _objects; }

private:
    std::vector<ChipTagSet::Tag> _objects;
};

}
