#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/graphics/Picture.h"
#include "engine/graphics/Renderer.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

/// Throws small pictures in all directions, with whatever else its object shows, and is gone.
class BurstEffect final : public Engine::Renderer, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BurstEffect>& type);

    Engine::Rect GetArea() const override { return {}; }

private:
    struct Bit {
        Engine::Vector3 Way;
        float Angle = 0; ///< in degrees
        float Size = 0;
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override;
    void Fill(Engine::Mesh& mesh, const Engine::Matrix& place, const Engine::Color& tint) override;

    void ThrowBit(float angle);
    void OnStep(float part);
    void OnOver();

    Engine::AssetRef<Engine::Picture> _picture;
    int _count = 5;
    float _size = 0.2f;
    float _distance = 0.6f;
    float _fall = 0.3f; ///< how far the bits sink on their way
    float _seconds = 0.35f;

    Engine::Ref<Core::Instantiator> _instantiator;
    std::vector<Bit> _bits;
    float _part = 0; ///< of their way
};

}
