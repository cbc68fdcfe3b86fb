/*
 * Places the parts of a rig in a pose and puts their pictures into a mesh. Drawing, measuring and
 * finding a part all go through PlaceParts, which starts from the pose set last, or the rig's rest
 * pose, and joins each part to its parent. Its results have the same indices as the rig's list of
 * parts. Only the pose is kept between calls; places are worked out anew each time.
 */
#include "engine/skeleton/Skeleton.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/PictureShape.h"

#include <algorithm>

namespace Morvane::Engine {

REGISTER_TYPE(Skeleton);

void Skeleton::Dress::Describe(TypeBuilder<Dress>& type)
{
    type.Field("part", &Dress::Part).Field("picture", &Dress::Picture);
}

void Skeleton::Describe(TypeBuilder<Skeleton>& type)
{
    type.Base<Renderer>().Field("rig", &Skeleton::_rig).Field("skin", &Skeleton::_skin);
}

const Pose& Skeleton::GetPose() const
{
    // Static, since a reference to it is returned. It has no parts, so without a rig the loop in
    // PlaceParts never reaches for one.
    static const Pose Nothing;
    if (!_rig)
        return Nothing;
    return _pose.empty() ? _rig->GetRestPose() : _pose;
}

void Skeleton::SetPose(Pose pose)
{
    // An equal pose leaves the renderer unmarked, so a figure at rest can be given its pose again
    // and again.
    if (pose == _pose)
        return;
    _pose = std::move(pose);
    MarkChanged();
}

std::vector<Skeleton::PlacedPart> Skeleton::PlaceParts() const
{
    const Pose& pose = GetPose();
    std::vector<PlacedPart> placed(pose.size());
    // One pass is enough: a parent stands before its children in the list, so its place and alpha
    // are final when they are read here.
    for (size_t i = 0; i < pose.size(); ++i) {
        const int parent = _rig->GetParent(i);
        placed[i] = { pose[i].GetPlace(), pose[i][PartPose::Alpha] };
        if (parent != Rig::None) {
            placed[i].Place = placed[size_t(parent)].Place * placed[i].Place;
            // Alpha multiplies down the chain: 0.5 on the parent and 0.5 on the part make 0.25.
            placed[i].Alpha *= placed[size_t(parent)].Alpha;
        }
    }
    return placed;
}

std::optional<Vector3> Skeleton::FindPosition(std::string_view part) const
{
    const int index = _rig ? _rig->FindPart(part) : Rig::None;
    if (index == Rig::None)
        return std::nullopt;
    return GetTransform().GetMatrix().Point(PlaceParts()[size_t(index)].Place.Position);
}

const Picture* Skeleton::GetPicture(const Rig::Part& part) const
{
    // The first entry for a part decides, even if it has no picture; the rig's own is then not
    // used.
    const auto worn = std::ranges::find(_skin, part.Name, &Dress::Part);
    return worn == _skin.end() ? part.Picture.Get() : worn->Picture.Get();
}

Rect Skeleton::GetPictureArea(const Rig::Part& part) const
{
    const Picture* picture = GetPicture(part);
    const Vector2 natural = picture ? picture->Size / Display::StageUnitsPerWorldUnit : Vector2();
    const Vector2 size { part.Size.X != 0 ? part.Size.X : natural.X, part.Size.Y != 0 ? part.Size.Y : natural.Y };
    // Shifted so that the joint lies at the origin: a size of 2 by 4 with the joint at 0.5, 0.25
    // reaches from -1, -1 to 1, 3.
    return { -size.X * part.Joint.X, -size.Y * part.Joint.Y, size.X, size.Y };
}

Rect Skeleton::GetArea() const
{
    const auto placed = PlaceParts();
    // Begins inside out, so that the first corner sets both ends. If no part can be seen, min
    // stays above max and the default Rect is returned.
    Vector2 min { INFINITY, INFINITY };
    Vector2 max = -min;
    for (size_t i = 0; i < placed.size(); ++i)
        if (const Rig::Part& part = _rig->GetParts()[i]; GetPicture(part) && placed[i].Alpha > 0)
            for (const Vector2 corner : Quad(GetPictureArea(part)).Corners) {
                const Vector3 point = placed[i].Place.Point(corner);
                min = { std::min(min.X, point.X), std::min(min.Y, point.Y) };
                max = { std::max(max.X, point.X), std::max(max.Y, point.Y) };
            }
    return min.X <= max.X ? Rect::Between(min, max) : Rect();
}

void Skeleton::Fill(Mesh& mesh, const Matrix& place, const Color& tint)
{
    if (!_rig)
        return;
    const auto placed = PlaceParts();
    for (const size_t i : _rig->GetDrawOrder()) {
        const Rig::Part& part = _rig->GetParts()[i];
        const Picture* picture = GetPicture(part);
        if (!picture || placed[i].Alpha <= 0)
            continue;
        const Rect area = GetPictureArea(part);
        FillPicture(mesh, place * placed[i].Place, picture, area, tint.WithAlpha(tint.A * placed[i].Alpha),
            1 / Display::StageUnitsPerWorldUnit, area);
    }
}

}
