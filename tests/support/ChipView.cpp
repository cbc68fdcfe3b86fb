#include "support/ChipView.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipView);

void ChipView::Describe(Engine::TypeBuilder<ChipView>& type) { type.Field("_frames", &ChipView::_frames); }

void ChipView::SetChip(Engine::Ref<ChipComponent> chip)
{
    if (_chip == chip)
        return;
    const auto previous = std::exchange(_chip, chip);
    if (previous) {
        previous->Movement.Moving.Remove(this, &ChipView::OnMoving);
        previous->Impacts.RemoveController(*this);
    }
    if (chip) {
        chip->Movement.Moving.Add(this, &ChipView::OnMoving);
        chip->Impacts.AddController(*this);
    }
    PresentingChipChanged.Raise(chip, previous);
}

bool ChipView::SetTrigger(std::string_view name)
{
    Triggers += std::string(name) + " ";
    return true;
}

/// What is put in its place at once has no way to show.
void ChipView::OnMoving(const ChipMove& move, Core::Hold& end)
{
    if (move.Type != ChipMovementType::Immediate)
        Hold(end);
}

void ChipView::Hold(Core::Hold& end)
{
    _held.push_back({ end.Lock(), _frames });
    SetEnabled(true);
}

IImpactController::Answer ChipView::OnImpact(ChipComponent&, const ImpactTypeRef&, Core::Hold& impactEnd)
{
    Hold(impactEnd);
    return Answer::Continue;
}

void ChipView::OnMotion()
{
    std::vector<Core::Hold> ended;
    for (auto& held : _held)
        if (--held.Frames <= 0)
            ended.push_back(std::move(held.End));
    std::erase_if(_held, [](const Held& held) { return !held.End; });
    SetEnabled(!_held.empty());
    if (!ended.empty() && _chip)
        GetTransform().SetPosition(_chip->GetTransform().GetPosition());
    for (auto& end : ended)
        end.Release();
}

}
