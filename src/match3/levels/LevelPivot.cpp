/*
 * Holds the level in place while its parent is moved to the camera. Enabling records this object's
 * world position and subscribes to camera updates, and each update moves the parent and puts this
 * object back. Disabling returns the grid and the field to the local positions recorded in
 * OnStart.
 */
#include "match3/levels/LevelPivot.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/Match3CameraAligner.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelPivot);

namespace {

    // Drops Z, so the camera's depth never reaches the objects that are placed here.
    Engine::Vector3 PutOnBoard(Engine::Vector3 position) { return { position.X, position.Y }; }

}

void LevelPivot::Describe(Engine::TypeBuilder<LevelPivot>& type)
{
    type.Field("_grid", &LevelPivot::_grid).Field("_field", &LevelPivot::_field);
}

void LevelPivot::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_cameraAligner); }

void LevelPivot::OnEnabled()
{
    _defaultPivot = PutOnBoard(GetTransform().GetPosition());
    _cameraAligner->CameraPositionUpdated.Add(WhileEnabled(this), &LevelPivot::SetLevelRootPivot);
}

void LevelPivot::OnStart()
{
    _defaultGridLocalPosition = PutOnBoard(_grid->GetTransform().GetLocalPosition());
    _defaultFieldLocalPosition = PutOnBoard(_field->GetTransform().GetLocalPosition());
}

void LevelPivot::OnDisabled()
{
    if (_grid)
        _grid->GetTransform().SetLocalPosition(_defaultGridLocalPosition);
    if (_field)
        _field->GetTransform().SetLocalPosition(_defaultFieldLocalPosition);
}

void LevelPivot::SetLevelRootPivot(Engine::Vector3 cameraPosition)
{
    // The parent goes first, because moving it carries this object along; the next call then
    // undoes that in world space. In the other order the level would shift with the camera.
    GetTransform().GetParent()->SetPosition(PutOnBoard(cameraPosition));
    GetTransform().SetPosition(_defaultPivot);
}

}
