/*
 * Advances, in each motion phase, the components that asked for it through Resume, and drops those
 * that rest. _isMoving says that a component already waits for its turn, which keeps it from being
 * listed twice.
 */
#include "engine/animation/PlaybackSystem.h"

#include "engine/Log.h"
#include "engine/animation/Tween.h"

namespace Morvane::Engine {

void Playback::Resume()
{
    if (_isMoving)
        return;
    _isMoving = true;
    World::Current().GetSystem<PlaybackSystem>()._moving.emplace_back(this);
}

PlaybackSystem::PlaybackSystem() { World::Current().GetSystem<Tweens>(); }

void PlaybackSystem::ReportOnce(const std::string& text, const Object* context)
{
    if (World::Current().GetSystem<PlaybackSystem>()._reported.insert(text).second)
        Log::Error(text, context);
}

void PlaybackSystem::OnMotion()
{
    std::swap(_moving, _movedNow);
    for (const auto& playback : _movedNow) {
        if (!playback)
            continue;
        // Cleared before Advance, so that a Resume from inside it lists the component again even
        // when Advance returns false; Rested is not raised then.
        playback->_isMoving = false;
        bool goesOn = false;
        try {
            goesOn = playback->IsActiveAndEnabled() && playback->Advance(Clock::GetDelta());
        } catch (...) {
            Log::CurrentException(playback.Get());
        }
        if (goesOn && !playback->_isMoving) {
            playback->_isMoving = true;
            _moving.push_back(playback);
        } else if (playback && !playback->_isMoving) {
            playback->Rested.Raise();
        }
    }
    _movedNow.clear();
}

}
