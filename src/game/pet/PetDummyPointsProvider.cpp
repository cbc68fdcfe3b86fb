/*
 * Collects the attachment points among an object's direct children and finds them by name. The
 * search runs on first use and its result is kept, so children added or renamed later go
 * unnoticed.
 */
#include "game/pet/PetDummyPointsProvider.h"

#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(PetDummyPointsProvider);

void PetDummyPointsProvider::Describe(Engine::TypeBuilder<PetDummyPointsProvider>& type)
{
    type.Field("_dummyPointsPattern", &PetDummyPointsProvider::_dummyPointsPattern);
}

const PetDummyPointsProvider::Points& PetDummyPointsProvider::GetDummies()
{
    // While nothing matches, the map stays empty and each call searches again. Of several children
    // with the same name, emplace keeps the first.
    if (_dummies.empty())
        for (const auto& child : GetObject().GetChildren())
            if (child->GetName().find(_dummyPointsPattern) != std::string::npos)
                _dummies.emplace(child->GetName(), child->GetTransform());
    return _dummies;
}

Engine::Ref<Engine::Transform> PetDummyPointsProvider::Find(const std::string& name)
{
    const auto& points = GetDummies();
    if (const auto found = points.find(name); found != points.end())
        return found->second;
    Engine::Log::Error("Spawn point " + name + " is not exists in model " + GetObject().GetName(), this);
    return nullptr;
}

}
