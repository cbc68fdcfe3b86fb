/*
 * Move puts copies of the chips' views under this object, hides the flying chip's own view and
 * starts the movement sequence of the same object. The sequence then drives TurnOver on each
 * update and Land at the end. The object is destroyed after the movement, and ShuffleSystem waits
 * for just that.
 */
#include "match3/rules/shuffle/ShuffleFlightPresenter.h"

#include "core/presentation/movement/MovementSequence.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"

#include <cmath>

namespace Morvane::Match3 {

REGISTER_TYPE(ShuffleFlightPresenter);

void ShuffleFlightPresenter::Move(ChipComponent& flying, Engine::Vector3 end, ChipComponent& landing)
{
    _landing = landing;
    _front = AddCopy(flying);
    // A chip that lands as itself gets no back, and TurnOver then leaves the scale alone.
    if (&landing != &flying)
        _back = AddCopy(landing);
    if (_back)
        _back->SetActive(false);
    if (const auto view = flying.GetPresenter())
        view->GetViewObject().SetActive(false);
    const auto sequence = GetObject().Get<Core::MovementSequence>();
    sequence->Updated.Add(this, &ShuffleFlightPresenter::TurnOver);
    sequence->Finished.Add(this, &ShuffleFlightPresenter::Land);
    sequence->Move(end, Core::AfterMovement::Destroy);
}

Engine::Ref<Engine::SceneObject> ShuffleFlightPresenter::AddCopy(ChipComponent& chip)
{
    const auto view = chip.CloneView();
    if (!view)
        return nullptr;
    auto& copy = view->GetViewObject();
    copy.SetParent(&GetObject());
    copy.GetTransform().SetLocalPosition({});
    return copy;
}

void ShuffleFlightPresenter::TurnOver(Core::MovementSequence&, float part)
{
    if (!_front || !_back)
        return;
    _front->SetActive(part < 0.5f);
    _back->SetActive(part >= 0.5f);
    // The width shrinks and grows again: 0.5 at part 0.25, 0 at part 0.5, where the copies change
    // over, and 1 at the end.
    GetTransform().SetLocalScale({ std::abs(1 - 2 * part), 1, 1 });
}

void ShuffleFlightPresenter::Land()
{
    if (const auto view = _landing ? _landing->GetPresenter() : nullptr)
        view->GetViewObject().SetActive(true);
}

}
