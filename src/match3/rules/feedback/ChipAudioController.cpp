/*
 * Plays the sound that the settings assign to each animation event of the chip. On disabling, a
 * sound still playing is detached from the view, and on enabling the player is taken back.
 */
#include "match3/rules/feedback/ChipAudioController.h"

#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "match3/presentation/ChipAnimatorController.h"
#include "match3/rules/feedback/ChipAudioSettings.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipAudioController);

void ChipAudioController::Describe(Engine::TypeBuilder<ChipAudioController>& type)
{
    type.Field("_player", &ChipAudioController::_player).Field("_settings", &ChipAudioController::_settings);
}

void ChipAudioController::OnWake()
{
    if (const auto animator = GetObject().Get<ChipAnimatorController>())
        animator->AnimationEventOccurred.Add(this, &ChipAudioController::PlaySound);
}

void ChipAudioController::OnEnabled()
{
    // Nothing to take back if the player is gone or was never detached.
    if (!_player || _player->GetObject().IsBelow(GetObject()))
        return;
    _player->SetDestroyOnStop(false);
    _player->GetObject().SetParent(&GetObject());
}

void ChipAudioController::OnDisabled()
{
    // A looped sound never ends by itself, so it is not detached and stays with the view.
    if (!_player || !_player->IsPlaying() || _player->IsLooped())
        return;
    // Once detached, the player has no view to look after it, so it removes itself when the sound
    // stops.
    _player->SetDestroyOnStop(true);
    _player->GetObject().SetParent(nullptr);
}

void ChipAudioController::PlaySound(const std::string& eventName)
{
    if (const auto source = _settings->GetAudioSource(eventName); source && _player)
        _player->Play(source);
}

}
