#pragma once

#include "engine/Event.h"

namespace Morvane::Match3 {

class ProjectileComponent;

/// Sets something free that a goal may count. Without a listener nothing leaves.
class IProjectileSource {
public:
    virtual ~IProjectileSource() = default;

    Engine::Event<ProjectileComponent&> ProjectileSpawned;
};

}
