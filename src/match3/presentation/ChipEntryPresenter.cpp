#include "match3/presentation/ChipEntryPresenter.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Renderer.h"
#include "match3/board/BoardLateOrder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/rules/generation/GeneratorComponent.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipEntryPresenter);

namespace {

    /// From the cell's middle, in cells.
    constexpr float SeenFrom = 0.7f;
    constexpr float ClearFrom = 0.3f;

}

void ChipEntryPresenter::Describe(Engine::TypeBuilder<ChipEntryPresenter>& type)
{
    type.LateOrder(int(BoardLateOrder::ChipMover) + 1);
}

void ChipEntryPresenter::OnEnabled()
{
    GetObject().Get<GeneratorComponent>()->ChipGenerated.Add(this, &ChipEntryPresenter::OnChipGenerated);
}

void ChipEntryPresenter::OnDisabled()
{
    GetObject().Get<GeneratorComponent>()->ChipGenerated.Remove(this, &ChipEntryPresenter::OnChipGenerated);
}

void ChipEntryPresenter::OnChipGenerated(CellComponent& cell)
{
    const auto view = cell.GetChip() ? cell.GetChip()->GetPresenter() : nullptr;
    if (view && !Fade(view->GetViewObject()))
        _entering.emplace_back(view->GetViewObject());
}

void ChipEntryPresenter::OnLateUpdate()
{
    std::erase_if(_entering, [this](const auto& view) { return !view || Fade(*view); });
}

bool ChipEntryPresenter::Fade(const Engine::SceneObject& view) const
{
    const float distance = (view.GetTransform().GetPosition() - GetTransform().GetPosition()).Length();
    const float alpha = std::clamp((SeenFrom - distance) / (SeenFrom - ClearFrom), 0.f, 1.f);
    for (const auto& renderer : view.GetAllInChildren<Engine::Renderer>())
        renderer->SetColor(renderer->GetColor().WithAlpha(alpha));
    return alpha == 1;
}

}
