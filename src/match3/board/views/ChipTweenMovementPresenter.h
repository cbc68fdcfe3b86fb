#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Asset.h"
#include "engine/animation/Tween.h"
#include "match3/board/chip/ChipMovement.h"
#include "match3/board/views/ChipViewPart.h"
#include "match3/board/views/ViewHold.h"

namespace Morvane::Match3 {

class ChipTweenMovementPresenterSettings;

/// Lets a chip's view travel after its chip in a given time: in swaps, and for the glove.
class ChipTweenMovementPresenter final : public ChipViewPart, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ChipTweenMovementPresenter>& type);

private:
    /// Seconds that a chip rests at most before it is sent back.
    static constexpr double LongestRest = 0.1;

    void Dispose() override;
    void Listen(ChipComponent& chip) override;

    void OnMoving(const ChipMove& move, Core::Hold& end);
    void OnArrived();
    void ReleaseEnd();

    Engine::AssetRef<ChipTweenMovementPresenterSettings> _movementSettings;

    Engine::Tween _movement;
    Engine::Tween _scaling;
    ViewHold _movingEnd;
    double _arrivalTime = -LongestRest; ///< of the last movement
};

}
