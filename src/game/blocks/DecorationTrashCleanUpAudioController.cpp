/*
 * Hands one of five sounds to a shared player. Describe exposes the player and the sounds as
 * fields and the play methods as operations, and all of those methods meet in Play.
 */
#include "game/blocks/DecorationTrashCleanUpAudioController.h"

#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(DecorationTrashCleanUpAudioController);

void DecorationTrashCleanUpAudioController::Describe(Engine::TypeBuilder<DecorationTrashCleanUpAudioController>& type)
{
    using Sounds = DecorationTrashCleanUpAudioController;
    // The strings are separate from the members, so renaming a member leaves its string as it was.
    // PlayCleanSound belongs to _brushCleanSound, though its name lacks the brush.
    type.Field("_decorationsAudioSystemPlayer", &Sounds::_decorationsAudioSystemPlayer)
        .Field("_carpetSound", &Sounds::_carpetSound)
        .Field("_brushJumpSound", &Sounds::_brushJumpSound)
        .Field("_brushCleanWindowSound", &Sounds::_brushCleanWindowSound)
        .Field("_brushWhooshSound", &Sounds::_brushWhooshSound)
        .Field("_brushCleanSound", &Sounds::_brushCleanSound)
        .Operation("PlayCarpetSound", &Sounds::PlayCarpetSound)
        .Operation("PlayBrushJumpSound", &Sounds::PlayBrushJumpSound)
        .Operation("PlayBrushCleanWindowSound", &Sounds::PlayBrushCleanWindowSound)
        .Operation("PlayBrushWhooshSound", &Sounds::PlayBrushWhooshSound)
        .Operation("PlayCleanSound", &Sounds::PlayCleanSound);
}

void DecorationTrashCleanUpAudioController::Play(const Sound& sound) const
{
    // The player must be set by then; the sound is passed on untested.
    _decorationsAudioSystemPlayer->Play(sound);
}

}
