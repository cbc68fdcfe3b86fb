/*
 * Makes the source's missile set off a line breaker where it lands. The orientation is taken from
 * the target chip at construction; on landing, two opposite rays are scheduled and handed to a
 * presentation. The rays strike once the presentation has let go of their start, and the base
 * waits for them as waves.
 */
#include "match3/specials/FireworkLineBreakerCombination.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/specials/LineBreakerLogic.h"
#include "match3/specials/LineBreakingComponent.h"
#include "match3/specials/LineBreakingSettings.h"

namespace Morvane::Match3 {

REGISTER_TYPE(FireworkLineBreakerCombination);

FireworkLineBreakerCombination::FireworkLineBreakerCombination(
    ChipComponent& source, Engine::Ref<ChipComponent> target, FireworkLineBreakerCombinationProvider& provider)
    : FireworkCombination(source, target, provider)
    , _provider(provider)
    , _isHorizontal(target->GetObject().Get<LineBreakingComponent>()->GetType() ==
          LineBreakingComponent::LineBreakerType::Horizontal)
{
}

/// Keeps the presentation, which outlives the combination, until all its rays are done.
static Engine::Routine Show(std::shared_ptr<LineMissilesPresentation> missiles,
    std::vector<LineMissilesPresentation::RayStart> rays, ViewHold performImpacts)
{
    // Has no action of its own; it exists so that the routine can wait until the presentation
    // releases its hold.
    Core::DeferredInvocation end([] { });
    co_await missiles->Launch(std::move(rays), std::move(performImpacts), ViewHold(*missiles, end.Start()));
    co_await Engine::Finished(end);
}

void FireworkLineBreakerCombination::OnLanded(CellComponent& cell)
{
    const auto& settings = _provider.LineBreakingSettings;
    std::vector<LineMissilesPresentation::RayStart> rays;
    // A horizontal breaker sends rays right and left, a vertical one up and down, both from the
    // landing cell.
    for (const auto direction : { _isHorizontal ? BreakingDirection::Right : BreakingDirection::Up,
             _isHorizontal ? BreakingDirection::Left : BreakingDirection::Down }) {
        const auto ray = Create<LineBreakerLogic>(settings);
        ray->ScheduleImpact(cell.GetGridPosition(), direction,
            _isHorizontal ? settings->HorizontalImpactType : settings->VerticalImpactType);
        // Has to happen during OnLanded, while the missile still counts as Started; otherwise the
        // combination could be over before the rays strike.
        WaitFor(ray);
        rays.push_back({ ray, cell.GetTransform().GetPosition() });
    }
    const auto missiles = Create<LineMissilesPresentation>(settings);
    // The rays are captured by copy, as this may run after OnLanded has returned.
    auto start = Core::Defer([rays] {
        for (const auto& [ray, position] : rays)
            ray->PerformImpacts();
    });
    _provider.Start(Show(missiles, rays, ViewHold(*missiles, start)));
    // Gives up the local hold last: if the presentation keeps none, the rays strike right here.
    start.Release();
}

}
