/*
 * Declares the needs a pet can have and the controller for those that show on its body. Food and
 * Play add nothing to their base, while Wash and Comb bring their own settings, an update period
 * and a Show method. VisibleTimedNeedInstance is written against these last two methods, so a
 * further visible need has to offer both.
 */
#pragma once

#include "core/presentation/animation/ColorGradient.h"
#include "engine/Curve.h"
#include "game/needs/PetModifierTimedNeedInstance.h"

#include <limits>

namespace Morvane::Game {

class PetModifierTimedNeedFood final : public PetModifierTimedNeedBase { };

class PetModifierTimedNeedPlay final : public PetModifierTimedNeedBase { };

/// The pet gets dirty.
class PetModifierTimedNeedWash final : public PetModifierTimedNeedBase {
public:
    static void Describe(Engine::TypeBuilder<PetModifierTimedNeedWash>& type);

    std::shared_ptr<PetModifierController> CreateController(
        Core::Instantiator& instantiator, PetController& pet) override;

    Engine::TimeSpan GetUpdatePeriod() const { return _dirtUpdatePeriod; }
    // The ratio runs from 0, just cared for, to 1; the need itself keeps nothing about the pet.
    void Show(PetController& pet, float ratio) const;

private:
    std::vector<std::string> _rendererNames;
    Engine::TimeSpan _dirtUpdatePeriod;
    std::string _dirtFactorParamName = "_DirtFactor";
    Engine::Curve _curve; ///< how dirty it is by how much it needs the bath
};

/// The pet's fur changes.
class PetModifierTimedNeedComb final : public PetModifierTimedNeedBase {
public:
    static void Describe(Engine::TypeBuilder<PetModifierTimedNeedComb>& type);

    std::shared_ptr<PetModifierController> CreateController(
        Core::Instantiator& instantiator, PetController& pet) override;

    Engine::TimeSpan GetUpdatePeriod() const { return _colorUpdatePeriod; }
    void Show(PetController& pet, float ratio) const;

private:
    std::string _petFurRendererName;
    Core::ColorGradient _gradient;
    Engine::TimeSpan _colorUpdatePeriod;
    std::string _modificationParamName;
};

/// A need that is seen on the pet's body, brought up to date now and then.
template <class Need>
class VisibleTimedNeedInstance final : public PetModifierTimedNeedInstance {
public:
    VisibleTimedNeedInstance(Engine::AssetRef<Need> need, PetController& pet);

private:
    void OnUpdate() override;

    // Held a second time beside the private one of the base, because Show and GetUpdatePeriod are
    // known only to the exact type.
    const Engine::AssetRef<Need> _need;
    // Infinity is greater than a period of finite length, so the first update shows the need at
    // once.
    float _sinceShown = std::numeric_limits<float>::infinity(); ///< seconds
};

}
