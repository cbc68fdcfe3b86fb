#pragma once

#include "core/app/BaseBehaviour.h"

#include <map>
#include <string>

namespace Morvane::Game {

/// The named places on a pet's body to which something can be attached.
class PetDummyPointsProvider final : public Core::BaseBehaviour {
public:
    using Points = std::map<std::string, Engine::Ref<Engine::Transform>, std::less<>>;

    static void Describe(Engine::TypeBuilder<PetDummyPointsProvider>& type);

    /// The objects right below this one whose names hold the pattern, as they were when first asked for.
    const Points& GetDummies();
    /// None, with an error, for a point that the pet does not have.
    Engine::Ref<Engine::Transform> Find(const std::string& name);

private:
    std::string _dummyPointsPattern;

    Points _dummies;
};

}
