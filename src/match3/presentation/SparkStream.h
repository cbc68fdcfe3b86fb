#pragma once

#include "engine/graphics/Picture.h"
#include "engine/graphics/Renderer.h"

#include <vector>

namespace Morvane::Match3 {

/// Small pictures keep flying off its object, and stay behind when it moves: sparks of a wick, glitter behind something
/// on its way.
class SparkStream final : public Engine::Renderer {
public:
    static void Describe(Engine::TypeBuilder<SparkStream>& type);

    Engine::Rect GetArea() const override { return {}; }

private:
    /// Also seen from the world.
    struct Spark {
        float Age = 0; ///< from 0 to 1; below that it still waits
        Engine::Vector3 Start;
        Engine::Vector3 Way;
        float Size = 0;
    };

    void OnEnabled() override;
    void OnMotion() override;
    void Fill(Engine::Mesh& mesh, const Engine::Matrix& place, const Engine::Color& tint) override;

    Spark CreateSpark(float age) const;

    Engine::AssetRef<Engine::Picture> _picture;
    int _count = 4; ///< at any time
    float _size = 0.2f;
    float _distance = 0.25f;
    float _fall = 0.1f;
    float _seconds = 0.5f; ///< that each of them lives

    std::vector<Spark> _sparks;
};

}
