#include "game/care/CareBar.h"

#include "core/app/di/Instantiator.h"
#include "core/presentation/TransformLookupSystem.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Slider.h"

namespace Morvane::Game {

void CareBar::Describe(Engine::TypeBuilder<CareBar>& type)
{
    type.Field("template", &CareBar::_template).Field("progressBarParentId", &CareBar::_progressBarParentId);
}

void CareBar::Spawn(Core::Instantiator& instantiator, const Core::TransformLookupSystem& places)
{
    Remove();
    _instantiator = instantiator;
    auto& parent = places.FindTransform(_progressBarParentId)->GetObject();
    auto& bar = instantiator.Instantiate(*_template, &parent, Engine::Placement::KeepLocal);
    _slider = bar.Get<Engine::Slider>();
    _animation = bar.Get<Core::ISimpleAnimationPlayer>();
    bar.SetActive(true);
    _animation->Play(Core::SimpleAnimationType::Show);
}

float CareBar::GetValue() const { return _slider ? _slider->GetNormalizedValue() : 0; }

void CareBar::SetValue(float value)
{
    if (_slider)
        _slider->SetNormalizedValue(value);
}

Engine::Routine CareBar::PutAway()
{
    if (_animation && _animation->Play(Core::SimpleAnimationType::Hide))
        co_await Engine::Until([animation = _animation] { return !animation || !animation->IsPlaying(); });
    Remove();
}

void CareBar::Remove()
{
    if (const auto slider = std::exchange(_slider, nullptr))
        _instantiator->DisposeGameObject(slider->GetObject());
}

}
