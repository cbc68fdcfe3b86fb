#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Color.h"
#include "engine/graphics/Picture.h"
#include "engine/graphics/SortingLayer.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

/// Throws small pictures in all directions, with whatever else its object shows, and is gone.
class BurstEffect final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BurstEffect>& type);

private:
    struct Bit {
        Engine::Ref<Engine::Transform> Place;
        Engine::Vector3 Way;
        float Angle = 0; ///< in degrees
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override;
    void ThrowBit(float angle);
    void OnStep(float part);
    void OnOver();

    Engine::AssetRef<Engine::Picture> _picture;
    Engine::Color _color;
    int _count = 5;
    float _size = 0.2f;
    float _distance = 0.6f;
    float _fall = 0.3f; ///< how far the bits sink on their way
    float _seconds = 0.35f;
    Engine::SortingLayer _sortingLayer;

    Engine::Ref<Core::Instantiator> _instantiator;
    std::vector<Bit> _bits;
};

}
