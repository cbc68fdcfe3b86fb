#include "match3/rules/matching/MatchSpecialImpactController.h"

#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/Renderer.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/presentation/ChipAnimatorController.h"
#include "match3/presentation/ChipPresenter.h"
#include "match3/rules/matching/Match.h"
#include "match3/rules/matching/MatchCreationAssetSpecialChip.h"
#include "match3/rules/matching/MatchSystem.h"

namespace Morvane::Match3 {

MatchSpecialImpactController::MatchSpecialImpactController(MatchSystem& system, ChipComponent& specialChip,
    Engine::Ref<CellComponent> cellOfReplacedChip, const MatchCreationAssetSpecialChip& settings,
    ImpactTypeRef replaceType)
    : _system(system)
    , _specialChip(specialChip)
    , _cellOfReplacedChip(cellOfReplacedChip)
    , _settings(settings)
    , _replaceType(std::move(replaceType))
{
}

const ImpactPriority& MatchSpecialImpactController::GetPriority() const { return _settings.ImpactPriority; }

void MatchSpecialImpactController::Begin(const Match& match)
{
    for (const auto& chip : match.GetChips())
        if (chip)
            chip->Impacts.AddController(*this);
    ShowAppearance();
}

/// The chip is out of the player's reach until its view has appeared; one without such a state is there at once.
void MatchSpecialImpactController::ShowAppearance()
{
    const auto view = _specialChip->GetPresenter();
    if (!view)
        return;
    auto& object = view->GetViewObject();
    if (_settings.MatchEffect)
        _system.GetInstantiator().Instantiate(
            *_settings.MatchEffect, _specialChip->GetTransform().GetPosition(), &object);
    if (const auto presenter = object.Get<ChipPresenter>())
        _sorting = presenter->PushSorting(_settings.SpecialChipSortingLayer, 0);

    const auto animator = object.GetInChildren<ChipAnimatorController>();
    if (!animator || _settings.SpecialChipExitState.empty() || !view->SetTrigger(_settings.SpecialChipTrigger))
        return;
    _specialChip->GetStatus().HandleBlock(BlockStatus::Blocked, _settings.BlockReason);
    object.GetTransform().SetLocalScale({});
    animator->StateEntered.Add(_settings.SpecialChipExitState,
        { object, [&object] { object.GetTransform().SetLocalScale(Engine::Vector3::One()); } });
    const Engine::Handler<> release { *_specialChip, [chip = _specialChip, reason = _settings.BlockReason] {
                                         chip->GetStatus().HandleBlock(BlockStatus::Free, reason);
                                     } };
    animator->AnimationEvent.Add(_settings.SpecialChipCreationCompleteEvent, release);
    animator->StateExited.Add(_settings.SpecialChipExitState, release);
}

IImpactController::Answer MatchSpecialImpactController::OnImpact(
    ChipComponent& chip, const ImpactTypeRef&, Core::Hold& impactEnd)
{
    if (_cellOfReplacedChip && chip.GetContainerCell() == _cellOfReplacedChip) {
        _replacedImpactEnd = impactEnd.Lock();
        return Answer::Continue;
    }
    if (!chip.Impacts.IsTotallyConsumed())
        return Answer::Continue;
    _flyingChips.push_back({ chip, impactEnd.Lock() });
    Fly(chip);
    return Answer::Exclusive;
}

/// The flight keeps this object alive.
void MatchSpecialImpactController::Fly(ChipComponent& chip)
{
    ++_flights;
    Engine::Tweens::After(_system, _settings.MovingTime, { *this, [self = shared_from_this()] { self->OnLanded(); } });
    if (!chip.GetPresenter() || !_specialChip)
        return;
    auto& view = chip.GetPresenter()->GetViewObject();
    const auto renderers = view.GetAllInChildren<Engine::Renderer>();
    Engine::Tweens::Move(view.GetTransform(), _specialChip->GetTransform().GetPosition(), _settings.MovingTime)
        .SetEasing(_settings.MovingEasing)
        .WhenStepped({ view, [renderers, flashing = _settings.FlashingEasing](float part) {
                          for (const auto& renderer : renderers)
                              if (renderer)
                                  renderer->Values.Set("_FlashAmount", flashing.Evaluate(part));
                      } });
}

void MatchSpecialImpactController::OnLanded()
{
    if (--_flights > 0)
        return;
    for (auto& [chip, impactEnd] : std::exchange(_flyingChips, {})) {
        if (chip) {
            if (const auto view = chip->GetPresenter())
                view->GetViewObject().SetActive(false);
            chip->Impacts.TryExecuteNextControllers(*this, _replaceType, impactEnd);
        }
        impactEnd.Release();
    }
    _sorting.clear();
    if (_replacedImpactEnd)
        _replacedImpactEnd.Release();
}

}
