#pragma once

#include "core/app/general/Token.h"
#include "match3/board/views/ViewHold.h"
#include "match3/specials/boosters/BoosterPresenter.h"
#include "match3/specials/boosters/BoxGlovesSystem.h"

#include <utility>
#include <vector>

namespace Morvane::Match3 {

class CellProcessType;
class BoxGloveAnimationPresenter;

/// Lets one boxing glove fly along the tapped cell's row and another along its column: each cell is hit as a glove
/// passes. Chips fall again when both are back.
class BoxGlovesPresenter final : public BoosterPresenter {
public:
    static void Describe(Engine::TypeBuilder<BoxGlovesPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    BoxGlovesSystem& GetBoosterSystem() const override { return *_boxGlovesSystem; }
    bool IsAnimationPlaying() const override { return _isAnimationPlaying; }
    void OnCellTapped(CellComponent& cell) override;

    BoxGloveAnimationPresenter& LaunchGlove(const CellComponent& cell, Direction direction, float delay);
    /// From the position on, over holes too.
    std::vector<Engine::Ref<CellComponent>> GetLine(Engine::Vector2Int position, Direction direction) const;

    void OnStriking(CellComponent& cell, Core::Hold& strike);
    void OnStrikeCompleted(CellComponent& cell);
    void OnGloveMoved(Engine::Vector3 position, Direction direction);
    void OnGlovesFinished();

    Engine::Ref<BoxGloveAnimationPresenter> _boxGloveAnimationPrefab;
    float _delayBetweenAnimations = 0.5f;
    Engine::AssetRef<CellProcessType> _boxGloveCellProcessType;

    Engine::Ref<BoxGlovesSystem> _boxGlovesSystem;
    bool _isAnimationPlaying = false;
    std::vector<std::pair<Engine::Ref<CellComponent>, ViewHold>> _strikes; ///< no glove has passed yet
    std::vector<Core::Token> _struckCells;
};

}
