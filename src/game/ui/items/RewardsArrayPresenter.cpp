/*
 * Shows a counted reward as a handful of pictures that fly to a target one after another. Present
 * keeps the reward and starts the Fly routine, which spawns all pictures first, waits, and then
 * plays them at short intervals. Each arrival is reported as a part of the whole, and when all are
 * there the completion callback runs and the pictures are disposed of.
 */
#include "game/ui/items/RewardsArrayPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/presentation/movement/GroupMotionAnimator.h"
#include "engine/Random.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(RewardsArrayPresenter);

void RewardsArrayPresenter::Describe(Engine::TypeBuilder<RewardsArrayPresenter>& type)
{
    type.Field("_factory", &RewardsArrayPresenter::_factory)
        .Field("_spawnOffsetRange", &RewardsArrayPresenter::_spawnOffsetRange)
        .Field("_parentId", &RewardsArrayPresenter::_parentId)
        .Field("_maxElements", &RewardsArrayPresenter::_maxElements)
        .Field("_startDelay", &RewardsArrayPresenter::_startDelay)
        .Field("_elementStartDelay", &RewardsArrayPresenter::_elementStartDelay);
}

void RewardsArrayPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _transformLookupSystem);
}

void RewardsArrayPresenter::Present(Args args)
{
    // A reward given here replaces the one from Initialize, so GetReward returns it from now on.
    if (args.Reward)
        _reward = args.Reward;
    // For a reward of another kind nothing starts, and neither callback is called.
    if (const auto counted = std::dynamic_pointer_cast<Core::CountedItemRewardInstance>(_reward))
        Start(Fly(counted, std::move(args)));
}

// Both parameters are taken by value, because the routine goes on after Present has returned.
Engine::Routine RewardsArrayPresenter::Fly(CountedReward reward, Args args)
{
    // SpawnView dereferences the parent, so it has to be settled before the first picture is made.
    if (!args.Parent)
        args.Parent = _transformLookupSystem->FindTransform(_parentId);
    const auto target =
        args.FlyParent ? args.FlyParent : _transformLookupSystem->FindTransform(reward->GetTransformId());
    std::vector<Engine::Ref<Core::GroupMotionAnimator>> views;
    // One picture can stand for several items: with the default limit of 10, a count of 3 gives 3
    // pictures and a count of 25 gives 10.
    for (int i = 0; i < std::min(reward->GetCount(), _maxElements); ++i)
        views.push_back(SpawnView(*reward, args, *target));
    co_await Engine::Seconds(_startDelay);

    // The handlers refer to these locals, which live as long as the routine does.
    size_t arrived = 0;
    std::vector<Engine::Subscription> arrivals;
    for (const auto& view : views) {
        // Added before Play, so that no finish is missed. Early pictures may arrive while later
        // ones still wait to start, hence the division by the number of all pictures.
        arrivals.push_back(view->MotionFinished.Add([&] {
            ++arrived;
            if (args.OnProgress)
                args.OnProgress(float(arrived) / float(views.size()));
        }));
        view->Play();
        co_await Engine::Seconds(_elementStartDelay);
    }
    // Without pictures this holds at once, 0 being equal to 0, and OnComplete is still called.
    co_await Engine::Until([&] { return arrived == views.size(); });
    if (args.OnComplete)
        args.OnComplete();
    for (const auto& view : views)
        _instantiator->DisposeGameObject(view->GetObject());
}

Engine::Ref<Core::GroupMotionAnimator> RewardsArrayPresenter::SpawnView(
    Core::RewardInstance& reward, const Args& args, Engine::Transform& target) const
{
    const auto view = _factory->Create(reward, *_instantiator, &args.Parent->GetObject());
    view->GetTransform().SetPosition({ args.Position, 0 });
    const auto place = view->Get<Engine::RectTransform>();
    // A range of zero or less means no shift along that axis.
    const auto randomly = [](int range) { return float(range > 0 ? Engine::Random::Range(-range, range) : 0); };
    // The shift is added to the place that results from the position set above, so it must come
    // after it.
    place->SetAnchoredPosition(place->GetAnchoredPosition() +
        Engine::Vector3 { randomly(_spawnOffsetRange.X), randomly(_spawnOffsetRange.Y) });
    place->SetLocalScale(Engine::Vector3::One());

    const auto motion = view->Get<Core::GroupMotionAnimator>();
    // The elements move under the target's object, and the same target is where they finish.
    motion->SetElementsParent(target.GetObject());
    motion->SetFinishPoint(target);
    return motion;
}

}
