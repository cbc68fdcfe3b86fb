/*
 * Ties a clip's time to the progress of the MovementSequence on the same object.
 */
#include "match3/blocks/FlightAnimation.h"

#include "core/presentation/movement/MovementSequence.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"

namespace Morvane::Match3 {

REGISTER_TYPE(FlightAnimation);

void FlightAnimation::OnEnabled()
{
    _player = GetObject().Get<Engine::ClipPlayer>();
    GetObject().Get<Core::MovementSequence>()->Updated.Add(WhileEnabled(this), &FlightAnimation::OnUpdated);
}

void FlightAnimation::OnUpdated(Core::MovementSequence&, float part)
{
    // Play is tried only when no clip is running. At part 0.25 a clip of length 2 stands at 0.5.
    if (_player->IsPlaying() || _player->Play())
        _player->SetTime(part * _player->GetPlaying()->GetLength());
}

}
