/*
 * Swaps the views of chips for ones without a picture, and back again. The first switch collects
 * the kinds of chips from content and makes a fast view for each. A switch then changes the
 * reference in each kind's template, for chips still to be made, and replaces the views of chips
 * on the given board.
 */
#include "support/FastViews.h"

#include "engine/content/AssetStore.h"
#include "engine/content/Template.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipActivator.h"
#include "match3/board/chip/ChipComponent.h"
#include "support/Board.h"
#include "support/ChipView.h"

#include <utility>

namespace Morvane::Match3 {

namespace {

    using ViewTemplate = Engine::Ref<Engine::SceneObject>;

    std::unique_ptr<Engine::SceneObject> MakeFastView(const ViewTemplate& own)
    {
        auto view = std::make_unique<Engine::SceneObject>("View");
        view->Add<ChipView>();
        if (const auto activator = own->Get<ChipActivator>())
            for (const auto& field : Engine::TypeOf<ChipActivator>().Fields)
                field->Copy(static_cast<Engine::Object*>(activator.Get()),
                    static_cast<Engine::Object*>(&view->Add<ChipActivator>()));
        return view;
    }

    void ChangeView(ChipComponent& chip, const ViewTemplate& from, const ViewTemplate& to)
    {
        // Chips of other kinds are passed over here. So are those already changed in this round,
        // since their reference is no longer the one looked for.
        if (GetField<ViewTemplate>(chip, "_viewReference") != from)
            return;
        SetField(chip, "_viewReference", to);
        if (const auto view = chip.DetachView()) {
            // Detaching the chip first takes the view's handlers off it before the view is
            // destroyed.
            view->SetChip(nullptr);
            view->DestroyView();
        }
        // The new reference has to be in place before the object is switched on again.
        chip.GetObject().SetActive(false);
        chip.GetObject().SetActive(true);
    }

}

// Templates outlive this object, so they must get their own views back before _kinds destroys the
// fast ones. Chips on a board are not touched.
FastViews::~FastViews() { SetEnabled(false, nullptr); }

void FastViews::FindKinds()
{
    auto& assets = Engine::AssetStore::Current();
    for (const auto& path : assets.GetPathsBelow("match3/chips")) {
        const auto asset = assets.Load<Engine::Template>(path);
        const auto chip = asset ? asset->GetRoot().Get<ChipComponent>() : nullptr;
        const auto view = chip ? GetField<ViewTemplate>(*chip, "_viewReference") : nullptr;
        if (view)
            _kinds.push_back({ chip, view, MakeFastView(view) });
    }
}

void FastViews::SetEnabled(bool isEnabled, const GridSystem* board)
{
    // Asking for the present state does nothing, even with another board.
    if (std::exchange(_isEnabled, isEnabled) == isEnabled)
        return;
    if (_kinds.empty())
        FindKinds();
    for (const auto& kind : _kinds) {
        const ViewTemplate from = isEnabled ? kind.OwnView : ViewTemplate(kind.FastView.get());
        const ViewTemplate to = isEnabled ? ViewTemplate(kind.FastView.get()) : kind.OwnView;
        if (kind.Template)
            SetField(*kind.Template, "_viewReference", to);
        if (board)
            for (const auto& cell : board->GetCells())
                for (auto chip = cell->GetChip(); chip; chip = chip->GetChild())
                    ChangeView(*chip, from, to);
    }
}

}
