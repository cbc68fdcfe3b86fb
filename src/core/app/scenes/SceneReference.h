#pragma once

#include "core/app/BaseScriptableObject.h"

#include <string>

namespace Morvane::Core {

/// Names a scene in the game's data. A scene's own file does so too. Inside the scene loading a scene goes by its path.
class SceneReference final : public BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<SceneReference>& type);

    /// As the loaded scene reports it.
    const std::string& GetScenePath() const { return _scene.empty() ? GetPath() : _scene; }
    std::string GetSceneName() const { return GetScenePath().substr(GetScenePath().rfind('/') + 1); }

private:
    void OnLoaded() override;

    std::string _scene;
};

using SceneReferenceRef = Engine::AssetRef<SceneReference>;

}
