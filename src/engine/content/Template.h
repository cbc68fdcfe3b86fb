#pragma once

#include "engine/Asset.h"
#include "engine/SceneObject.h"

#include <memory>

namespace Morvane::Engine {

/// An object tree that never wakes: to be read, compared and cloned.
class Template final : public Asset {
public:
    explicit Template(std::unique_ptr<SceneObject> root)
        : _root(std::move(root))
    {
    }

    SceneObject& GetRoot() const { return *_root; }

private:
    std::unique_ptr<SceneObject> _root;
};

}
