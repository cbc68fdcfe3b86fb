#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/EventId.h"

namespace Morvane::Game {

class ExecutionFSMController;

/// Tells the episode that is being played at home about a button.
class ExecutionFSMEventRaiser final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ExecutionFSMEventRaiser>& type);

    /// Nothing between two episodes.
    void Raise();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::AssetRef<Core::EventId> _eventId;

    Engine::Ref<ExecutionFSMController> _execution;
};

}
