#include "game/pet/PetDummyPointsProvider.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(PetDummyPointsProvider);

void PetDummyPointsProvider::Describe(Engine::TypeBuilder<PetDummyPointsProvider>& type)
{
    type.Field("_dummyPointsPattern", &PetDummyPointsProvider::_dummyPointsPattern);
}

const PetDummyPointsProvider::Points& PetDummyPointsProvider::GetDummies()
{
    if (_dummies.empty())
        for (const auto& child : GetObject().GetChildren())
            if (child->GetName().find(_dummyPointsPattern) != std::string::npos)
                _dummies.emplace(child->GetName(), child->GetTransform());
    return _dummies;
}

}
