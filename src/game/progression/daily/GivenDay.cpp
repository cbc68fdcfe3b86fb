/*
 * Tells whether the day last begun has passed, and draws its beginning back if that turns out to
 * lie in the future.
 */
#include "game/progression/daily/GivenDay.h"

#include "core/app/services/TimeSystem.h"
#include "core/state/State.h"

#include <string>

namespace Morvane::Game {

bool GivenDay::IsOver() const
{
    const auto today = Core::TimeSystem::GetToday();
    return today > _begin.GetDate() && today != _ahead.GetDate();
}

void GivenDay::Begin() { _begin = Core::TimeSystem::GetNow(); }

void GivenDay::Sync(Core::State& state, std::string_view id)
{
    state.Sync(id, _begin);
    state.Sync(std::string(id) + "Ahead", _ahead, Engine::DateTime());
    // With a clock 10 days fast, a day may begin on the 20th; once the clock is put right to the
    // 10th, the 20th is kept in _ahead, so IsOver refuses that date when it really comes.
    if (const auto now = Core::TimeSystem::GetNow(); _begin > now) {
        _ahead = _begin;
        _begin = Core::TimeSystem::DrawBack(_begin, now);
    }
}

}
