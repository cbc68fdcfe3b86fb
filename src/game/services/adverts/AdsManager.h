#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControl.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/Asset.h"
#include "engine/DateTime.h"
#include "engine/Event.h"
#include "engine/OrderedMap.h"
#include "engine/Ref.h"
#include "engine/Routine.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Morvane::Core {
class CheatPanel;
class CheatPanelCategory;
class DictionaryNode;
class GameControlsSystem;
class GameStatesSystem;
class ProductPack;
class SaveGroup;
}

namespace Morvane::Engine {
class DebugPage;
}

namespace Morvane::Match3 {
class LevelCompleteChecker;
}

namespace Morvane::Game {

class CohortData;
class IAdverts;
class IAnalytics;
class InterstitialProgressManager;

/// Decides which adverts the player may meet at which places of the game, and shows them. What the service does not
/// answer in time counts as closed.
class AdsManager final : public Core::BaseBehaviour,
                         public Core::IInjectable,
                         public Core::IInitable,
                         public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<AdsManager>& type);

    /// Asked anew each time, since the service may sort the player into another one.
    const CohortData& GetCurrentCohort();
    Engine::Event<> CohortChanged;

    bool IsRewardedAvailable(const std::string& placement);
    /// `reward` is only reported: whoever asks for the video gives it. He hears whether it was watched to its end.
    void ShowRewarded(const std::string& placement, const Engine::AssetRef<Core::ProductPack>& reward,
        Engine::Handler<bool> onVideoComplete);

    bool IsInterstitialAvailable(const std::string& placement);
    /// Goes on at once when there is no advert.
    void ShowInterstitial(const std::string& placement, Engine::Handler<> onComplete);

    /// Not right after another advert: closing that one also brings the game back to the front.
    bool CanSessionAdBeShown() const;
    bool IsLevelForSessionAdLaunchCompleted();
    bool IsLevelForMissionCompleteAdLaunchCompleted();
    bool IsLevelForMissionCompleteRewardAdLaunchCompleted();

private:
    enum class AdvertisementType { Interstitial = 0, RewardedVideo = 1 };
    enum class AdvertisementResultType { Finished = 0, Closed = 1, Clicked = 2 };

    /// What the service will answer; it may do so when nobody waits any more.
    using Answer = std::shared_ptr<std::optional<bool>>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    Engine::AssetRef<CohortData> ChooseCohort() const;

    Engine::Routine PlayRewarded(std::string placement, std::string reward, Engine::Handler<bool> onVideoComplete);
    Engine::Routine PlayInterstitial(std::string placement, Engine::Handler<> onComplete);
    Engine::Routine WaitFor(Answer answer);

    void SendStarted(AdvertisementType type, const std::string& placement);
    void SendWatched(AdvertisementType type, const std::string& placement, Engine::TimeSpan length,
        AdvertisementResultType result, const std::string& reward);
    void AddPlace(Core::DictionaryNode& parameters, AdvertisementType type) const;

    void DrawCheats(Engine::DebugPage& page);

    Engine::AssetRef<Core::CheatPanelCategory> _category;
    std::vector<Engine::AssetRef<CohortData>> _cohortData;
    Engine::AssetRef<CohortData> _defaultCohortData;
    Engine::Ref<InterstitialProgressManager> _interstitialProgressionManager;
    Core::GameControlRef _sessionAdGameControl;
    Engine::TimeSpan _longestAdvert = Engine::TimeSpan::FromMinutes(3);
    Engine::TimeSpan _sessionAdInterval = Engine::TimeSpan::FromMinutes(1); ///< after any other advert

    Engine::Ref<IAdverts> _adverts;
    Engine::Ref<IAnalytics> _analytics;
    Engine::Ref<Match3::LevelCompleteChecker> _levelCompleteChecker;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Core::GameStatesSystem> _gameStatesSystem;
    Engine::Ref<Core::CheatPanel> _cheatPanel;
    Engine::Ref<Core::SaveGroup> _saveGroup;

    Engine::AssetRef<CohortData> _currentCohort;
    bool _overrideCohorts = false;
    std::string _overriddenCohortDataName;
    Engine::OrderedMap<std::string, Engine::DateTime> _timeouts; ///< until when a place rests, in local time
    std::string _uniqueAdId; ///< of the advert that was started last
    int _running = 0;
    Engine::DateTime _lastEnd;
};

}
