/*
 * Gives a room button and a pet button the same behaviour: the subclasses only choose the kind of
 * target, while the base passes it the dependencies and runs its routine, keeping a handle to stop
 * it by.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "game/rooms/decorations/DecorationTarget.h"

namespace Morvane::Game {

/// For a button that lets the player decorate.
class DecorateUIController : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<DecorateUIController>& type);

    void Decorate();

protected:
    explicit DecorateUIController(DecorationTarget::Kind kind)
        : _target(kind)
    {
    }

private:
    // The target gets its dependencies only through this call, so it has to come before Decorate.
    void InjectDependencies(Core::DependencyContainer& container) override { _target.InjectDependencies(container); }

    DecorationTarget _target;
    Engine::RoutineHandle _decorating;
};

class DecorateRoomUIController final : public DecorateUIController {
public:
    DecorateRoomUIController()
        : DecorateUIController(DecorationTarget::Kind::Room)
    {
    }
};

class DecoratePetUIController final : public DecorateUIController {
public:
    DecoratePetUIController()
        : DecorateUIController(DecorationTarget::Kind::Pet)
    {
    }
};

}
