/*
 * Bends a model's resting vertices by its bones, enters the body into draw lists and finds where a
 * point of the world meets its surface. New bone poses and turns only mark the pose as outdated;
 * FollowBones does the work once GetVertices or AddTo needs it. Parts are posed group by group,
 * and a group whose sampled vertices moved by no more than a pixel keeps its old ones. AddTo sets
 * the size of that pixel and builds the body's fingerprint from the poses in use, so small moves
 * leave it unchanged.
 */
#include "engine/models/ModelRenderer.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Display.h"

#include <algorithm>
#include <limits>
#include <tuple>
#include <utility>

namespace Morvane::Engine {

REGISTER_TYPE(ModelRenderer);

void ModelRenderer::PatchPicture::Describe(TypeBuilder<PatchPicture>& type)
{
    type.Field("patch", &PatchPicture::Patch).Field("picture", &PatchPicture::Picture);
}

void ModelRenderer::Colors::Describe(TypeBuilder<Colors>& type)
{
    type.Field("fur", &Colors::Fur)
        .Field("light", &Colors::Light)
        .Field("dark", &Colors::Dark)
        .Field("iris", &Colors::Iris)
        .Field("bare", &Colors::Bare);
}

void ModelRenderer::Describe(TypeBuilder<ModelRenderer>& type)
{
    type.Base<Renderer>()
        .Field("model", &ModelRenderer::_model)
        .Field("colors", &ModelRenderer::_colors)
        .Field("pictures", &ModelRenderer::_pictures);
}

void ModelRenderer::OnWake()
{
    _bones.resize(_model->Bones.size());
    _vertices = _model->Vertices;
}

void ModelRenderer::SetBone(int bone, Quaternion turn, float scale)
{
    const BonePose pose { turn, scale };
    // A pose equal to the last one leaves the body posed. A bone of -1, as FindBone gives for an
    // unknown name, makes at() throw.
    if (std::exchange(_bones.at(size_t(bone)), pose) == pose)
        return;
    _isPosed = false;
}

void ModelRenderer::FollowTurn() const
{
    if (const auto turn = GetTransform().GetRotation(); std::exchange(_turn, turn) != turn)
        _isPosed = false;
}

Matrix ModelRenderer::GetStand() const
{
    const Matrix& place = GetTransform().GetMatrix();
    // The turn is left out because GetBonePlaces already applies it to the bones. The length of Up
    // serves as the scale on all axes.
    return Matrix::Of(place.Position, {}, Vector3::One() * place.Up.Length());
}

const std::vector<Model::Vertex>& ModelRenderer::GetVertices() const
{
    FollowBones();
    return _vertices;
}

Vector3 ModelRenderer::GetPosition(size_t vertex) const
{
    FollowTurn();
    // While the pose is outdated, only this one vertex is bent and the rest of the body waits.
    return _isPosed || _isPoseKept ? _vertices[vertex].Position : Bend(vertex, GetBonePlaces()).first;
}

void ModelRenderer::FollowBones() const
{
    FollowTurn();
    // The kept pose is asked about first: _isPosed then stays as it is, and bones set meanwhile
    // are followed once the pose is no longer kept.
    if (_isPoseKept || std::exchange(_isPosed, true))
        return;
    const BonePlaces places = GetBonePlaces();
    bool hasMoved = false;
    for (size_t group = 0; group < _poses.size(); ++group) {
        if (!HasMoved(group, places, [&](uint32_t vertex) { return _vertices[vertex].Position; }))
            continue;
        Pose(group, ChoosePose(group, places));
        hasMoved = true;
    }
    if (hasMoved)
        ++_poseVersion;
}

/// One that was taken before, if nobody sees the difference: what is drawn of it can then be used again.
const ModelRenderer::BonePlaces& ModelRenderer::ChoosePose(size_t group, const BonePlaces& places) const
{
    constexpr size_t MostPoses = 12;
    auto& poses = _poses[group];
    const auto found = std::ranges::find_if(poses, [&](const BonePlaces& pose) {
        return !HasMoved(group, places, [&](uint32_t vertex) { return Bend(vertex, pose).first; });
    });
    // Found or new, the pose goes to the front, so the list runs from the latest use to the oldest
    // and a thirteenth falls off the end. AddTo counts on the front being the pose in use.
    if (found != poses.end())
        poses.splice(poses.begin(), poses, found);
    else
        poses.push_front(places);
    if (poses.size() > MostPoses)
        poses.pop_back();
    return poses.front();
}

/// Far enough to be seen.
template <class GetPlace>
bool ModelRenderer::HasMoved(size_t group, const BonePlaces& places, GetPlace getPlace) const
{
    // A part of 40 vertices is tried at 0, 16 and 32. Flat leaves depth out of the distance.
    constexpr uint32_t Step = 16; // neighbours move alike
    for (const auto& part : _model->Parts)
        if (part.Group == group)
            for (uint32_t i = part.FirstVertex; i < part.FirstVertex + part.VertexCount; i += Step)
                if ((Bend(i, places).first - getPlace(i)).Flat().Length() > _pixelLength)
                    return true;
    return false;
}

void ModelRenderer::Pose(size_t group, const BonePlaces& places) const
{
    for (const auto& part : _model->Parts)
        if (part.Group == group)
            for (uint32_t i = part.FirstVertex; i < part.FirstVertex + part.VertexCount; ++i)
                std::tie(_vertices[i].Position, _vertices[i].Normal) = Bend(i, places);
}

ModelRenderer::BonePlaces ModelRenderer::GetBonePlaces() const
{
    BonePlaces places;
    places.reserve(_bones.size());
    for (size_t i = 0; i < _bones.size(); ++i) {
        const auto& [name, parent, pivot] = _model->Bones[i];
        Matrix place = Matrix::Of(pivot, _bones[i].Turn, Vector3::One() * _bones[i].Scale);
        // Shifts the place so that the pivot stays where it is. With the pivot at height 2 and a
        // scale of 2, Position becomes 2 - 4 = -2, and the pivot lands at 4 - 2 = 2 again.
        place.Position = place.Point(-pivot);
        // Model::Load refuses a parent that does not stand before its children, so its place is in
        // the list by now. Bones without a parent take the object's turn.
        places.push_back((parent < 0 ? Matrix::Of({}, _turn, Vector3::One()) : places[size_t(parent)]) * place);
    }
    return places;
}

std::pair<Vector3, Vector3> ModelRenderer::Bend(size_t vertex, const BonePlaces& places) const
{
    const auto& resting = _model->Vertices[vertex];
    const auto& [bones, weights] = _model->Skins[vertex];
    Vector3 position;
    Vector3 normal;
    // Stops at the first weight of 0, so the bones in use must stand at the front. The weights are
    // taken as they are and have to add up to 1 for a resting body to keep its shape.
    for (size_t k = 0; k < bones.size() && weights[k] > 0; ++k) {
        position += places[bones[k]].Point(resting.Position) * weights[k];
        normal += places[bones[k]].Direction(resting.Normal) * weights[k];
    }
    return { position, normal };
}

void ModelRenderer::SetPicture(const std::string& patch, AssetRef<Picture> picture)
{
    const auto found = std::ranges::find(_pictures, patch, &PatchPicture::Patch);
    if (found == _pictures.end())
        _pictures.push_back({ patch, std::move(picture) });
    else
        found->Picture = std::move(picture);
}

Rect ModelRenderer::GetBounds() const
{
    const Rect area = GetTransform().GetRotation() == Quaternion() ? _model->RestingArea : _model->TurnedArea;
    const Matrix stand = GetStand();
    return Rect::Between(stand.Point(area.GetMin()).Flat(), stand.Point(area.GetMax()).Flat());
}

std::optional<ModelRenderer::Hit> ModelRenderer::Cast(Vector2 worldPoint) const
{
    const Vector2 seen = GetStand().Inverse().Point({ worldPoint, GetTransform().GetPosition().Z }).Flat();
    const Vector3 eye = _model->Camera.GetEye();
    const Vector3 way = _model->Camera.GetWay(seen);
    const auto& vertices = GetVertices();
    std::optional<Hit> nearest;
    float distance = std::numeric_limits<float>::max();
    for (uint32_t i = 0; i < _model->Indices.size(); i += 3) {
        const Vector3 corner = vertices[_model->Indices[i]].Position;
        const Vector3 first = vertices[_model->Indices[i + 1]].Position - corner;
        const Vector3 second = vertices[_model->Indices[i + 2]].Position - corner;
        const Vector3 across = Cross(way, second);
        const float facing = Dot(first, across);
        // Triangles seen from behind or edge-on are passed over, which also keeps the division
        // below from meeting a zero.
        if (facing < 1e-9f)
            continue;
        const Vector3 from = eye - corner;
        const float u = Dot(from, across);
        const Vector3 up = Cross(from, first);
        const float v = Dot(way, up);
        const float length = Dot(second, up) / facing;
        // Both u and v still carry the factor facing, so they are held against it rather than
        // against 1: with facing 4, a u of 1 and a v of 2 lie inside.
        if (u < 0 || v < 0 || u + v > facing || length >= distance)
            continue;
        distance = length;
        nearest = { i / 3, eye + way * length };
    }
    return nearest;
}

Vector3 ModelRenderer::ToWorld(Vector3 point) const
{
    return { GetStand().Point(_model->Camera.See(point)).Flat(), GetTransform().GetPosition().Z };
}

void ModelRenderer::AddTo(DrawList& list, DrawState state, float alpha)
{
    if (alpha <= 0 || !_model)
        return;
    const ViewMatrix& view = list.Views[size_t(state.View)];
    // One pixel of the window in the body's own units. The window is 2 wide in OpenGL's
    // coordinates, so with view[0] at 0.1, a width of 2000 and a scale of 1 it is 2 / 200 = 0.01.
    const float pixelLength = 2 / (view[0] * float(Display::GetWindowSize().X) * GetStand().Up.Length());
    if (std::exchange(_pixelLength, pixelLength) > pixelLength)
        _isPosed = false; // what was too small may be seen now
    FollowBones();
    // The number of the entry pushed below, so nothing else may be added to Models in between.
    state.Model = int(list.Models.size());
    Fingerprint looks = GetLooks();
    for (const auto& poses : _poses)
        if (!poses.empty())
            for (const Matrix& place : poses.front())
                looks.Add(place);
    list.Models.push_back({ this, looks, MakeView(view), alpha });
    list.Batches.push_back({ state, 0, 0 });
}

Fingerprint ModelRenderer::GetLooks() const
{
    Fingerprint looks;
    Values.AddTo(looks);
    for (const auto& [part, values] : _partValues)
        values.AddTo(looks);
    for (const auto& [patch, picture] : _pictures) {
        looks.Add(patch);
        looks.Add(picture ? picture->GetPath() : "");
    }
    return looks;
}

/// The body's own perspective, laid into the flat world at the object's place.
ViewMatrix ModelRenderer::MakeView(const ViewMatrix& world) const
{
    const Matrix stand = GetStand();
    const float scale = stand.Up.Length();
    const ViewMatrix laid { scale, 0, 0, 0, 0, scale, 0, 0, 0, 0, 1, 0, stand.Position.X, stand.Position.Y, 0, 1 };
    ViewMatrix flat = world;
    flat[10] = 1; // depths are those of the lens
    // Works from the inside out: first the lens, then the object's place and scale, then the view
    // of the world.
    return Multiply(flat, Multiply(laid, _model->Camera.GetView()));
}

}
