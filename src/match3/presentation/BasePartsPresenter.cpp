/*
 * Switches groups of objects on and off as health changes. OnStart sets the first state without
 * animation; after that OnHealthChanged hides what was lost, shows the group of the present health
 * and then reports it. Each part on its way out holds _partsGone, and when the last hold is
 * released, the hold on the dying view is released too.
 */
#include "match3/presentation/BasePartsPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "engine/Log.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/HealthController.h"
#include "match3/presentation/ChipPresenter.h"

#include <algorithm>
#include <memory>

namespace Morvane::Match3 {

void BasePartsPresenter::Group::Describe(Engine::TypeBuilder<Group>& type)
{
    type.Field("IsHideEffectInstalled", &Group::IsHideEffectInstalled)
        .Field("HandleHide", &Group::HandleHide)
        .Field("HideEffect", &Group::HideEffect)
        .Field("Parts", &Group::Parts);
}

bool BasePartsPresenter::Group::HasPart(const Engine::SceneObject& part) const
{
    return std::ranges::any_of(Parts, [&](const auto& each) { return each == &part; });
}

void BasePartsPresenter::Describe(Engine::TypeBuilder<BasePartsPresenter>& type)
{
    type.Field("_groups", &BasePartsPresenter::_groups)
        .Field("_updateStateOnHealthChanges", &BasePartsPresenter::_updateStateOnHealthChanges)
        .Field("_playAnimationsOnHealthChanges", &BasePartsPresenter::_playAnimationsOnHealthChanges);
}

void BasePartsPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
    // The chip presenter must sit on the same object, as OnEnabled uses it without a check.
    _chipPresenter = GetObject().Get<ChipPresenter>();
}

void BasePartsPresenter::OnEnabled()
{
    _chipPresenter->ViewDestroying.Add(WhileEnabled(this), &BasePartsPresenter::OnViewDestroying);
}

void BasePartsPresenter::OnViewDestroying(Core::Hold& end)
{
    // The view is held back just when some part is still leaving; otherwise its end isn't delayed.
    if (_partsGone.IsLocked())
        _viewEnd = end.Lock();
}

void BasePartsPresenter::OnStart()
{
    _isStarted = true;
    _lastHealth = GetCurrentHealth();
    // Everything is switched off before the active group is switched on, because a part can belong
    // to several groups.
    for (const auto& group : _groups)
        for (const auto& part : group.Parts)
            if (part)
                part->SetActive(false);
    for (const auto& part : GetActiveParts())
        if (part)
            part->SetActive(true);
}

int BasePartsPresenter::GetCurrentHealth() const
{
    const auto control = GetHealthControl();
    return control ? control->GetValue() : 1;
}

const std::vector<Engine::Ref<Engine::SceneObject>>& BasePartsPresenter::GetActiveParts() const
{
    static const Group None;
    return _groups.empty() ? None.Parts : _groups[std::min(size_t(GetCurrentHealth()), _groups.size() - 1)].Parts;
}

int BasePartsPresenter::FindMinHealthForPart(const Engine::SceneObject& part) const
{
    // The search goes upwards, so a part in groups 2 and 3 gives 2.
    for (size_t health = 0; health < _groups.size(); ++health)
        if (_groups[health].HasPart(part))
            return int(health);
    throw Engine::ArgumentError("Part " + part.GetName() + " doesn't belong to any group", "part");
}

void BasePartsPresenter::OnHealthChanged(int health)
{
    // Changes before the start can be ignored, since OnStart reads the health itself.
    if (!_isStarted || !_updateStateOnHealthChanges)
        return;
    // Here a value beyond the groups changes nothing, whereas GetActiveParts falls back to the
    // last group.
    if (health >= int(_groups.size())) {
        Engine::Log::Error(
            Engine::FormatText("There is no enough views for health value {0} in {1}.", health, GetObject().GetName()));
        return;
    }
    // The old _lastHealth is needed to find the lost groups, so it is updated afterwards.
    // ShowActiveParts reads the health control and not the argument, so the control must hold the
    // new value by now.
    HideLostParts(health);
    ShowActiveParts();
    _lastHealth = health;
    HealthShown.Raise(health);
}

/// A part that several groups share goes once.
void BasePartsPresenter::HideLostParts(int health)
{
    std::vector<Engine::Ref<Engine::SceneObject>> handled;
    // From 3 down to 1 with four groups, this visits groups 1, 2 and 3. Parts of group 1 stay, a
    // part in both 2 and 3 goes once with health 2, and just group 3 shows its effect. When health
    // rises, the loop doesn't run.
    for (int lost = health; lost <= std::min(_lastHealth, int(_groups.size()) - 1); ++lost) {
        const auto& group = _groups[size_t(lost)];
        if (!group.HandleHide)
            continue;
        if (lost == _lastHealth)
            ShowHideEffect(group);
        for (const auto& part : group.Parts) {
            if (!part || _groups[size_t(health)].HasPart(*part) || !part->IsActive() ||
                std::ranges::find(handled, part) != handled.end())
                continue;
            handled.push_back(part);
            HidePart(part, lost);
        }
    }
}

void BasePartsPresenter::HidePart(const Engine::Ref<Engine::SceneObject>& part, int health)
{
    // Parts that leave together share one invocation: the first starts it, later ones add a lock.
    auto gone = _partsGone.IsLocked() ? _partsGone.Lock() : _partsGone.Start();
    // The action gets a lock of its own, so the local one may end here if the action takes over.
    if (_hideAction && _hideAction(*part, health, gone.Lock()))
        return;
    const auto player = part->Get<Core::ISimpleAnimationPlayer>();
    if (!_playAnimationsOnHealthChanges || !player || !player->Play(Core::SimpleAnimationType::Hide)) {
        part->SetActive(false);
        return;
    }
    // The handler shares the hold and works once. When a later animation stops, such as Show, the
    // hold is already released and the part stays visible.
    const auto held = std::make_shared<Core::Hold>(std::move(gone));
    player->AnimationStopped.Add({ *part, [part, held](Core::SimpleAnimationType) {
                                      if (*held) {
                                          part->SetActive(false);
                                          held->Release();
                                      }
                                  } });
}

void BasePartsPresenter::ShowHideEffect(const Group& group)
{
    if (!group.HideEffect)
        return;
    // An installed effect is switched on in place; a template is instantiated at the view's
    // position.
    if (group.IsHideEffectInstalled)
        group.HideEffect->SetActive(true);
    else
        _instantiator->Instantiate(*group.HideEffect, GetTransform().GetPosition());
}

void BasePartsPresenter::ShowActiveParts()
{
    for (const auto& part : GetActiveParts()) {
        if (!part)
            continue;
        part->SetActive(true);
        if (const auto player = part->Get<Core::ISimpleAnimationPlayer>(); player && _playAnimationsOnHealthChanges)
            player->Play(Core::SimpleAnimationType::Show);
    }
}

}
