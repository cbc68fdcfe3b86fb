#pragma once

#include "engine/Color.h"
#include "game/pet/modifiers/PetBodyModifier.h"

#include <string>
#include <vector>

namespace Morvane::Game {

/// Sets one number of the pet's looks on some parts of its body.
class PetFactorModifier : public PetBodyModifier {
public:
    void PutOn(PetBody& body) const override;

protected:
    std::vector<std::string> _rendererNames;
    std::string _factorName;
    float _factor = 0;
};

class PetModifierDirtParams final : public PetFactorModifier {
public:
    static void Describe(Engine::TypeBuilder<PetModifierDirtParams>& type);
};

class PetModifierInjureParams final : public PetFactorModifier {
public:
    static void Describe(Engine::TypeBuilder<PetModifierInjureParams>& type);

    PetModifierInjureParams() { _factorName = "_InjureFactor"; }
};

/// How ill the pet's eyes look.
class PetModifierEyeParams final : public PetBodyModifier {
public:
    static void Describe(Engine::TypeBuilder<PetModifierEyeParams>& type);

    float GetSickParamValue() const { return _sickParamValue; }

    void PutOn(PetBody& body) const override;

private:
    std::string _leftEyeRendererName;
    std::string _rightEyeRendererName;
    std::string _sickParamName;
    float _sickParamValue = 0;
};

/// Tints the pet's fur; the colour's last part tells how tousled it is.
class PetModifierComb final : public PetBodyModifier {
public:
    static void Describe(Engine::TypeBuilder<PetModifierComb>& type);

    void PutOn(PetBody& body) const override;

private:
    std::string _petFurRendererName;
    std::string _modifierParamName;
    Engine::Color _modifierValue;
};

}
