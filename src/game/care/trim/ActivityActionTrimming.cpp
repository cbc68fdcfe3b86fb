/*
 * Spawns the trimmer, waits until it has removed the tufts, and puts it away, with precise
 * collisions of the pet's body switched on meanwhile. The trimmer reports its progress through an
 * event, and the handler passes it on to a shared variable and to the bar. The search for work
 * points to the tuft nearest to the tool.
 */
#include "game/care/trim/ActivityActionTrimming.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "game/care/trim/Trimmer.h"
#include "game/care/trim/TrimmerController.h"
#include "game/pet/FluffController.h"
#include "game/pet/PetController.h"
#include "game/pet/PetFluffContainer.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionTrimming);

void ActivityActionTrimming::Describe(Engine::TypeBuilder<ActivityActionTrimming>& type)
{
    type.Base<CareStep>()
        .Field("trimmerTemplate", &ActivityActionTrimming::_trimmerTemplate)
        .Field("progressFloatVariable", &ActivityActionTrimming::_progressFloatVariable);
}

void ActivityActionTrimming::OnInject(Core::DependencyContainer& container)
{
    _progress = container.Resolve<Core::DataVariablesManager>()->GetVariableShared<float>(_progressFloatVariable);
}

Engine::Routine ActivityActionTrimming::ActionRoutine()
{
    co_await Begin();
    co_await Trim();
    co_await Complete();
}

Engine::Routine ActivityActionTrimming::Trim()
{
    // Kept in a field, so that OnDispose can drop it too when the step ends before the release
    // below.
    _precisedCollisions = GetPet().GetBody().EnablePrecisedCollisions();
    _tool = Spawn(*_trimmerTemplate).Get<TrimmerController>();
    SpawnBar();
    co_await _tool->Show();
    SpawnHint(*_tool);
    // Each report carries the whole ratio, not a difference, so joining late loses nothing.
    _tool->GetTrimmer().Progressed.Add(this, &ActivityActionTrimming::OnProgress);
    // With 200 tufts and one left the ratio is 0.995, which is not done yet.
    co_await Engine::Until([this] { return _tool->GetTrimmer().IsDone(); });
    co_await PutAway(_tool);
    _precisedCollisions.Release();
}

void ActivityActionTrimming::OnProgress(float progress)
{
    _progress->SetValue(progress);
    ShowProgress(progress);
}

/// The nearest tuft; before the first cut any will do.
std::optional<Engine::Vector2> ActivityActionTrimming::FindWork() const
{
    const auto& tufts = GetPet().GetObject().Get<PetFluffContainer>()->GetFluffs();
    // The test for an empty list must come before the search below: min_element would then give
    // the end, which must not be dereferenced.
    if (tufts.empty() || Bar.GetValue() == 0)
        return std::nullopt;
    const auto tool = _tool->GetUiTransformTarget().GetPosition().Flat();
    const auto place = [](const auto& tuft) { return tuft->GetTransform().GetPosition().Flat(); };
    // Squared lengths are enough to find the smallest, and save the root.
    return place(
        *std::ranges::min_element(tufts, {}, [&](const auto& tuft) { return (place(tuft) - tool).SquaredLength(); }));
}

}
