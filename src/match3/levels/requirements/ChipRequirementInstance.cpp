/*
 * Connects a chip goal to the board: Init subscribes it to generated chips, and subclasses
 * override OnChipGenerated to act on them. The grid serves the search for helpers, which reads the
 * board as it is at the moment of the call.
 */
#include "match3/levels/requirements/ChipRequirementInstance.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/util/ListUtils.h"
#include "match3/board/GridSystem.h"
#include "match3/board/chip/ChipComponentSettings.h"
#include "match3/board/chip/ChipProducerByImpact.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/levels/requirements/ChipStack.h"
#include "match3/levels/requirements/CompositeRequirementHelper.h"
#include "match3/rules/generation/GenerationSystem.h"

namespace Morvane::Match3 {

void ChipRequirementInstance::InjectDependencies(Core::DependencyContainer& container)
{
    // The base resolves its own dependencies here; an override further down has to call this one
    // in turn.
    CountedRequirementInstance::InjectDependencies(container);
    container.Resolve(_generationSystem, _gridSystem);
}

void ChipRequirementInstance::Init()
{
    CountedRequirementInstance::Init();
    // The pointer names a virtual method, so the call lands in the override, such as the one in
    // ChipCleanupRequirementInstance.
    _generationSystem->AddChipGeneratedEventHandler(
        { this, &ChipRequirementInstance::OnChipGenerated }, GetChipRequirement().GetChipGenerationHandlerOrder());
}

bool ChipRequirementInstance::IsRequirementChip(const ChipComponent& chip) const
{
    return chip.GetTags().Has(*GetRequiredChipTag());
}

Engine::Ref<RequirementHelper> ChipRequirementInstance::FindHelperChild()
{
    // Holds two templates at most: one for the chips themselves or the default, and one for a
    // producer.
    std::vector<Engine::Ref<Engine::SceneObject>> templates;
    const auto add = [&](const Engine::Ref<Engine::SceneObject>& found) {
        if (found)
            Core::ListUtils::AddUnique(templates, found);
    };
    add(FindHelperTemplate([this](const ChipComponent& chip) {
        return IsRequirementChip(chip) ? chip.GetSettings().GetHelper() : nullptr;
    }));
    // If a matching chip on the board has named a helper, the default is left out; if none has, it
    // takes that place.
    if (templates.empty())
        add(GetBaseRequirement().GetDefaultHelper());
    add(FindHelperTemplate([this](const ChipComponent& chip) {
        // The component is missing on ordinary chips, hence the check before its tag is read.
        const auto producer = chip.GetObject().Get<ChipProducerByImpact>();
        return producer && producer->GetProducingChipTag() == GetRequiredChipTag() ? producer->GetHelper() : nullptr;
    }));
    // Reached without templates when neither the board nor the goal names a helper; callers then
    // get null.
    if (templates.empty())
        return nullptr;
    // One new object carries all templates found, so the caller deals with a single helper.
    auto& helper = GetInstantiator().InstantiateComponentOnNewGameObject<CompositeRequirementHelper>();
    helper.Create(templates);
    return helper;
}

template <class GetHelper>
Engine::Ref<Engine::SceneObject> ChipRequirementInstance::FindHelperTemplate(const GetHelper& getHelper) const
{
    // Looks through the whole stack of a cell, and in the order of the grid's cells, so with
    // several different helpers the earliest wins.
    for (const auto& cell : _gridSystem->GetCells())
        if (const auto chip =
                FindInStack(*cell, StackPart::Whole, [&](const auto& each) { return bool(getHelper(each)); }))
            return getHelper(*chip);
    return nullptr;
}

}
