#pragma once

#include "engine/Ref.h"
#include "engine/Vector.h"
#include "game/pet/modifiers/PetBodyModifier.h"

#include <string>
#include <vector>

namespace Morvane::Game {

/// Where on the pet's body something sits: a named point, and the place and turn in that point's own space.
struct PetSpawnPlace {
    static void Describe(Engine::TypeBuilder<PetSpawnPlace>& type);

    std::string Point;
    Engine::Vector3 Position;
    Engine::Vector3 Rotation; ///< degrees
};

/// Puts copies of one thing on some points of the pet's body.
class PetPointModifier : public PetBodyModifier {
public:
    void PutOn(PetBody& body) const override;

protected:
    Engine::Ref<Engine::SceneObject> _template;
    std::vector<PetSpawnPlace> _spawnData;
};

class PetModifierFlea final : public PetPointModifier {
public:
    static void Describe(Engine::TypeBuilder<PetModifierFlea>& type);
};

class PetModifierMites final : public PetPointModifier {
public:
    static void Describe(Engine::TypeBuilder<PetModifierMites>& type);
};

class PetModifierWounds final : public PetPointModifier {
public:
    static void Describe(Engine::TypeBuilder<PetModifierWounds>& type);
};

class PetModifierMud final : public PetPointModifier {
public:
    static void Describe(Engine::TypeBuilder<PetModifierMud>& type);
};

/// Puts another thing on each of some points, as its template stands.
class PetLocatorModifier : public PetBodyModifier {
public:
    struct Entry {
        static void Describe(Engine::TypeBuilder<Entry>& type);

        Engine::Ref<Engine::SceneObject> Template;
        std::string Locator;
    };

    void PutOn(PetBody& body) const override;

protected:
    std::vector<Entry> _entries;
};

class PetModifierTeeth final : public PetLocatorModifier {
public:
    static void Describe(Engine::TypeBuilder<PetModifierTeeth>& type);
};

class PetModifierSeekTooth final : public PetLocatorModifier {
public:
    static void Describe(Engine::TypeBuilder<PetModifierSeekTooth>& type);
};

}
