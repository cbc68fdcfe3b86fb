#pragma once

#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/Routine.h"
#include "game/services/offers/Offer.h"

namespace Morvane::Core {
class CountedItemInstanceContainer;
template <class... Args>
class DataEvent;
class DataVariablesManager;
}

namespace Morvane::Match3 {
class LevelCompleteChecker;
}

namespace Morvane::Game {

class ProgressionManager;

/// Whether an offer stands now, and until when. `OffersManager` switches it on and off.
class OfferInstance : public Engine::Object,
                      public Core::IInjectable,
                      public Core::IInitable,
                      public Core::ISynchronizable {
public:
    explicit OfferInstance(Offer& offer)
        : _offer(offer)
    {
    }

    const Offer& GetOffer() const { return *_offer; }
    bool IsActive() const { return _isActive; }
    /// The first moment of all while it is not active.
    Engine::DateTime GetOfferFinishDate() const { return _offerFinishDate; }
    /// Raised whenever any offer with the same event begins or ends.
    Core::DataEvent<>& GetOfferActivityChanged() const { return *_offerActivityChanged; }

    /// Its conditions hold and it does not stand yet.
    virtual bool IsEligible() const;
    /// Its time is over.
    virtual bool HasEnded() const;
    void Activate();
    void Deactivate();

    /// It may be presented again.
    virtual bool CanPromote() const;
    /// Lasts until the player has closed the presentation.
    Engine::Routine PromoteOffer();

    /// It has ended before its time.
    Engine::Event<> Used;

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;
    virtual Engine::Routine Present() = 0;

private:
    void SetActive(bool isActive, Engine::DateTime finishDate);

    const Engine::Ref<Offer> _offer;

    Engine::Ref<Match3::LevelCompleteChecker> _levelCompleteChecker;
    Engine::Ref<ProgressionManager> _progressionManager;
    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::CountedItemInstanceContainer> _countedItemInstanceContainer;
    Engine::Ref<Core::DataEvent<>> _offerActivityChanged;

    bool _isActive = false;
    // In the player's own time; the first moment of all stands for none
    Engine::DateTime _previousDisplayDate;
    Engine::DateTime _offerFinishDate;
};

}
