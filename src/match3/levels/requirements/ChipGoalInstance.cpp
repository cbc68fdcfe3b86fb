/*
 * Gathers the helper templates that fit a chip goal and puts them into one composite helper. It
 * looks at the matching chips on the board first, then at the goal's default, then at chips that
 * produce the required kind.
 */
#include "match3/levels/requirements/ChipGoalInstance.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/util/ListUtils.h"
#include "match3/board/GridSystem.h"
#include "match3/board/chip/ChipComponentSettings.h"
#include "match3/board/chip/ChipProducerByImpact.h"
#include "match3/levels/requirements/ChipStack.h"
#include "match3/levels/requirements/CompositeRequirementHelper.h"

namespace Morvane::Match3 {

void ChipGoalInstance::InjectDependencies(Core::DependencyContainer& container)
{
    ChipRequirementInstance::InjectDependencies(container);
    container.Resolve(_gridSystem);
}

Engine::Ref<RequirementHelper> ChipGoalInstance::FindHelperChild()
{
    std::vector<Engine::Ref<Engine::SceneObject>> templates;
    const auto add = [&](const Engine::Ref<Engine::SceneObject>& found) {
        // Searches may come back empty, and the same template may be found twice; neither adds an
        // entry.
        if (found)
            Core::ListUtils::AddUnique(templates, found);
    };
    add(FindHelperTemplate([this](const ChipComponent& chip) {
        return IsRequirementChip(chip) ? chip.GetSettings().GetHelper() : nullptr;
    }));
    // Has to come before the search for producers, whose template would otherwise keep the default
    // out.
    if (templates.empty())
        add(GetBaseRequirement().GetDefaultHelper());
    add(FindHelperTemplate([this](const ChipComponent& chip) {
        // A producer need not carry the required tag itself; what it produces decides.
        const auto producer = chip.GetObject().Get<ChipProducerByImpact>();
        return producer && producer->GetProducingChipTag() == GetRequiredChipTag() ? producer->GetHelper() : nullptr;
    }));
    // No composite object is created when there is nothing to put in it.
    if (templates.empty())
        return nullptr;
    auto& helper = GetInstantiator().InstantiateComponentOnNewGameObject<CompositeRequirementHelper>();
    helper.Create(templates);
    return helper;
}

template <class GetHelper>
Engine::Ref<Engine::SceneObject> ChipGoalInstance::FindHelperTemplate(const GetHelper& getHelper) const
{
    // The first chip that yields a template ends the search. The getter runs once as the test and
    // again for the result, so it must have no side effects.
    for (const auto& cell : _gridSystem->GetCells())
        if (const auto chip =
                FindInStack(*cell, StackPart::Whole, [&](const auto& each) { return bool(getHelper(each)); }))
            return getHelper(*chip);
    return nullptr;
}

}
