#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "engine/Quaternion.h"

namespace Morvane::Match3 {

/// Brings an object back to the place, size and turn that it woke with, however it was animated meanwhile.
class InitialPositionSaver final : public Core::BaseBehaviour, public Core::IDisposable {
private:
    void OnWake() override;
    void OnEnabled() override { Restore(); }
    void Dispose() override { Restore(); }
    void Restore();

    Engine::Vector3 _initialPosition;
    Engine::Vector3 _initialScale;
    Engine::Quaternion _initialRotation;
};

}
