/*
 * Keeps a chip busy for a set number of motion steps, where a real view would play an animation.
 * SetChip ties the view to one chip's movement and impacts. Their holds go to Holds, one system
 * that the views of a world share, which counts them down, moves the view back onto its chip and
 * then releases.
 */
#include "support/ChipView.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"

#include <vector>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipView);

/// What all views hold, in the order in which they took it.
class ChipView::Holds final : public Engine::FrameSystem {
public:
    void Add(ChipView& view, Core::Hold end) { _all.push_back({ view, std::move(end), view._frames }); }

    void Drop(const ChipView& view)
    {
        std::vector<Held> dropped; // their release may lead back here
        for (auto& held : _all)
            if (held.View == &view)
                dropped.push_back(std::move(held));
        // Moving a hold out leaves its End empty, which marks the entries taken above. The holds
        // themselves go with the local list, once _all is in order again.
        std::erase_if(_all, [](const Held& held) { return !held.End; });
    }

private:
    struct Held {
        Engine::Ref<ChipView> View;
        Core::Hold End;
        int Frames;
    };

    void OnMotion() override
    {
        // A release can lead to Add or Drop, which then change _all and not the list being walked.
        // A hold added meanwhile is first counted in the next frame.
        std::swap(_all, _ending);
        for (auto& held : _ending) {
            // With _frames at 1 a hold ends at the first step it meets, with 3 at the third.
            if (--held.Frames > 0) {
                _all.push_back(std::move(held));
                continue;
            }
            if (held.View)
                held.View->Follow();
            if (held.End)
                held.End.Release();
        }
        _ending.clear();
    }

    std::vector<Held> _all;
    std::vector<Held> _ending;
};

void ChipView::Describe(Engine::TypeBuilder<ChipView>& type) { type.Field("_frames", &ChipView::_frames); }

void ChipView::SetChip(Engine::Ref<ChipComponent> chip)
{
    if (_chip == chip)
        return;
    // The field changes before the handlers do, and listeners hear of it last, when both chips are
    // settled. Null just detaches the view.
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
    Triggers.append(name).append(" ");
    return true;
}

/// What is put in its place at once has no way to show.
void ChipView::OnMoving(const ChipMove& move, Core::Hold& end)
{
    if (move.Type != ChipMovementType::Immediate)
        Hold(end);
}

void ChipView::Hold(Core::Hold& end) { Engine::World::Current().GetSystem<Holds>().Add(*this, end.Lock()); }

void ChipView::Cancel() { Engine::World::Current().GetSystem<Holds>().Drop(*this); }

void ChipView::Follow()
{
    if (_chip)
        GetTransform().SetLocalPosition({});
}

IImpactController::Answer ChipView::OnImpact(ChipComponent&, const ImpactTypeRef&, Core::Hold& impactEnd)
{
    Hold(impactEnd);
    return Answer::Continue;
}

}
