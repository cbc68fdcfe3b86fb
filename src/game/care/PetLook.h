#pragma once

#include <string>
#include <vector>

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Game {

class PetController;

/// A value of the pet's looks that a care game takes from one end to the other, such as how dirty it is.
class PetLook final {
public:
    static void Describe(Engine::TypeBuilder<PetLook>& type);

    /// After a part of the game. What has come further already stays.
    void Show(const PetController& pet, float part) const;

private:
    std::vector<std::string> _rendererNames;
    std::string _paramName;
    float _start = 1;
    float _final = 0;
};

}
