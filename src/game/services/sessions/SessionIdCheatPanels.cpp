/*
 * Puts a line with an id on the cheat panel. The base class adds a drawer when it is enabled, and
 * the drawer asks the derived class for its text at each drawing, so the line follows an id that
 * changes. One derived class takes the id from the session manager, the other from the provider
 * for the match-3 attempt.
 */
#include "game/services/sessions/SessionIdCheatPanels.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/services/levels/Match3SessionIdProvider.h"
#include "game/services/sessions/LocalSessionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(LocationSessionIdCheatPanel);
REGISTER_TYPE(Match3SessionIdCheatPanel);

void SessionIdCheatPanel::Describe(Engine::TypeBuilder<SessionIdCheatPanel>& type)
{
    type.Field("_category", &SessionIdCheatPanel::_category);
}

void SessionIdCheatPanel::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_cheatPanel); }

void SessionIdCheatPanel::OnEnabled()
{
    _cheatPanel->AddDrawer(_category, { WhileEnabled(this), &SessionIdCheatPanel::DrawCheats });
}

void SessionIdCheatPanel::DrawCheats(Engine::DebugPage& page) { page.Label(GetLabel()); }

void LocationSessionIdCheatPanel::InjectDependencies(Core::DependencyContainer& container)
{
    // The base resolves the panel that OnEnabled uses, so an override that left this call out
    // would have nowhere to draw.
    SessionIdCheatPanel::InjectDependencies(container);
    container.Resolve(_sessions);
}

std::string LocationSessionIdCheatPanel::GetLabel() const { return "Location Session Id: " + _sessions->GetGuid(); }

void Match3SessionIdCheatPanel::InjectDependencies(Core::DependencyContainer& container)
{
    SessionIdCheatPanel::InjectDependencies(container);
    container.Resolve(_attempt);
}

std::string Match3SessionIdCheatPanel::GetLabel() const { return "Match-3 Session Id: " + _attempt->GetGuid(); }

}
