#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "engine/Event.h"

namespace Morvane::Core {

/// Tells that its object is being disposed; it still answers then.
class DisposeNotifier final : public BaseBehaviour, public IDisposable {
public:
    Engine::Event<Engine::SceneObject&> Disposing;

private:
    void Dispose() override { Disposing.Raise(GetObject()); }
};

/// Tells that its object is being destroyed, disposed before or not.
class DestroyNotifier final : public BaseBehaviour {
public:
    Engine::Event<Engine::SceneObject&> Destroying;

private:
    void OnDestroyed() override { Destroying.Raise(GetObject()); }
};

}
