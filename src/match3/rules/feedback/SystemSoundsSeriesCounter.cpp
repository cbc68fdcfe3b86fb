/*
 * Plays a sound from an ordered list for matches that come while the board is unsettled, choosing
 * it by how many came before. FieldDestabilized opens the series, OnMatchPerformed plays and
 * counts, and OnStabilized closes the series and resets the counter. The match system and the
 * player are taken from the object this sits on.
 */
#include "match3/rules/feedback/SystemSoundsSeriesCounter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/sound/AudioSourceProvider.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/rules/matching/MatchCommon.h"
#include "match3/rules/matching/MatchSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(SystemSoundsSeriesCounter);

void SystemSoundsSeriesCounter::Describe(Engine::TypeBuilder<SystemSoundsSeriesCounter>& type)
{
    type.Field("_audioSourceProvider", &SystemSoundsSeriesCounter::_audioSourceProvider)
        .Field("_stabilizationOrder", &SystemSoundsSeriesCounter::_stabilizationOrder);
}

void SystemSoundsSeriesCounter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_stabilizationSystem);
}

void SystemSoundsSeriesCounter::OnEnabled()
{
    GetObject().Get<MatchSystem>()->MatchPerformed.Add(
        WhileEnabled(this), &SystemSoundsSeriesCounter::OnMatchPerformed);
    _stabilizationSystem->FieldDestabilized.Add(WhileEnabled(this), &SystemSoundsSeriesCounter::OnDestabilized);
    _stabilizationSystem->AddStabilizationHandler(
        { WhileEnabled(this), &SystemSoundsSeriesCounter::OnStabilized }, _stabilizationOrder);
}

void SystemSoundsSeriesCounter::OnStabilized()
{
    // The reset happens here and not on destabilization, so a repeated FieldDestabilized within a
    // series doesn't start the count over.
    _countIndexAudioTrack = 0;
    _isStable = true;
}

void SystemSoundsSeriesCounter::OnMatchPerformed(Match& match)
{
    if (_isStable)
        return;
    const int count = _audioSourceProvider->GetCount();
    // The check for a count above 0 also protects the clamp, whose upper bound must not be below
    // 1. Long series stay on the last sound: with 3 sources, a counter of 5 is clamped to 3 and
    // gives element 2.
    if (dynamic_cast<MatchCommon*>(&match) && count > 0)
        GetObject().Get<Core::AudioSystemPlayer>()->Play(
            _audioSourceProvider->ElementAt(std::clamp(_countIndexAudioTrack, 1, count) - 1));
    // Matches of other kinds make no sound but still move the series on.
    ++_countIndexAudioTrack;
}

}
