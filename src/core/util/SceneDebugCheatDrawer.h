/*
 * Declares a behaviour that adds a scene browser to the cheat panel: Init hands DrawCheats to the
 * panel, and the selection is kept from one drawing to the next.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/util/CheatPanel.h"

namespace Morvane::Engine {
class Scene;
class SceneObject;
}

namespace Morvane::Core {

/// Lets developers walk through the loaded scenes and switch objects on and off.
class SceneDebugCheatDrawer final : public BaseBehaviour, public IInitable, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SceneDebugCheatDrawer>& type);

    void InjectDependencies(DependencyContainer& container) override;
    // Uses the panel, so InjectDependencies must have run before.
    void Init() override { _cheatPanel->AddDrawer(_category, { this, &SceneDebugCheatDrawer::DrawCheats }); }

private:
    void DrawCheats(Engine::DebugPage& page);
    void DrawScenes(Engine::DebugPage& page);
    void DrawObject(Engine::DebugPage& page, Engine::SceneObject& object);

    CheatPanel::Category _category;

    Engine::Ref<CheatPanel> _cheatPanel;
    // Without a scene the scenes are listed, with a scene alone its roots, with an object too its
    // children.
    Engine::Ref<Engine::Scene> _selectedScene;
    Engine::Ref<Engine::SceneObject> _selectedObject;
};

}
