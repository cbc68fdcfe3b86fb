/*
 * Plays the linked sound player for each click that reaches this object.
 */
#include "core/blocks/sound/OnClickSoundPlayer.h"

#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(OnClickSoundPlayer);

void OnClickSoundPlayer::Describe(Engine::TypeBuilder<OnClickSoundPlayer>& type)
{
    type.Field("_soundPlayer", &OnClickSoundPlayer::_soundPlayer);
}

// The event is not read, so every click counts the same.
void OnClickSoundPlayer::OnPointerClicked(const Engine::PointerEvent&) { _soundPlayer->Play(); }

}
