#include "engine/models/ModelRenderer.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Display.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <tuple>
#include <utility>

namespace Morvane::Engine {

REGISTER_TYPE(ModelRenderer);

namespace {

    /// A long lens from a little above, as for a portrait.
    constexpr Vector3 Target { 0.03f, 1.14f, 0 };
    constexpr float HalfAngle = 13.5f * DegreesToRadians;
    constexpr float Near = 1;
    constexpr float Far = 30;

    const Vector3 Back = (ModelRenderer::Eye - Target).Normalized();
    const Vector3 Right = Cross({ 0, 1, 0 }, Back).Normalized();
    const Vector3 Up = Cross(Back, Right);
    /// What half of the picture's height shows where the body stands.
    const float HalfHeight = (ModelRenderer::Eye - Target).Length() * std::tan(HalfAngle);

    ViewMatrix Multiply(const ViewMatrix& outer, const ViewMatrix& inner)
    {
        ViewMatrix product {};
        for (size_t column = 0; column < 4; ++column)
            for (size_t row = 0; row < 4; ++row)
                for (size_t i = 0; i < 4; ++i)
                    product[column * 4 + row] += outer[i * 4 + row] * inner[column * 4 + i];
        return product;
    }

    ViewMatrix MakeLens()
    {
        const auto& eye = ModelRenderer::Eye;
        const ViewMatrix sight { Right.X, Up.X, Back.X, 0, Right.Y, Up.Y, Back.Y, 0, Right.Z, Up.Z, Back.Z, 0,
            -Dot(Right, eye), -Dot(Up, eye), -Dot(Back, eye), 1 };
        const float zoom = 1 / std::tan(HalfAngle);
        const ViewMatrix lens { zoom, 0, 0, 0, 0, zoom, 0, 0, 0, 0, (Far + Near) / (Near - Far), -1, 0, 0,
            2 * Far * Near / (Near - Far), 0 };
        return Multiply(lens, sight);
    }

}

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
        .Field("nose", &Colors::Nose);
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
    return _isPosed ? _vertices[vertex].Position : Bend(vertex, GetBonePlaces()).first;
}

void ModelRenderer::FollowBones() const
{
    FollowTurn();
    if (std::exchange(_isPosed, true))
        return;
    const auto places = GetBonePlaces();
    std::array<bool, 2> hasMoved {}; // the tail apart
    for (const auto& part : _model->Parts)
        hasMoved[part.IsTail()] |= HasMoved(part, places);
    for (const auto& part : _model->Parts)
        if (hasMoved[part.IsTail()])
            Pose(part, places);
    if (hasMoved[0] || hasMoved[1])
        ++_poseVersion;
}

/// Far enough to be seen.
bool ModelRenderer::HasMoved(const Model::Part& part, const std::vector<Matrix>& places) const
{
    constexpr uint32_t Step = 16; // neighbours move alike
    for (uint32_t i = part.FirstVertex; i < part.FirstVertex + part.VertexCount; i += Step)
        if ((Bend(i, places).first - _vertices[i].Position).Flat().Length() > _pixelLength)
            return true;
    return false;
}

void ModelRenderer::Pose(const Model::Part& part, const std::vector<Matrix>& places) const
{
    for (uint32_t i = part.FirstVertex; i < part.FirstVertex + part.VertexCount; ++i)
        std::tie(_vertices[i].Position, _vertices[i].Normal) = Bend(i, places);
}

std::vector<Matrix> ModelRenderer::GetBonePlaces() const
{
    std::vector<Matrix> places;
    places.reserve(_bones.size());
    for (size_t i = 0; i < _bones.size(); ++i) {
        const auto& [name, parent, pivot] = _model->Bones[i];
        Matrix place = Matrix::Of(pivot, _bones[i].Turn, Vector3::One() * _bones[i].Scale);
        place.Position = place.Point(-pivot);
        places.push_back((parent < 0 ? Matrix::Of({}, _turn, Vector3::One()) : places[size_t(parent)]) * place);
    }
    return places;
}

std::pair<Vector3, Vector3> ModelRenderer::Bend(size_t vertex, const std::vector<Matrix>& places) const
{
    const auto& resting = _model->Vertices[vertex];
    const auto& [bones, weights] = _model->Skins[vertex];
    Vector3 position;
    Vector3 normal;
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
    else if (found->Picture != picture)
        found->Picture = std::move(picture);
    else
        return;
    ++_pictureVersion;
}

Rect ModelRenderer::GetArea() const
{
    constexpr Rect Sitting { -0.8f, -0.1f, 1.75f, 2.25f }; // with the ears up and the tail out
    return Sitting;
}

Rect ModelRenderer::GetBounds() const
{
    constexpr Rect Turned { -2.3f, -1, 4.6f, 3.3f }; // whichever way its head and its tail point
    const Rect area = GetTransform().GetRotation() == Quaternion() ? GetArea() : Turned;
    const Matrix stand = GetStand();
    return Rect::Between(stand.Point(area.GetMin()).Flat(), stand.Point(area.GetMax()).Flat());
}

std::optional<ModelRenderer::Hit> ModelRenderer::Cast(Vector2 worldPoint) const
{
    const Vector2 seen = GetStand().Inverse().Point({ worldPoint, GetTransform().GetPosition().Z }).Flat();
    const Vector2 offset = seen - Target.Flat();
    const Vector3 way = (Target + Right * offset.X + Up * offset.Y - Eye).Normalized();
    const auto& vertices = GetVertices();
    std::optional<Hit> nearest;
    float distance = std::numeric_limits<float>::max();
    for (uint32_t i = 0; i < _model->Indices.size(); i += 3) {
        const Vector3 corner = vertices[_model->Indices[i]].Position;
        const Vector3 first = vertices[_model->Indices[i + 1]].Position - corner;
        const Vector3 second = vertices[_model->Indices[i + 2]].Position - corner;
        const Vector3 across = Cross(way, second);
        const float facing = Dot(first, across);
        if (facing < 1e-9f)
            continue;
        const Vector3 from = Eye - corner;
        const float u = Dot(from, across);
        const Vector3 up = Cross(from, first);
        const float v = Dot(way, up);
        const float length = Dot(second, up) / facing;
        if (u < 0 || v < 0 || u + v > facing || length >= distance)
            continue;
        distance = length;
        nearest = { i / 3, Eye + way * length };
    }
    return nearest;
}

Vector3 ModelRenderer::ToWorld(Vector3 point) const
{
    const Vector3 way = point - Eye;
    const float nearer = (Target - Eye).Length() / -Dot(way, Back);
    const Vector2 seen = Target.Flat() + Vector2 { Dot(way, Right), Dot(way, Up) } * nearer;
    return { GetStand().Point(seen).Flat(), GetTransform().GetPosition().Z };
}

void ModelRenderer::AddTo(DrawList& list, DrawState state, float alpha)
{
    if (alpha <= 0 || !_model)
        return;
    const ViewMatrix& view = list.Views[size_t(state.View)];
    const float pixelLength = 2 / (view[0] * float(Display::GetWindowSize().X) * GetStand().Up.Length());
    if (std::exchange(_pixelLength, pixelLength) > pixelLength)
        _isPosed = false; // what was too small may be seen now
    FollowBones();
    state.Model = int(list.Models.size());
    list.Models.push_back({ this, _poseVersion + GetLooksVersion(), MakeView(view), alpha });
    list.Batches.push_back({ state, 0, 0 });
}

uint32_t ModelRenderer::GetLooksVersion() const
{
    uint32_t version = _pictureVersion + Values.GetVersion();
    for (const auto& [part, values] : _partValues)
        version += values.GetVersion();
    return version;
}

/// The body's own perspective, laid into the flat world at the object's place.
ViewMatrix ModelRenderer::MakeView(const ViewMatrix& world) const
{
    static const ViewMatrix Lens = MakeLens();
    const Matrix stand = GetStand();
    const Vector3 middle = stand.Point(Target.Flat());
    const float scale = HalfHeight * stand.Up.Length();
    const ViewMatrix laid { scale, 0, 0, 0, 0, scale, 0, 0, 0, 0, 1, 0, middle.X, middle.Y, 0, 1 };
    ViewMatrix flat = world;
    flat[10] = 1; // depths are those of the lens
    return Multiply(flat, Multiply(laid, Lens));
}

}
