#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "engine/Asset.h"
#include "engine/Event.h"

#include <vector>

namespace Morvane::Match3 {

class BlockReason;
class ChipComponent;
class ImpactType;

enum class BlockStatus { Free, Blocked };

/// Whether a chip is blocked, and what the player, the shuffle and impacts may do with it right now.
class ChipStatusController final : public Core::BaseBehaviour, public Core::IInitable {
public:
    using Reason = Engine::AssetRef<BlockReason>;

    static void Describe(Engine::TypeBuilder<ChipStatusController>& type);

    /// The chip is blocked as long as any reason holds.
    bool IsBlocked() const { return !_blockReasons.empty(); }
    void HandleBlock(BlockStatus status, const Reason& reason);
    const std::vector<Reason>& GetBlockReasons() const { return _blockReasons; }
    /// True when it is blocked now.
    Engine::Event<bool> BlockStatusChanged;

    /// Only some reasons stop chips from falling.
    bool CanFall() const;
    bool CanBeMoved() const;
    bool CanBeShuffled() const;
    bool CanBeTapped() const;
    bool CanBeImpacted(const ImpactType& type) const;

private:
    void Init() override { _blockReasons.clear(); }
    ChipComponent& GetChip() const { return _chip ? *_chip : FindChip(); }
    ChipComponent& FindChip() const;

    std::vector<Reason> _canFallBlockReasons;
    std::vector<Reason> _blockReasons;
    mutable ChipComponent* _chip = nullptr; ///< on the same object
};

}
