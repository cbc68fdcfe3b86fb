#include "engine/models/ModelStage.h"

#include "engine/graphics/DrawDifference.h"
#include "engine/graphics/OpenGL.h"
#include "engine/models/ModelPainter.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace Morvane::Engine {

/// As many as a breath takes, and some for a blink: with fewer, each would be gone when its turn comes again. One
/// picture is as large as the body in the window.
static constexpr size_t MostPoses = 12;

void ModelStage::SetSize(Vector2Int size)
{
    if (size == _shown.GetSize())
        return;
    _backdrop.SetSize(size);
    _shown.SetSize(size);
    _poses.clear();
}

std::vector<RectInt> ModelStage::Show(
    const DrawnModel& body, const std::vector<RectInt>& areasBehind, ModelPainter& painter)
{
    const bool mayBeKept = areasBehind.empty() && !painter.IsBehind(body);
    if (mayBeKept && body == _body)
        return {};
    const bool isOtherBody = body.Renderer != _body.Renderer || body.Alpha != _body.Alpha;
    _body = body;
    const RectInt before = _area;
    if (mayBeKept && ShowKept(body))
        return { before, _area };

    const int furPictures = painter.CountFurPictures();
    std::vector<RectInt> changed = painter.Prepare(body, _shown.GetSize());
    const Vector2Int size = _shown.GetSize(); // copying what lies beyond is slow
    _area = painter.GetArea(body).GetOverlap({ 0, 0, size.X, size.Y });
    if (std::exchange(_isKept, false) || isOtherBody)
        changed.insert(changed.end(), { before, _area });
    if (painter.CountFurPictures() != furPictures || // hairs lie otherwise now
        std::ranges::any_of(areasBehind, [&](const RectInt& area) { return area.Overlaps(_area); }))
        Forget();
    changed.insert(changed.end(), areasBehind.begin(), areasBehind.end());
    changed = JoinAreas(changed, _shown.GetSize());
    Draw(body, changed, painter);
    if (!painter.IsBehind(body) && std::ranges::find(_poses, body, &Pose::Body) == _poses.end())
        Keep(body);
    return changed;
}

/// The pictures stay, to be drawn on again: their memory would not come back in one piece.
void ModelStage::Forget()
{
    for (auto& pose : _poses)
        pose.Body = {};
}

bool ModelStage::ShowKept(const DrawnModel& body)
{
    const auto found = std::ranges::find(_poses, body, &Pose::Body);
    if (found == _poses.end())
        return false;
    _poses.splice(_poses.begin(), _poses, found);
    _backdrop.CopyTo(_shown, _area);
    found->Picture.CopyTo(_shown, { 0, 0, found->Area.Width, found->Area.Height }, found->Area.GetMin());
    _area = found->Area;
    _isKept = true;
    return true;
}

void ModelStage::Draw(const DrawnModel& body, const std::vector<RectInt>& areas, ModelPainter& painter)
{
    for (const auto& area : areas) // all of it first, since each change between copying and drawing costs a pause
        _backdrop.CopyTo(_shown, area);
    _shown.UseWithDepth();
    GL::Enable(GL_SCISSOR_TEST);
    for (const auto& area : areas) {
        if (!area.Overlaps(_area))
            continue;
        GL::Scissor(area.X, area.Y, area.Width, area.Height);
        painter.Draw(body);
    }
}

void ModelStage::Keep(const DrawnModel& body)
{
    if (_poses.size() < MostPoses)
        _poses.emplace_front();
    else
        _poses.splice(_poses.begin(), _poses, std::prev(_poses.end()));
    auto& [kept, area, picture] = _poses.front();
    kept = body;
    area = _area;
    const Vector2Int size = picture.GetSize(); // it only grows, and hardly ever
    picture.SetSize({ std::max(size.X, area.Width), std::max(size.Y, area.Height) });
    _shown.CopyTo(picture, area, {});
}

}
