#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/DateTime.h"
#include "engine/content/FieldValue.h"
#include "game/needs/TimedNeedBubblePresenter.h"

namespace Morvane::Game {

/// Lets the bubbles of all needs that are due take turns, the most important first.
class TimedNeedPresenterQueue final : public Core::BaseBehaviour {
public:
    using Presenter = std::shared_ptr<TimedNeedBubblePresenter>;

    static void Describe(Engine::TypeBuilder<TimedNeedPresenterQueue>& type);

    void AddPresenter(const Presenter& presenter);
    /// One that is seen now goes.
    void RemovePresenter(TimedNeedBubblePresenter& presenter);
    bool Contains(const TimedNeedBubblePresenter& presenter) const;

private:
    void OnEnabled() override;
    void OnDisabled() override;

    Engine::Routine Present();

    Engine::TimeSpan _presentationInterval; ///< after each bubble
    Engine::TimeSpan _presentationQueueInterval; ///< after each round

    std::vector<Presenter> _presenters; ///< by their priority
    Engine::Ref<TimedNeedBubblePresenter> _currentPresenter;
    Engine::RoutineHandle _presenting;
};

}
