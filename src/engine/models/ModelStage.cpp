#include "engine/models/ModelStage.h"

#include "engine/graphics/DrawDifference.h"
#include "engine/graphics/OpenGL.h"
#include "engine/models/ModelPainter.h"
#include "engine/models/ModelRenderer.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace Morvane::Engine {

/// As many as a breath takes, and some for a blink: with fewer, each would be gone when its turn comes again. One
/// picture is as large as the body in the window.
static constexpr size_t MostPoses = 12;

template <class Draw>
static void DrawWithin(const std::vector<RectInt>& areas, Draw draw)
{
    GL::Enable(GL_SCISSOR_TEST);
    for (const auto& area : areas) {
        GL::Scissor(area.X, area.Y, area.Width, area.Height);
        draw();
    }
}

void ModelStage::SetSize(Vector2Int size)
{
    if (size == _shown.GetSize())
        return;
    _backdrop.SetSize(size);
    _far.SetSize(size);
    _shown.SetSize(size);
    _poses.clear();
    _area = {};
    _changes = {};
}

std::vector<RectInt> ModelStage::Show(const DrawnModel& body, std::vector<RectInt> areasBehind, ModelPainter& painter)
{
    // What lies beside the body is seen without drawing that.
    const auto beside = std::ranges::partition(areasBehind, [&](const RectInt& area) { return MayTouchBody(area); });
    for (const auto& area : beside) {
        _backdrop.CopyTo(_far, area);
        _backdrop.CopyTo(_shown, area);
    }
    std::vector<RectInt> changed(beside.begin(), beside.end());
    areasBehind.erase(beside.begin(), beside.end());
    std::ranges::copy(ShowBody(body, areasBehind, painter), std::back_inserter(changed));
    return changed;
}

/// In any pose that is kept. Where the first one will stand nobody knows yet.
bool ModelStage::MayTouchBody(const RectInt& area) const
{
    return _area == RectInt() || area.Overlaps(_area) ||
        std::ranges::any_of(_poses, [&](const Pose& pose) { return area.Overlaps(pose.Area); });
}

std::vector<RectInt> ModelStage::ShowBody(
    const DrawnModel& body, const std::vector<RectInt>& areasBehind, ModelPainter& painter)
{
    const bool isOtherRoom = std::ranges::find(areasBehind, GetWindow()) != areasBehind.end();
    const bool isOtherBody = body.Renderer != _body.Renderer || body.Alpha != _body.Alpha;
    const bool mayBeKept = areasBehind.empty() && !isOtherBody && !IsBehind() && !painter.IsBehind(body);
    if (mayBeKept && body == _body)
        return {};
    if (isOtherBody && _body.Renderer)
        _body.Renderer->KeepPose(false);
    _body = body;
    const RectInt before = _area;
    if (mayBeKept && ShowKept(body))
        return { before, _area };

    const int furPictures = painter.CountFurPictures();
    Add(painter.Prepare(body, _shown.GetSize()));
    Add({ areasBehind, areasBehind });
    _area = painter.GetArea(body).GetOverlap(GetWindow()); // copying what lies beyond is slow
    if (isOtherBody)
        Add({ { before, _area }, { before, _area } });
    else if (_isKept)
        Add({ { before, _area }, {} });
    _isKept = false;
    const bool isFurNew = painter.CountFurPictures() != furPictures;
    if (isFurNew || !areasBehind.empty())
        Forget(); // hairs lie otherwise now
    const bool isShownLater = isFurNew && !isOtherBody && !isOtherRoom; // drawing fur takes enough of a frame
    if (body.Renderer)
        body.Renderer->KeepPose(isShownLater);
    return isShownLater ? std::vector<RectInt>() : Draw(painter);
}

void ModelStage::Add(const FurPainter::Changes& changes)
{
    std::ranges::copy(changes.All, std::back_inserter(_changes.All));
    std::ranges::copy(changes.Far, std::back_inserter(_changes.Far));
}

/// The pictures stay, to be drawn on again: their memory would not come back in one piece.
void ModelStage::Forget()
{
    for (auto& pose : _poses) {
        pose.Body = {};
        pose.Area = {};
    }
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

std::vector<RectInt> ModelStage::Draw(ModelPainter& painter)
{
    const auto [all, far] = std::exchange(_changes, {});
    // Each time all is copied first, since each change between copying and drawing costs a pause.
    if (!far.empty()) {
        const auto areas = JoinAreas(far, _shown.GetSize());
        for (const auto& area : areas)
            _backdrop.CopyTo(_far, area);
        _far.UseWithDepth();
        DrawWithin(areas, [&] { painter.DrawFar(_body); });
    }
    const auto areas = JoinAreas(all, _shown.GetSize());
    for (const auto& area : areas)
        _far.CopyWithDepthTo(_shown, area);
    _shown.UseWithDepth();
    DrawWithin(areas, [&] { painter.DrawNear(_body); });
    if (!painter.IsBehind(_body) && std::ranges::find(_poses, _body, &Pose::Body) == _poses.end())
        Keep();
    return areas;
}

void ModelStage::Keep()
{
    if (_poses.size() < MostPoses)
        _poses.emplace_front();
    else
        _poses.splice(_poses.begin(), _poses, std::prev(_poses.end()));
    auto& [kept, area, picture] = _poses.front();
    kept = _body;
    area = _area;
    picture.MakeRoom(area.GetSize());
    _shown.CopyTo(picture, area, {});
}

}
