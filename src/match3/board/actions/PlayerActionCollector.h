#pragma once

#include "engine/Object.h"
#include "engine/Ref.h"
#include "match3/board/actions/IPlayerActionProvider.h"

#include <optional>

namespace Morvane::Match3 {

/// Asks all providers, in the order in which they registered, what the player could do. The board stays as it is.
class PlayerActionCollector final : public Engine::Object {
public:
    using Actions = std::vector<std::shared_ptr<PlayerAction>>;

    void RegisterPlayerActionProvider(IPlayerActionProvider& provider) { _providers.emplace_back(provider); }
    void UnregisterPlayerActionProvider(IPlayerActionProvider& provider);

    /// The probe must show the board as it stands.
    bool HasPlayerActions(IMatchProbe& probe) const;
    /// Of one kind, or of all.
    Actions CollectPlayerActions(std::optional<PlayerActionKind> kind = {}) const;

private:
    std::vector<Engine::Ref<IPlayerActionProvider>> _providers;
};

}
