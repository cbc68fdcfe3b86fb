/*
 * Draws a debug page that acts on the running board. The page is registered on enabling, if there
 * is a cheat panel at all. Each drawing shows the weight of the impacts and a shuffle button, then
 * either a button for each chip that can be placed into the selected cell or a hint to select one.
 * Shuffling and replacing hide the panel afterwards.
 */
#include "match3/rules/cheats/BoardCheats.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/DebugPage.h"
#include "engine/TypeBuilder.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/input/BaseTapInput.h"
#include "match3/levels/sketch/BoardPieces.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/generation/PredefinedVariativeChip.h"
#include "match3/rules/shuffle/ShuffleSystem.h"
#include "match3/rules/weights/ImpactWeightSystem.h"

#include <fmt/format.h>

#include <map>

namespace Morvane::Match3 {

REGISTER_TYPE(BoardCheats);

namespace {

    constexpr Engine::Color Red { 1, 0, 0, 1 };

}

void BoardCheats::Describe(Engine::TypeBuilder<BoardCheats>& type) { type.Field("_category", &BoardCheats::_category); }

void BoardCheats::InjectDependencies(Core::DependencyContainer& container)
{
    // Optional, so the board also works without a panel; the page is then never registered.
    _panel = container.ResolveOptional<Core::CheatPanel>();
    container.Resolve(_tapInput, _generationSystem, _shuffleSystem, _impactWeightSystem);
    _replaceImpactType = container.Resolve<ImpactType>(Match3Ids::ChipReplace);
}

void BoardCheats::OnEnabled()
{
    if (_panel)
        _panel->AddDrawer(_category, { WhileEnabled(this), &BoardCheats::DrawCheats });
}

void BoardCheats::DrawCheats(Engine::DebugPage& page)
{
    // The weight is a fraction: 0.25 is shown as 25 %.
    page.Label(fmt::format("Hits under way bring {:.0f} % of a goal", 100 * _impactWeightSystem->CalculateWeight()));
    if (page.Button("Shuffle chips")) {
        _shuffleSystem->Shuffle(ShuffleMode::Animated);
        _panel->Hide();
    }
    if (const auto cell = _tapInput ? _tapInput->GetSelectedCell() : nullptr)
        DrawChips(page, *cell);
    else
        page.Label("Select a cell on the field", Red);
}

void BoardCheats::DrawChips(Engine::DebugPage& page, CellComponent& cell)
{
    // The map sorts the buttons by name and keeps only the first of several pieces with the same
    // name.
    std::map<std::string, Engine::Ref<ChipComponent>> chips;
    const auto& pieces = BoardPieces::Get();
    for (const auto& known : { pieces.GetChips(), pieces.GetSpecialChips() })
        for (const auto& [letter, origin] : known)
            if (!origin->Get<PredefinedVariativeChip>())
                chips.emplace(origin->GetName(), origin->Get<ChipComponent>());
    for (const auto& [kind, blocker] : pieces.GetBlockers())
        if (!blocker.Holder) // the others need several chips
            chips.emplace(blocker.Chip->GetName(), blocker.Chip->Get<ChipComponent>());
    for (const auto& [name, chip] : chips)
        if (page.Button(name)) {
            // The chip is instantiated only once its button is pressed, then forced into the cell
            // with the impact type resolved at injection.
            cell.Replacement.ForceReplace(_generationSystem->InstantiateChip(*chip, {}), _replaceImpactType);
            _panel->Hide();
            // One replacement per drawing; the remaining buttons are not drawn in this round.
            return;
        }
}

}
