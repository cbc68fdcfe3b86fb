/*
 * Makes instances that show a configured popup and call back once it is hidden. Both ways of
 * showing share one routine: ShowOffer starts it on the popup system and does not wait, while
 * ShowOfferRoutine returns it for the caller to run.
 */
#include "game/services/offers/FallbackOfferControllerDefault.h"

#include "core/app/di/Instantiator.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(FallbackOfferControllerDefault);

namespace {

    class FallbackPopup final : public Core::FallbackOfferControllerInstance, public Core::IInjectable {
    public:
        explicit FallbackPopup(Core::SceneReferenceRef popup)
            : _popup(std::move(popup))
        {
        }

        /// Goes on when whoever asked has gone.
        void ShowOffer(Engine::Handler<> onFinish) override
        {
            _popupSystem->Start(ShowAndTell(_popupSystem, _popup, std::move(onFinish)));
        }
        Engine::Routine ShowOfferRoutine(Engine::Handler<> onFinish) override
        {
            return ShowAndTell(_popupSystem, _popup, std::move(onFinish));
        }

    private:
        void InjectDependencies(Core::DependencyContainer& container) override { container.Resolve(_popupSystem); }

        // Static and with parameters by value, because a coroutine keeps copies of these in its
        // frame. It can go on after the instance that started it is gone; as a member using the
        // fields it could not.
        static Engine::Routine ShowAndTell(
            Engine::Ref<Core::PopupSystem> popups, Core::SceneReferenceRef popup, Engine::Handler<> onFinish)
        {
            co_await popups->ShowPopupWaitUntilHidden(popup);
            // Reached however the popup was closed, and the handler is not told whether anything
            // was bought.
            onFinish();
        }

        Core::SceneReferenceRef _popup;
        Engine::Ref<Core::PopupSystem> _popupSystem;
    };

}

void FallbackOfferControllerDefault::Describe(Engine::TypeBuilder<FallbackOfferControllerDefault>& type)
{
    type.Field("_offerPopup", &FallbackOfferControllerDefault::_offerPopup);
}

std::shared_ptr<Core::FallbackOfferControllerInstance> FallbackOfferControllerDefault::CreateInstance(
    Core::Instantiator& instantiator)
{
    // Goes through the instantiator because _popupSystem is filled by injection and not by the
    // constructor.
    return instantiator.InstantiateObject<FallbackPopup>(_offerPopup);
}

}
