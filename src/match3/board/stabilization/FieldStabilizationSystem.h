#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/OrderedEvent.h"
#include "core/app/general/Token.h"
#include "engine/Asset.h"
#include "engine/Event.h"
#include "engine/Routine.h"

#include <span>
#include <string>
#include <vector>

namespace Morvane::Core {
class DebugStatesSystem;
class GameControlsContext;
class GameControlsMode;
class GameControlsSystem;
}

namespace Morvane::Match3 {

class IFieldDestabilizer;
struct FieldStabilizationOrder;

/// Knows whether the board has settled. It unsettles at once, inside the call that caused it; it settles in the late
/// update, and then its handlers run in their order until one of them makes the board move again.
class FieldStabilizationSystem final : public Core::BaseBehaviour,
                                       public Core::IInjectable,
                                       public Core::IInitable,
                                       public Core::IDisposable {
public:
    using Destabilizer = Engine::Ref<IFieldDestabilizer>;

    static void Describe(Engine::TypeBuilder<FieldStabilizationSystem>& type);

    void AddDestabilizer(const Destabilizer& destabilizer);
    void RemoveDestabilizer(const Destabilizer& destabilizer);

    bool IsFieldStable() const { return _isFieldStable; }
    /// Whether everything else than these has come to rest.
    bool IsStableExcept(std::span<const Destabilizer> ignored) const;
    void AddStabilizationHandler(const Engine::Handler<>& handler, const FieldStabilizationOrder& order);
    void RemoveStabilizationHandler(const Engine::Handler<>& handler);
    Engine::Event<> FieldDestabilized;

    // Told by the destabilizers
    void OnDestabilized(IFieldDestabilizer& source);
    void OnStabilized() { _isDirty = true; }

    /// Ends at once on a settled board, else in the frame after the pass that has reached this order.
    Engine::Routine WaitForStability(FieldStabilizationOrder order);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;

    void Watch(IFieldDestabilizer& destabilizer);
    bool AreAllStable();
    void SetStable();
    void SetUnstable();
    void WriteDebugState(std::string& text);

    Engine::AssetRef<Core::GameControlsMode> _gameMode; ///< on while the board is settled

    Engine::Ref<Core::DebugStatesSystem> _debugStatesSystem;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Core::GameControlsContext> _controlsContext;
    Core::Token _mode;

    std::vector<Destabilizer> _watched; ///< those that may be unstable
    bool _isDisposed = false;
    bool _isFieldStable = true;
    bool _isDirty = false; ///< to be judged in the next late update
    Core::OrderedEvent<> _stabilized;
};

}
