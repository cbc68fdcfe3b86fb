#pragma once

#include "engine/Curve.h"
#include "engine/Ref.h"
#include "game/pet/PetModifier.h"
#include "game/pet/VerticesGroup.h"

namespace Morvane::Game {

/// The pet's fur has grown long: tufts stand on many places of its skin.
class PetModifierFluff final : public PetModifier {
public:
    struct VerticesGroupBind {
        static void Describe(Engine::TypeBuilder<VerticesGroupBind>& type);

        Engine::AssetRef<Game::VerticesGroup> VerticesGroup;
        Engine::Ref<Engine::SceneObject> Template;
    };

    static void Describe(Engine::TypeBuilder<PetModifierFluff>& type);

    std::shared_ptr<PetModifierController> CreateController(
        Core::Instantiator& instantiator, PetController& pet) override;

    /// The body's skin must be there.
    void PutOn(PetBody& body) const override;

private:
    std::vector<VerticesGroupBind> _spawnData;
    Engine::Curve _scaleCurve; ///< how long a tuft is, by how much the skin below it looks up: from -1 to 1
    float _angleRangeMin = 0; ///< degrees; each tuft leans as it likes
    float _angleRangeMax = 0;
};

}
