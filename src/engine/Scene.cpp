/*
 * Makes, destroys and describes a scene.
 */
#include "engine/Scene.h"

#include "engine/SceneObject.h"

namespace Morvane::Engine {

Scene::Scene(std::string name, std::string path)
    : _name(std::move(name))
    , _path(std::move(path))
{
}

// SceneObject is complete here, which destroying the roots requires.
Scene::~Scene() = default;

std::string Scene::GetDisplayText() const { return _name + " (Scene)"; }

}
