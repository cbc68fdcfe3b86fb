/*
 * Connects the cheat panel with the systems that generate, shuffle and weigh. Its two drawing
 * methods run only as callbacks of the panel.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/util/CheatPanel.h"
#include "match3/board/impact/ImpactTypeRef.h"

namespace Morvane::Match3 {

class BaseTapInput;
class CellComponent;
class GenerationSystem;
class ImpactWeightSystem;
class ShuffleSystem;

/// The developers' page for the board: puts any chip into the selected cell, shuffles, and says what is under way.
class BoardCheats final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BoardCheats>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    void DrawCheats(Engine::DebugPage& page);
    void DrawChips(Engine::DebugPage& page, CellComponent& cell);

    Core::CheatPanel::Category _category;

    // May be empty. The drawing methods use it unchecked, since they are registered only when it
    // exists.
    Engine::Ref<Core::CheatPanel> _panel;
    Engine::Ref<BaseTapInput> _tapInput;
    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::Ref<ShuffleSystem> _shuffleSystem;
    Engine::Ref<ImpactWeightSystem> _impactWeightSystem;
    // The reason given to the cell for a forced replacement, resolved by its id.
    ImpactTypeRef _replaceImpactType;
};

}
