#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/assets/IResourcePreloader.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/app/scenes/SceneReference.h"
#include "engine/Event.h"
#include "engine/Routine.h"
#include "match3/levels/completion/failure/DebriefingDecisionType.h"

namespace Morvane::Core {
class LoadingSequenceMeta;
class PopupSystem;
class ProductPackInstance;
class ProductPackInstanceContainer;
}

namespace Morvane::Match3 {

class BaseLoadingSequenceM3;
class LevelCompletionSystem;
class LevelFailureOffersCollection;
class LevelFailureSystem;
class LevelPriceSettings;
class OutOfMovesGridHighlighter;

/// Holds the loss of a level while the player is offered more moves, and asks afterwards how to go on.
class LevelFailureHandler final : public Core::BaseBehaviour,
                                  public Core::IInjectable,
                                  public Core::IInitable,
                                  public Core::IDisposable,
                                  public Core::IResourcePreloader {
public:
    /// To be called once with whether the player has bought the offer.
    using PurchaseResult = Engine::Handler<bool>;

    static void Describe(Engine::TypeBuilder<LevelFailureHandler>& type);

    /// The offer for the present try. Without anybody who shows it the level is lost.
    void ShowOutOfMovesPopup();
    void ShowDebriefingPopup() { OnDebriefingUI.Raise(); }
    /// Puts the offer aside, so that the player can look at the board.
    void ActivateGridView();
    /// The player gives up; nothing while the offer is not open.
    void ExitOutOfMovesPopup();
    void OnDebriefingClosed(DebriefingDecisionType decision);
    /// How many offers were bought in this level.
    int GetTriesCount() const { return _tryCount; }

    Engine::Event<> OnDebriefingUI;
    Engine::Event<const Core::SceneReferenceRef&, Core::ProductPackInstance&, const PurchaseResult&> OnOutOfMovesUI;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    Core::AsyncProcess Preload() override;

    void OnLevelFailing(Core::Hold& failing);
    Engine::Routine OfferMoves();
    void OnLevelFailed();
    Engine::Routine LeaveLevel();
    void OnPurchaseResult(bool isPurchased);
    void ReleaseFailing();

    Engine::AssetRef<LevelFailureOffersCollection> _outOfMovesOffers;
    Core::SceneReferenceRef _outOfMovesPopupScene;
    float _secondsBeforeOffer = 0.5f; ///< for a look at what the last move has done

    Engine::Ref<LevelFailureSystem> _levelFailureSystem;
    Engine::Ref<LevelCompletionSystem> _levelCompletionSystem;
    Engine::Ref<Core::LoadingSequenceMeta> _loadingSequenceMeta;
    Engine::Ref<BaseLoadingSequenceM3> _loadingSequenceM3;
    Engine::Ref<Core::ProductPackInstanceContainer> _productPackInstanceContainer;
    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::AssetRef<LevelPriceSettings> _levelPriceSettings;
    Engine::Ref<OutOfMovesGridHighlighter> _gridHighlighter;

    Core::Hold _failing; ///< the loss, as long as the player may turn it away
    int _tryCount = 0;
};

}
