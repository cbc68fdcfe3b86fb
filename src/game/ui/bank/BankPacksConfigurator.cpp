/*
 * Picks the packs that fit a layout and keeps their views in step with that choice. FindCandidates
 * drops packs that can't be shown or are not for sale and sorts the rest, ChoosePacks fills the
 * room from big to small, and CreatePacks reuses, makes or disposes views accordingly. The host
 * supplies parents and presents each view.
 */
#include "game/ui/bank/BankPacksConfigurator.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/items/ProductPack.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "game/ui/bank/BankPackSquareProvider.h"

#include <algorithm>

namespace Morvane::Game {

void BankPacksConfigurator::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

int BankPacksConfigurator::GetRequiredSquare() const
{
    int square = 0;
    // Packs that are not for sale now count as well. One big and two small packs need 4 + 1 + 1 =
    // 6.
    for (const auto& pack : _content->GetPacks())
        if (const auto* item = _layout->FindItem(*pack))
            if (const auto size = item->Prefab->Get<BankPackSquareProvider>())
                square += int(size->GetPackType());
    return square;
}

std::vector<BankPacksConfigurator::Candidate> BankPacksConfigurator::FindCandidates() const
{
    std::vector<Candidate> candidates;
    for (const auto& pack : _content->GetPacks()) {
        const auto* item = _layout->FindItem(*pack);
        if (!item) {
            Engine::Log::Error("The bank's layout has no view for the pack", pack.Get());
            continue;
        }
        const auto size = item->Prefab->Get<BankPackSquareProvider>();
        const auto provider = item->Prefab->Get<IBankPackActivityProvider>();
        // The template itself is asked, before any view exists. Without an activity a pack counts
        // as for sale, with priority 0.
        const auto activity = provider ? provider->ProvideActivity(*_instantiator) : nullptr;
        if (size && (!activity || activity->IsActive()))
            candidates.push_back({ pack, item, size->GetPackType(), activity ? activity->GetPriority() : 0 });
    }
    // Stable, so packs of equal priority keep the order of the content config.
    std::ranges::stable_sort(candidates, std::greater(), &Candidate::Priority);
    return candidates;
}

/// The last pack may go past the full room.
std::vector<BankPacksConfigurator::Candidate> BankPacksConfigurator::ChoosePacks() const
{
    const auto candidates = FindCandidates();
    std::vector<Candidate> chosen;
    int used = 0;
    for (const auto type : { PackType::Big, PackType::Medium, PackType::Small }) {
        int usedByType = 0;
        for (const auto& candidate : candidates) {
            if (candidate.Type != type)
                continue;
            // Tested before the pack is added, which is why the room can be exceeded. With a full
            // room of 5 and 8 preferred for big packs, the first raises used to 4, the second
            // still fits the test and raises it to 8, and then nothing more is taken of any type.
            if (used >= _layout->GetFullSquare() || usedByType >= _layout->GetPreferredSquare(type))
                break;
            used += int(type);
            usedByType += int(type);
            chosen.push_back(candidate);
        }
    }
    return chosen;
}

const BankPacksConfigurator::Views& BankPacksConfigurator::CreatePacks(IHost& host, const Views& alreadyLoaded)
{
    // The caller must pass a list of its own: if alreadyLoaded were this very list, its views
    // would be forgotten here.
    _packs.Clear();
    for (const auto& chosen : ChoosePacks()) {
        auto view = alreadyLoaded.GetOrDefault(chosen.ProductPack);
        // Moving each kept view to the end of its parent in turn puts the kept ones in the newly
        // chosen order.
        if (view)
            view->SetSiblingIndex(view->GetParent()->GetChildren().size() - 1);
        else
            view = _instantiator->Instantiate(
                *chosen.Item->Prefab, {}, &host.GetParent(chosen.Type), Engine::Placement::KeepLocal);
        _packs.Add(chosen.ProductPack, view);
        host.Present(*chosen.ProductPack, *view);
    }
    // Has to wait until _packs is complete, since only then is it known which old views are no
    // longer wanted.
    for (const auto& [pack, view] : alreadyLoaded)
        if (!_packs.Contains(pack))
            _instantiator->DisposeGameObject(view);
    PacksUpdated.Raise();
    return _packs;
}

}
