/*
 * Gives a generator its visible reactions to what it produces. Once the board is full, the
 * generator collects special chips from its rules, the settings find a tag with a picture for a
 * chip, and a points presenter chosen by the chip count receives the picture templates. Later, a
 * chip coming out of the generator fires the animator's trigger.
 */
#include "match3/rules/generation/BonusGeneratorPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/rules/generation/ChipTagViewSettings.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/generation/GeneratorComponent.h"
#include "match3/rules/generation/PointsPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BonusGeneratorPresenter);

void BonusGeneratorPresenter::Describe(Engine::TypeBuilder<BonusGeneratorPresenter>& type)
{
    type.Field("_generator", &BonusGeneratorPresenter::_generator)
        .Field("_animator", &BonusGeneratorPresenter::_animator)
        .Field("_generateTrigger", &BonusGeneratorPresenter::_generateTrigger)
        .Field("_pointsSet", &BonusGeneratorPresenter::_pointsSet);
}

void BonusGeneratorPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_generationSystem);
    _chipTagViewSettings = container.ResolveOptional<ChipTagViewSettings>();
}

void BonusGeneratorPresenter::Init()
{
    _generator->ChipGenerated.Add(this, &BonusGeneratorPresenter::OnChipGenerated);
    // The handler runs inside this call when the board is full already, so the settings that
    // ShowSpecialChips reads must be injected before Init.
    _generationSystem->AddFieldGeneratedHandler({ this, &BonusGeneratorPresenter::ShowSpecialChips });
}

void BonusGeneratorPresenter::OnChipGenerated()
{
    if (_animator && !_generateTrigger.empty())
        _animator->SetTrigger(_generateTrigger);
}

/// One picture for each kind.
void BonusGeneratorPresenter::ShowSpecialChips()
{
    std::vector<Engine::Ref<ChipComponent>> chips;
    _generator->FindSpecialChips(chips);
    // The key counts the chips found, before those without a picture are left out: three chips,
    // one of them without a tag, still select the presenter for 3 and give it at most two views.
    const auto points = _pointsSet.GetOrDefault(int(chips.size()));
    if (chips.empty() || !points || !_chipTagViewSettings)
        return;
    points->GetObject().SetActive(true);
    ChipTagSet shown(AbstractTags::Allowed);
    std::vector<Engine::Ref<Engine::SceneObject>> views;
    for (const auto& chip : chips) {
        const auto tag = _chipTagViewSettings->FindTag(*chip);
        if (!tag || chip->GetTags().GetOwnTags().FindFirstOf(shown))
            continue;
        views.push_back(_chipTagViewSettings->GetView(tag));
        shown.Add(tag);
    }
    points->Activate(views);
}

}
