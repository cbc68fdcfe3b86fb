/*
 * Puts an element over each stub chip and lets hits take them one at a time. Sync passes a map
 * from location names to chip tags, from which OnStubsFound creates the views. CanPrepare and
 * OnHit both ask ChooseElement what an impact would take. The health follows the elements down,
 * and the last of them takes all that is left of it, which starts the ending in BaseStubHolder.
 */
#include "match3/mechanics/blockers/ColorElementsHolder.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/State.h"
#include "core/util/ICustomRandom.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/content/EnumNames.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagSynchronizer.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/requirements/ChipTagToGameObjectFactory.h"
#include "match3/mechanics/blockers/ColorElementPresenter.h"
#include "match3/mechanics/blockers/SingleStubChip.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(ColorElementsHolder);

void ColorElementsHolder::Describe(Engine::TypeBuilder<ColorElementsHolder>& type)
{
    type.Base<BaseStubHolder>()
        .Field("_cellImpactTypes", &ColorElementsHolder::_cellImpactTypes)
        .Field("_randomImpactTypes", &ColorElementsHolder::_randomImpactTypes)
        .Field("_colorElementPresenter", &ColorElementsHolder::_colorElementPresenter)
        .Field("_elementsParent", &ColorElementsHolder::_elementsParent);
}

void ColorElementsHolder::InjectDependencies(Core::DependencyContainer& container)
{
    BaseStubHolder::InjectDependencies(container);
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
    container.Resolve(_chipTagContainer);
}

void ColorElementsHolder::Sync(Core::State& state)
{
    BaseStubHolder::Sync(state);
    // The tags go through the container, so the dependencies must be there before the sync.
    ChipTagSynchronizer tags(_chipTagContainer);
    state.Sync("colorElements", _colorElements, tags);
}

void ColorElementsHolder::OnStubsFound()
{
    const auto& stubs = GetStubs();
    for (size_t i = 0; i < stubs.size(); ++i) {
        // The index of the stub is its location: stub 0 is UpLeft, stub 2 is DownLeft. The layout
        // must therefore list the chips in the order of the enum. A location without an entry is
        // logged and the others go on.
        const auto location = Engine::GetEnumName(ColorElementLocation(i));
        if (const auto* tag = _colorElements.Find(location))
            CreateElement(**tag, stubs[i]);
        else
            Engine::Log::Error("There is no color element for the location " + location, this);
    }
}

void ColorElementsHolder::CreateElement(const ChipTag& tag, Engine::Ref<SingleStubChip> stub)
{
    const auto object = _colorElementPresenter->Create(tag, GetInstantiator());
    // A tag without a view gets no entry in the list, so the blocker doesn't wait for it to be
    // taken.
    if (!object) {
        Engine::Log::Error("There is no presenter for " + tag.GetName(), this);
        return;
    }
    object->GetTransform().SetPosition(stub->GetTransform().GetPosition());
    object->SetParent(_elementsParent.Get());
    _elements.push_back({ stub, object->Get<ColorElementPresenter>() });
}

// Hits

bool ColorElementsHolder::CanPrepare(const CellComponent& cell, const Impact& impact)
{
    const auto chip = cell.GetChip();
    const auto stub = chip ? chip->GetObject().Get<SingleStubChip>() : nullptr;
    // Only whether there is an element matters here. A random choice is dropped and OnHit draws
    // again, so the two may differ; each also uses up a number of the generator.
    return stub && ChooseElement(impact.GetType(), *stub) != _elements.end();
}

void ColorElementsHolder::OnHit(SingleStubChip& stub, const ImpactTypeRef& type)
{
    const auto found = ChooseElement(type, stub);
    // The list may have changed since the impact was prepared; then the hit takes nothing.
    if (found == _elements.end())
        return;
    // Copied, because erasing ends the iterator and the view is still to be shown and disposed of.
    const auto element = *found;
    _elements.erase(found);
    ShowDestroyed(element);
    UnitConsumed.Raise();
    ShowHit();
    // The health must not reach zero while elements are left, as that would start the ending. With
    // four elements and health 2, the first hit leaves 1, the next two change nothing and the last
    // takes it. With health 6 it goes to 5, 4 and 3, and the last hit takes all 3.
    if (_elements.empty())
        LoseHealth(GetHealth());
    else if (GetHealth() > 1)
        LoseHealth(1);
}

ColorElementsHolder::Elements::iterator ColorElementsHolder::ChooseElement(
    const ImpactTypeRef& type, const SingleStubChip& stub)
{
    // These are looked at first, so a kind that is in both lists takes the element of its own
    // cell. When that one has gone, a random one goes in its place.
    if (std::ranges::find(_cellImpactTypes, type) != _cellImpactTypes.end()) {
        const auto own = std::ranges::find(_elements, &stub, [](const Element& each) { return each.Stub.Get(); });
        return own == _elements.end() ? ChooseRandomElement() : own;
    }
    if (std::ranges::any_of(_randomImpactTypes, [&](const auto& each) { return each->Accepts(*type); }))
        return ChooseRandomElement();
    // Any other kind has to equal the element's own. Of two that match, the earlier location goes
    // first.
    return std::ranges::find(_elements, type, [](const Element& each) { return each.View->GetImpactType(); });
}

ColorElementsHolder::Elements::iterator ColorElementsHolder::ChooseRandomElement()
{
    // The generator is asked only when there is something to choose from; with three left, the
    // offset has to be 0, 1 or 2.
    return _elements.empty() ? _elements.end() : _elements.begin() + _random->Next(int(_elements.size()));
}

void ColorElementsHolder::ShowDestroyed(const Element& element)
{
    auto& view = element.View->GetObject();
    // The effect is created apart from the view and before the view goes, because it needs its
    // position.
    if (const auto& effect = element.View->GetDestroyEffect())
        GetInstantiator().Instantiate(*effect, view.GetTransform().GetPosition());
    GetInstantiator().DisposeGameObject(view);
}

}
