/*
 * Puts a page for steering the game clock on the developers' cheat panel. Enabling adds the drawer
 * to the panel on the same object, under the category set in content and tied to this enabled
 * phase. Each drawing reads the clock, and the buttons write straight back to it.
 */
#include "core/util/TimeScaleCheats.h"

#include "core/app/services/TimeSystem.h"
#include "engine/Clock.h"
#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(TimeScaleCheats);

void TimeScaleCheats::Describe(Engine::TypeBuilder<TimeScaleCheats>& type)
{
    type.Field("_category", &TimeScaleCheats::_category);
}

void TimeScaleCheats::OnEnabled()
{
    GetObject().Get<CheatPanel>()->AddDrawer(_category, { WhileEnabled(this), &TimeScaleCheats::DrawCheats });
}

void TimeScaleCheats::DrawCheats(Engine::DebugPage& page)
{
    // Both buttons work from this one reading; at 0, halving and doubling change nothing, and only
    // Reset leads back.
    const float scale = Engine::Clock::GetScale();
    page.Space(0.5f);
    page.Row([&] {
        page.Label(Engine::FormatText("Time scale: {0:0.0000}", scale));
        if (page.Button("Reset"))
            Engine::Clock::SetScale(1);
        if (page.Button("-"))
            Engine::Clock::SetScale(scale / 2);
        if (page.Button("+"))
            Engine::Clock::SetScale(scale * 2);
    });
    page.Row([&] {
        page.Label(Engine::FormatText("Clock: {0}", TimeSystem::GetNow()));
        if (page.Button("+1 hour"))
            Engine::Clock::MoveForward(Engine::TimeSpan(Engine::TimeSpan::TicksPerHour));
        if (page.Button("+1 day"))
            Engine::Clock::MoveForward(Engine::TimeSpan(Engine::TimeSpan::TicksPerDay));
    });
    page.Space(0.5f);
}

}
