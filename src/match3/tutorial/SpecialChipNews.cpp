/*
 * Points out the special chips that can be activated, until the player has activated one.
 * Stabilization of the field and changes of the activity control both lead to Update, which
 * searches the board afresh and starts or stops the teaching. _isTeaching makes repeated starts
 * and stops harmless for the text, tint and hints. The first activation sets _isLearnt, which goes
 * through Sync into the state, and disables the behaviour.
 */
#include "match3/tutorial/SpecialChipNews.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"
#include "match3/board/actions/AutoHintSystem.h"
#include "match3/board/actions/ChipActivationPlayerAction.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/completion/LevelCompleteChecker.h"
#include "match3/tutorial/presenters/BezelTintController.h"
#include "match3/tutorial/presenters/TutorialTintController.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(SpecialChipNews);

void SpecialChipNews::Describe(Engine::TypeBuilder<SpecialChipNews>& type)
{
    type.Base<PetLine>()
        .Field("_activityControl", &SpecialChipNews::_activityControl)
        .Field("_levelBeforeLesson", &SpecialChipNews::_levelBeforeLesson)
        .Field("_textId", &SpecialChipNews::_textId)
        .Field("_stabilizationOrder", &SpecialChipNews::_stabilizationOrder);
}

void SpecialChipNews::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_bezelTint, _controlsSystem, _hints, _stabilization, _levelCompleteChecker, _localization,
        _movesSystem, _playerActions, _saveGroup, _tint);
}

void SpecialChipNews::Init() { _saveGroup->RegisterSynchronizable("SpecialChipNews", *this); }

void SpecialChipNews::Sync(Core::State& state) { state.Sync("IsLearnt", _isLearnt, false); }

void SpecialChipNews::OnEnabled()
{
    // Returning here leaves every handler below unattached, so nothing can start the teaching.
    // Once the level before the lesson is completed, the lesson itself takes over.
    if (_isLearnt || _levelCompleteChecker->IsLevelCompleted(_levelBeforeLesson))
        return;
    _stabilization->AddStabilizationHandler({ WhileEnabled(this), &SpecialChipNews::Update }, _stabilizationOrder);
    _controlsSystem->AddGameControlStateChangeHandler(
        _activityControl, { WhileEnabled(this), &SpecialChipNews::Update });
    _movesSystem->ChipActivating.Add(WhileEnabled(this), &SpecialChipNews::OnChipActivating);
    // A successful move ends the teaching at once; the next Update brings it back if a special
    // chip is still there.
    _movesSystem->MoveSucceeding.Add(WhileEnabled(this), &SpecialChipNews::StopTeaching);
    // The board may already hold a special chip, and no event would tell of it.
    Update();
}

void SpecialChipNews::Update()
{
    const auto specialChips = FindSpecialChips();
    if (specialChips.empty() || _controlsSystem->IsControlInState(_activityControl, Core::GameControl::State::Locked))
        StopTeaching();
    else
        StartTeaching(specialChips);
}

std::vector<Engine::Vector2Int> SpecialChipNews::FindSpecialChips() const
{
    std::vector<Engine::Vector2Int> positions;
    // Actions of another class are skipped by the cast. Chips at (2, 3) and (5, 1) give two
    // positions; an empty result makes Update stop the teaching.
    for (const auto& action : _playerActions->CollectPlayerActions(PlayerActionKind::Activation))
        if (const auto* activation = dynamic_cast<const ChipActivationPlayerAction*>(action.get()))
            positions.push_back(activation->GetChip()->GetContainerCell()->GetGridPosition());
    return positions;
}

void SpecialChipNews::OnChipActivating()
{
    StopTeaching();
    _isLearnt = true;
    SetEnabled(false);
}

void SpecialChipNews::StartTeaching(const std::vector<Engine::Vector2Int>& specialChips)
{
    // Renewed even while teaching, since the chips may have changed places or number. The new
    // highlight is taken before the old one is replaced, so a cell in both goes from one holder to
    // two and is not dimmed in between.
    _highlight = _bezelTint->HighlightCells(specialChips);
    // The exchange returns the former value: false on the first call, which goes on, and true on
    // later ones, which only needed the new highlight.
    if (std::exchange(_isTeaching, true))
        return;
    Show(_localization->Localize(_textId, this));
    _tint->Show();
    _hints->Teach(PlayerActionKind::Activation);
}

void SpecialChipNews::StopTeaching()
{
    if (!std::exchange(_isTeaching, false))
        return;
    Hide();
    // _highlight is not given up here, so the cells stay bright during the fade.
    _tint->Hide();
    _hints->Teach({});
}

}
