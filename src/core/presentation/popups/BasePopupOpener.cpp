/*
 * Keeps one popup context for each opener, made when it is first needed and then used for
 * preloading and showing alike.
 */
#include "core/presentation/popups/BasePopupOpener.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

void BasePopupOpener::Describe(Engine::TypeBuilder<BasePopupOpener>& type)
{
    type.Field("_showPopupScene", &BasePopupOpener::_showPopupScene)
        .Field("_closeOtherPopups", &BasePopupOpener::_closeOtherPopups);
}

void BasePopupOpener::InjectDependencies(DependencyContainer& container) { container.Resolve(_instantiator); }

ShowPopupContext& BasePopupOpener::GetContext()
{
    // Needs the injected instantiator. _closeOtherPopups is read only here, so a later change of
    // it has no effect.
    if (!_context)
        _context = _instantiator->InstantiateObject<ShowPopupContext>(
            _closeOtherPopups ? OtherPopups::Close : OtherPopups::Stay);
    return *_context;
}

}
