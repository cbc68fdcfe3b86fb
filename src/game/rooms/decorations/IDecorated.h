#pragma once

#include "engine/Ref.h"
#include "game/rooms/decorations/DecorationController.h"

#include <algorithm>
#include <vector>

namespace Morvane::Game {

/// A room or the pet: what stands there can be decorated.
class IDecorated {
public:
    virtual ~IDecorated() = default;

    virtual const std::vector<Engine::Ref<DecorationController>>& GetDecorationControllers() const = 0;
    /// It can be decorated, and not much else, until the decorating-finished event.
    virtual void Decorate() = 0;

    /// None when it has no such thing.
    Engine::Ref<DecorationController> FindDecoration(const Engine::AssetRef<DecorationId>& id) const
    {
        const auto& all = GetDecorationControllers();
        const auto found = std::ranges::find(all, id, [](const auto& each) { return each->GetId(); });
        return found == all.end() ? nullptr : *found;
    }
};

}
