/*
 * Shows the waiting bubbles one after another, in rounds, for as long as it is enabled. A bubble
 * stays in the list after its turn and comes again in the next round until its need takes it out.
 */
#include "game/needs/TimedNeedPresenterQueue.h"

#include "core/util/ListUtils.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(TimedNeedPresenterQueue);

void TimedNeedPresenterQueue::Describe(Engine::TypeBuilder<TimedNeedPresenterQueue>& type)
{
    type.Field("_presentationInterval", &TimedNeedPresenterQueue::_presentationInterval)
        .Field("_presentationQueueInterval", &TimedNeedPresenterQueue::_presentationQueueInterval);
}

void TimedNeedPresenterQueue::AddPresenter(const Presenter& presenter)
{
    if (!Contains(*presenter))
        Core::ListUtils::AddSorted(_presenters, presenter, [](const auto& each) { return each->GetPriority(); });
}

void TimedNeedPresenterQueue::RemovePresenter(TimedNeedBubblePresenter& presenter)
{
    // The caller must hold a pointer of its own, because the presenter is still used after the
    // queue has given up its share.
    if (std::erase_if(_presenters, [&](const auto& each) { return each.get() == &presenter; }) > 0 &&
        _currentPresenter == &presenter)
        presenter.Hide();
}

bool TimedNeedPresenterQueue::Contains(const TimedNeedBubblePresenter& presenter) const
{
    return std::ranges::any_of(_presenters, [&](const auto& each) { return each.get() == &presenter; });
}

void TimedNeedPresenterQueue::OnEnabled() { _presenting = Start(Present()); }

void TimedNeedPresenterQueue::OnDisabled()
{
    // Stopped first, so the routine cannot go on to the next bubble while the current one is
    // hidden.
    Stop(_presenting);
    if (const auto current = std::exchange(_currentPresenter, nullptr))
        current->Hide();
}

Engine::Routine TimedNeedPresenterQueue::Present()
{
    while (true) {
        co_await Engine::Until([this] { return !_presenters.empty(); });
        // Runs over a copy, since needs may come and go during the waits; one added now has its
        // turn in the next round.
        for (const auto& presenter : std::vector(_presenters)) {
            // Taken out after the copy was made, so it is passed over.
            if (!Contains(*presenter))
                continue;
            _currentPresenter = *presenter;
            co_await presenter->Present();
            co_await Engine::Seconds(float(_presentationInterval.GetTotalSeconds()));
            _currentPresenter = nullptr;
        }
        co_await Engine::Seconds(float(_presentationQueueInterval.GetTotalSeconds()));
    }
}

}
