#pragma once

#include "core/app/di/IInjectable.h"
#include "core/util/CheatPanel.h"

namespace Morvane::Game {

class LocalSessionManager;
class Match3SessionIdProvider;

/// Tells developers an id by which they find this game in the analytics.
class SessionIdCheatPanel : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SessionIdCheatPanel>& type);

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;

private:
    void OnEnabled() override;
    void DrawCheats(Engine::DebugPage& page);
    virtual std::string GetLabel() const = 0;

    Core::CheatPanel::Category _category;

    Engine::Ref<Core::CheatPanel> _cheatPanel;
};

/// That of the player's session.
class LocationSessionIdCheatPanel final : public SessionIdCheatPanel {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    std::string GetLabel() const override;

    Engine::Ref<LocalSessionManager> _sessions;
};

/// That of the attempt at a level.
class Match3SessionIdCheatPanel final : public SessionIdCheatPanel {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    std::string GetLabel() const override;

    Engine::Ref<Match3SessionIdProvider> _attempt;
};

}
