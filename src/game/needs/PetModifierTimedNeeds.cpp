/*
 * Gives two of the needs a visible effect on the pet. Their CreateController makes a
 * VisibleTimedNeedInstance for their own type, which runs the common need logic in each update and
 * passes the secured ratio to the need's Show from time to time. Wash turns it into a number for
 * several renderers, Comb into a colour for one.
 */
#include "game/needs/PetModifierTimedNeeds.h"

#include "core/app/di/Instantiator.h"
#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "game/pet/PetController.h"

namespace Morvane::Game {

REGISTER_TYPE(PetModifierTimedNeedFood);
REGISTER_TYPE(PetModifierTimedNeedPlay);
REGISTER_TYPE(PetModifierTimedNeedWash);
REGISTER_TYPE(PetModifierTimedNeedComb);

template <class Need>
VisibleTimedNeedInstance<Need>::VisibleTimedNeedInstance(Engine::AssetRef<Need> need, PetController& pet)
    : PetModifierTimedNeedInstance(need, pet)
    , _need(std::move(need))
{
}

template <class Need>
void VisibleTimedNeedInstance<Need>::OnUpdate()
{
    // Comes first because it renews the secured ratio that Show is given below.
    PetModifierTimedNeedInstance::OnUpdate();
    // The frame's time is added after this test. With a period of 2 seconds and frames of 0.5, the
    // sum is exactly 2 at the fourth update after a showing, which is not enough, so the fifth
    // shows it again.
    if (_sinceShown > float(_need->GetUpdatePeriod().GetTotalSeconds())) {
        _sinceShown = 0;
        _need->Show(GetPet(), GetSecuredRatio());
    }
    _sinceShown += Engine::Clock::GetDelta();
}

void PetModifierTimedNeedWash::Describe(Engine::TypeBuilder<PetModifierTimedNeedWash>& type)
{
    type.Base<PetModifierTimedNeedBase>()
        .Field("_rendererNames", &PetModifierTimedNeedWash::_rendererNames)
        .Field("_dirtUpdatePeriod", &PetModifierTimedNeedWash::_dirtUpdatePeriod)
        .Field("_dirtFactorParamName", &PetModifierTimedNeedWash::_dirtFactorParamName)
        .Field("_curve", &PetModifierTimedNeedWash::_curve);
}

std::shared_ptr<PetModifierController> PetModifierTimedNeedWash::CreateController(
    Core::Instantiator& instantiator, PetController& pet)
{
    return instantiator.InstantiateObject<VisibleTimedNeedInstance<PetModifierTimedNeedWash>>(Share(*this), pet);
}

void PetModifierTimedNeedWash::Show(PetController& pet, float ratio) const
{
    // The renderers named here all get the same value; with no names nothing is changed.
    for (const auto& name : _rendererNames)
        pet.GetBody().GetRenderer(name).GetCurrent().Set(_dirtFactorParamName, _curve.Evaluate(ratio));
}

void PetModifierTimedNeedComb::Describe(Engine::TypeBuilder<PetModifierTimedNeedComb>& type)
{
    type.Base<PetModifierTimedNeedBase>()
        .Field("_petFurRendererName", &PetModifierTimedNeedComb::_petFurRendererName)
        .Field("_gradient", &PetModifierTimedNeedComb::_gradient)
        .Field("_colorUpdatePeriod", &PetModifierTimedNeedComb::_colorUpdatePeriod)
        .Field("_modificationParamName", &PetModifierTimedNeedComb::_modificationParamName);
}

std::shared_ptr<PetModifierController> PetModifierTimedNeedComb::CreateController(
    Core::Instantiator& instantiator, PetController& pet)
{
    return instantiator.InstantiateObject<VisibleTimedNeedInstance<PetModifierTimedNeedComb>>(Share(*this), pet);
}

void PetModifierTimedNeedComb::Show(PetController& pet, float ratio) const
{
    // Taken apart because the parameter is set from a list of four numbers.
    const auto [red, green, blue, alpha] = _gradient.Evaluate(ratio);
    pet.GetBody()
        .GetRenderer(_petFurRendererName)
        .GetCurrent()
        .Set(_modificationParamName, { red, green, blue, alpha });
}

}
