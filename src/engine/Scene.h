#pragma once

#include "engine/Object.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Morvane::Engine {

class SceneObject;

/// A set of objects that is loaded and goes together.
class Scene final : public Object {
public:
    Scene(std::string name, std::string path);
    ~Scene() override;

    const std::string& GetName() const { return _name; }
    /// The content file that it came from; empty for a scene made by the game.
    const std::string& GetPath() const { return _path; }
    /// True before the objects wake.
    bool IsLoaded() const { return _isLoaded; }
    std::span<const std::unique_ptr<SceneObject>> GetRoots() const { return _roots; }

    std::string GetDisplayText() const override;

private:
    friend class SceneObject;
    friend class World;

    std::string _name;
    std::string _path;
    bool _isLoaded = false;
    std::vector<std::unique_ptr<SceneObject>> _roots;
};

}
