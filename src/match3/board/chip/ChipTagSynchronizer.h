#pragma once

#include "core/state/ISynchronizer.h"
#include "match3/board/chip/ChipTagContainer.h"

namespace Morvane::Match3 {

/// Layouts name a chip tag by its asset, and a set of tags as `{ "ChipTags": ["Red", "Blue"] }`.
class ChipTagSynchronizer final : public Core::ISynchronizer<ChipTagSet::Tag>,
                                  public Core::ISynchronizer<std::vector<ChipTagSet::Tag>> {
public:
    using Tags = std::vector<ChipTagSet::Tag>;

    explicit ChipTagSynchronizer(Engine::AssetRef<ChipTagContainer> container)
        : _container(std::move(container))
    {
    }

    std::unique_ptr<Core::Node> Serialize(const ChipTagSet::Tag& tag) override;
    /// Throws for a tag that the game does not have.
    void Deserialize(const Core::Node& node, ChipTagSet::Tag& tag) override;

    std::unique_ptr<Core::Node> Serialize(const Tags& tags) override;
    void Deserialize(const Core::Node& node, Tags& tags) override;

private:
    Engine::AssetRef<ChipTagContainer> _container;
};

}
