/*
 * Keeps a list of views by gravity and puts the right one at an end of a teleport, whose presenter
 * then follows that teleport.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "core/util/KeyValueList.h"
#include "match3/board/Direction.h"
#include "match3/board/views/BaseGravityViewSelector.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class Teleport;

/// Gives an end of a teleport the view for its cell's gravity.
class TeleportViewSelector final : public BaseGravityViewSelector, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<TeleportViewSelector>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void UpdateView(Direction gravity) override;
    // None when no parent leads to a teleport.
    Engine::Ref<Teleport> FindTeleport() const;

    Core::KeyValueList<Direction, Engine::Ref<Engine::SceneObject>> _teleportViews;

    Engine::Ref<Core::Instantiator> _instantiator;
    // The instance made by the last UpdateView; the next one disposes of it first.
    Engine::Ref<Engine::SceneObject> _view;
};

}
