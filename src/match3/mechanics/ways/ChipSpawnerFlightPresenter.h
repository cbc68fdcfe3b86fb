#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "match3/board/views/ViewHold.h"

#include <memory>

namespace Morvane::Match3 {

class ChipComponent;
class Impact;

/// Flies a copy of a new chip's view to the chip's place, where its own view is hidden until then.
class ChipSpawnerFlightPresenter final : public Core::BaseBehaviour, public Core::IDisposable {
public:
    /// From where this object stands. The impact on the chip's cell is cancelled and the chip arrives when it lands.
    void Move(Engine::Ref<ChipComponent> chip, std::shared_ptr<Impact> cellLock, ViewHold arrival);
    /// The same without a flight.
    static void Arrive(const Engine::Ref<ChipComponent>& chip, Impact& cellLock, ViewHold arrival);

private:
    void Dispose() override { Land(); }

    void Land();

    Engine::Ref<ChipComponent> _chip;
    std::shared_ptr<Impact> _cellLock;
    ViewHold _arrival;
};

}
