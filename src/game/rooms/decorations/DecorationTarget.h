#pragma once

#include "engine/Routine.h"
#include "game/rooms/decorations/IDecorated.h"

#include <string>

namespace Morvane::Core {
class DependencyContainer;
}

namespace Morvane::Game {

/// What a button or a step decorates: the room where the player is, or the pet that lives there.
class DecorationTarget final {
public:
    enum class Kind { Room, Pet };

    explicit DecorationTarget(Kind kind)
        : _kind(kind)
    {
    }

    void InjectDependencies(Core::DependencyContainer& container);

    Kind GetKind() const { return _kind; }
    IDecorated& Get() const;
    /// For the log: "Current room Kitchen".
    std::string GetDescription() const;
    /// Once the player has arrived in the room to which he is on his way.
    Engine::Routine Decorate() const;

private:
    Kind _kind;
    Engine::Ref<RoomsManager> _roomsManager;
    Engine::Ref<PetManager> _petManager;
};

}
