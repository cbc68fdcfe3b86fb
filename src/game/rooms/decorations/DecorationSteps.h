#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/fsm/FsmStep.h"
#include "game/rooms/decorations/DecorationTarget.h"

namespace Morvane::Game {

/// A step that has something to do with the decorations of the room or of the pet.
class DecorationStep : public Engine::FsmStep, public Core::IInjectable {
protected:
    explicit DecorationStep(DecorationTarget::Kind kind)
        : Target(kind)
    {
    }
    void InjectDependencies(Core::DependencyContainer& container) override { Target.InjectDependencies(container); }

    void LogMissing(const DecorationId& decoration) const;

    DecorationTarget Target;
};

/// The player can decorate.
class StartDecorateStep : public DecorationStep {
protected:
    using DecorationStep::DecorationStep;

private:
    void OnEnter() override { FinishAfter(Target.Decorate()); }
};

/// The player chooses the look of one thing. It is remembered by a commit step.
class DecorateStep : public DecorationStep {
public:
    static void Describe(Engine::TypeBuilder<DecorateStep>& type);

protected:
    using DecorationStep::DecorationStep;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::AssetRef<DecorationId> _decoration;
    Core::GameControlsModeRef _decoratingMode;
    Engine::AssetRef<DataVariableDecoratingType> _decoratingTypeVariable;
    Engine::AssetRef<DecoratingTypeId> _decoratingTypeId;

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
};

class ActivityActionStartDecorateRoom final : public StartDecorateStep {
public:
    ActivityActionStartDecorateRoom()
        : StartDecorateStep(DecorationTarget::Kind::Room)
    {
    }
};

class ActivityActionStartDecoratePet final : public StartDecorateStep {
public:
    ActivityActionStartDecoratePet()
        : StartDecorateStep(DecorationTarget::Kind::Pet)
    {
    }
};

class ActivityActionDecorateRoom final : public DecorateStep {
public:
    ActivityActionDecorateRoom()
        : DecorateStep(DecorationTarget::Kind::Room)
    {
    }
};

class ActivityActionDecoratePet final : public DecorateStep {
public:
    ActivityActionDecoratePet()
        : DecorateStep(DecorationTarget::Kind::Pet)
    {
    }
};

/// Remembers the look that the room shows now. What stands in another room gets a fixed one.
class ActivityActionDecorateRoomCommit final : public DecorationStep {
public:
    ActivityActionDecorateRoomCommit()
        : DecorationStep(DecorationTarget::Kind::Room)
    {
    }
    static void Describe(Engine::TypeBuilder<ActivityActionDecorateRoomCommit>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::AssetRef<DecorationId> _decoration;
    int _skinIndex = 1;

    Engine::Ref<DecorationsManager> _decorationsManager;
};

/// Remembers the look that the pet shows now.
class ActivityActionDecoratePetCommit final : public DecorationStep {
public:
    ActivityActionDecoratePetCommit()
        : DecorationStep(DecorationTarget::Kind::Pet)
    {
    }
    static void Describe(Engine::TypeBuilder<ActivityActionDecoratePetCommit>& type);

private:
    void OnEnter() override;

    Engine::AssetRef<DecorationId> _decoration;
};

}
