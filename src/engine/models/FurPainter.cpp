/*
 * Paints the fur of each body part into a texture and then lays those textures over the body as it
 * moves. Prepare comes first in a frame: it takes over the looks and the view, redraws the
 * pictures that are due, and gives the areas of the window that changed. DrawFar and DrawNear then
 * put the pictures on the window, relying on the order of parts, the index buffers and the drawn
 * skin that Prepare left in the Coat. Each part remembers the looks and view of its picture, and
 * comparing these with the present ones decides when it is redrawn.
 */
#include "engine/models/FurPainter.h"

#include "engine/models/FurStrands.h"
#include "engine/models/ModelRenderer.h"
#include "engine/models/ModelShaders.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <limits>
#include <ranges>
#include <span>
#include <utility>

namespace Morvane::Engine {

namespace {

    FurPainter::Looks GetLooks(const ModelRenderer& renderer)
    {
        constexpr float Combed = 0.35f;
        const RenderValues& values = renderer.Values;
        const auto& colors = renderer.GetColors();
        const Vector4 fur = values.GetVector("_FurColor");
        // A colour of all zeros counts as not set; the alpha used instead is the one from which
        // GetTousled starts to rise.
        const Color tint = fur == Vector4() ? Color().WithAlpha(Combed) : Color { fur.X, fur.Y, fur.Z, fur.W };
        return { colors.Fur * tint, colors.Light * tint, colors.Dark * tint, values.Get("_DirtFactor"),
            values.Get("_WetFactor"), values.Get("_InjureFactor") };
    }

    unsigned CreateTexture(Vector2Int size, const void* pixels, int wrap, int filter = GL_LINEAR)
    {
        unsigned texture = 0;
        GL::GenTextures(1, &texture);
        GL::BindTexture(GL_TEXTURE_2D, texture);
        GL::TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
        GL::TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
        GL::TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
        GL::TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
        // The row length is global state: one left over from another upload would make tightly
        // packed pixels be read wrongly. With null pixels the texture only gets its storage.
        GL::PixelStorei(GL_UNPACK_ROW_LENGTH, 0);
        GL::TexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, size.X, size.Y, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
        return texture;
    }

}

float FurPainter::Looks::GetTousled() const
{
    // Eases from 0 at an alpha of 0.35 to 1 at an alpha of 1: 0.675 gives a part of 0.5 and so
    // 0.25 * 2 = 0.5. Fully wet fur is never tousled.
    const float part = std::clamp((Color.A - 0.35f) / 0.65f, 0.f, 1.f);
    return part * part * (3 - 2 * part) * (1 - Wet);
}

// Dry fur reaches 0.06 + 0.04 * 0.35 = 0.074 at an alpha of 0.35, and 0.10 * 2 = 0.20 at an alpha
// of 1.
float FurPainter::Looks::GetThickness() const { return Lerp(0.06f, 0.10f, Color.A) * (1 + GetTousled()); }

// The coat of one body

FurPainter::Coat::Coat(const Model& model)
    : _eye(model.Camera.GetEye())
    , _drawn(model.Vertices.size())
    , _seen(model.Vertices.size())
{
    // Several shapes may share a group, so lists are added to, not set. Corners takes those of the
    // face as well, so that it counts for movement and for the area covered.
    for (const auto& shape : model.Parts) {
        Part& part = _parts[shape.Group];
        const auto first = model.Indices.begin() + shape.FirstIndex;
        part.Corners.insert(part.Corners.end(), first, first + shape.IndexCount);
        auto& list = shape.Look == Model::Look::Fur ? part.Triangles : part.Face;
        list.insert(list.end(), first, first + shape.IndexCount);
    }
    // Only here is the first part sure to be the first group, because UseDrawn sorts the parts
    // later.
    _parts.front().MostMove = 0.05f; // of the trunk: a raised paw would still be seen on the belly, too
    for (auto& part : _parts) {
        // Triangles share corners; sorting brings equal ones together so that each is kept, and
        // later visited, once.
        std::ranges::sort(part.Corners);
        part.Corners.erase(std::ranges::unique(part.Corners).begin(), part.Corners.end());
        GL::GenBuffers(1, &part.Indices);
    }

    GL::GenBuffers(1, &_drawnBuffer);
    GL::BindBuffer(GL_ARRAY_BUFFER, _drawnBuffer);
    const auto attribute = [](unsigned index, size_t offset) {
        GL::EnableVertexAttribArray(index);
        GL::VertexAttribPointer(index, 3, GL_FLOAT, GL_FALSE, sizeof(Skin), reinterpret_cast<const void*>(offset));
    };
    // The vertex array remembers these along with the buffer, which is still empty: UseDrawn fills
    // it before anything is drawn from it.
    attribute(6, offsetof(Skin, Position));
    attribute(7, offsetof(Skin, Normal));
}

FurPainter::Coat::~Coat()
{
    for (const auto& part : _parts) {
        GL::DeleteTextures(1, &part.Picture);
        GL::DeleteBuffers(1, &part.Indices);
    }
    GL::DeleteBuffers(1, &_drawnBuffer);
}

RectInt FurPainter::Coat::GetArea() const
{
    // Made of what the last Prepare found for each part.
    RectInt area;
    for (const auto& part : _parts)
        area = area.GetHull(part.Seen);
    return area;
}

bool FurPainter::Coat::HasMoved(const Part& part, const std::vector<Model::Vertex>& vertices) const
{
    return std::ranges::any_of(part.Corners, [&, most = part.MostMove](uint32_t corner) {
        // Squares are compared to spare the root: a limit of 0.08 becomes 0.0064.
        return (vertices[corner].Position - _drawn[corner].Position).SquaredLength() > most * most;
    });
}

bool FurPainter::Coat::IsOld(const Part& part, const std::vector<Model::Vertex>& vertices) const
{
    // Parts without corners are never due, and so never get a picture.
    if (part.Corners.empty())
        return false;
    return part.Looks != _looks || part.View != _view || HasMoved(part, vertices);
}

bool FurPainter::Coat::IsTorn(const Part& part, const std::vector<Model::Vertex>& vertices) const
{
    constexpr float MostGrowth = 0.2f;
    const auto hasGrown = [&](size_t axis) {
        // Measured against the present view: a scale that went from 1.0 to 1.2 is off by 0.2,
        // within the allowed 0.24, but at 1.3 it is off by 0.3, beyond 0.26.
        return std::abs(_view[axis] - part.View[axis]) > MostGrowth * std::abs(_view[axis]);
    };
    return hasGrown(0) || hasGrown(5) || HasMoved(part, vertices);
}

/// The oldest, so that each has its turn.
const FurPainter::Coat::Part* FurPainter::Coat::FindDue(const std::vector<Model::Vertex>& vertices) const
{
    const Part* due = nullptr;
    // A part that was never drawn has the number 0 and so goes before those that have a picture.
    for (const auto& part : _parts)
        if ((!due || part.Number < due->Number) && IsOld(part, vertices))
            due = &part;
    return due;
}

void FurPainter::Coat::Remember(const Part& part, const std::vector<Model::Vertex>& vertices)
{
    // Only this part's corners, since the others must go on matching their own, older pictures.
    for (const uint32_t corner : part.Corners)
        _drawn[corner] = { vertices[corner].Position, vertices[corner].Normal };
}

bool FurPainter::Coat::Follow(const Part& part, const std::vector<Model::Vertex>& vertices)
{
    bool hasMoved = false;
    // Doesn't stop at the first difference, because each exchange also stores the new place for
    // the next comparison.
    for (const uint32_t corner : part.Corners)
        hasMoved |= std::exchange(_seen[corner], vertices[corner].Position) != vertices[corner].Position;
    return hasMoved;
}

/// What they cover of the window, with their hair.
RectInt FurPainter::Coat::FindArea(
    const std::vector<uint32_t>& corners, const std::vector<Model::Vertex>& vertices) const
{
    // The corners must not be empty, or the bounds would stay at their starting values; Prepare
    // checks that before it calls.
    const Vector2 half = Vector2(_windowSize) / 2;
    const float thickness = _looks.GetThickness();
    Vector2 least { 1e9f, 1e9f };
    Vector2 most { -1e9f, -1e9f };
    for (const uint32_t corner : corners) {
        const auto& vertex = vertices[corner];
        // Pushed out along the normal by the length of the hair at this corner, so that the area
        // holds the tips, too.
        const Vector3 at = vertex.Position + vertex.Normal * (thickness * vertex.Coat.W);
        const auto see = [&](size_t row) {
            return _view[row] * at.X + _view[4 + row] * at.Y + _view[8 + row] * at.Z + _view[12 + row];
        };
        // Dividing by the fourth row gives -1 to 1 across the window: at a width of 800, -1
        // becomes 0, 0 becomes 400 and 1 becomes 800.
        const Vector2 seen = (Vector2 { see(0), see(1) } / see(3) + Vector2 { 1, 1 }) * half;
        least = { std::min(least.X, seen.X), std::min(least.Y, seen.Y) };
        most = { std::max(most.X, seen.X), std::max(most.Y, seen.Y) };
    }
    return RectInt::Between({ int(std::floor(least.X)) - 1, int(std::floor(least.Y)) - 1 },
        { int(std::ceil(most.X)) + 1, int(std::ceil(most.Y)) + 1 });
}

/// Fur needs all its layers only at the outline, so those triangles come first. What is turned away is left out.
void FurPainter::Coat::ChooseTriangles(Part& part) const
{
    // The cosine between the normal and the way to the eye: 1 faces it, 0 is seen edge-on, and
    // below 0 is turned away. It is taken from the remembered skin, so Remember has to come first.
    const auto getFacing = [&](uint32_t corner) {
        return Dot(_drawn[corner].Normal, (_eye - _drawn[corner].Position).Normalized());
    };
    std::vector<uint32_t> chosen;
    std::vector<uint32_t> front;
    for (size_t i = 0; i < part.Triangles.size(); i += 3) {
        const uint32_t* corners = &part.Triangles[i];
        const auto [least, most] = std::minmax({ getFacing(corners[0]), getFacing(corners[1]), getFacing(corners[2]) });
        // The three corners decide together: facings of 0.9, 0.8 and 0.3 go to the outline, 0.9,
        // 0.8 and 0.6 to the front, and -0.2, -0.3 and -0.4 are left out. The limit below 0 keeps
        // triangles that are only just turned away, whose hair can still stick out.
        if (most < -0.15f)
            continue;
        auto& list = least < 0.45f ? chosen : front;
        list.insert(list.end(), corners, corners + 3);
    }
    // Counts indices, not triangles, as DrawElements wants it.
    part.OutlineCount = int(chosen.size());
    chosen.insert(chosen.end(), front.begin(), front.end());
    part.Count = int(chosen.size());
    // Stays bound for DrawLayers, which draws from it without binding it again.
    GL::BindBuffer(GL_ELEMENT_ARRAY_BUFFER, part.Indices);
    GL::BufferData(
        GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(chosen.size() * sizeof(uint32_t)), chosen.data(), GL_STREAM_DRAW);
}

float FurPainter::Coat::GetDistance(const Part& part) const
{
    // Sorts empty parts to the far end, so that the last part is one with corners if there is any.
    if (part.Corners.empty())
        return std::numeric_limits<float>::max();
    float sum = 0;
    for (const uint32_t corner : part.Corners)
        sum += (_drawn[corner].Position - _eye).Length();
    return sum / float(part.Corners.size());
}

/// Hands over how the parts stand in their pictures, and puts the farthest part first. Gives whether another is the
/// nearest now.
bool FurPainter::Coat::UseDrawn()
{
    GL::BindBuffer(GL_ARRAY_BUFFER, _drawnBuffer);
    GL::BufferData(GL_ARRAY_BUFFER, GLsizeiptr(_drawn.size() * sizeof(Skin)), _drawn.data(), GL_STREAM_DRAW);
    // The sort moves the parts about, so the nearest is known by its buffer, which is its own, and
    // not by its place. Pointers to parts held from before point to other ones afterwards.
    const unsigned nearest = _parts.back().Indices;
    std::ranges::sort(_parts, std::greater(), [this](const Part& part) { return GetDistance(part); });
    return _parts.back().Indices != nearest;
}

// On the graphics card

FurPainter::FurPainter()
    : _layer(GL::BuildProgram({ ModelShaders::Light, ModelShaders::FurShape, ModelShaders::FurVertex },
          { ModelShaders::Light, ModelShaders::FurFragment }))
    , _coat(GL::BuildProgram({ ModelShaders::Light, ModelShaders::FurShape, ModelShaders::CoatVertex },
          { ModelShaders::Light, ModelShaders::CoatFragment }))
    , _layers(GL::HasCard() ? 6 : 3)
{
    const Bitmap strands = MakeFurStrands();
    // The strands repeat over the whole skin, unlike the pictures, which are clamped at their
    // edges.
    _strands = CreateTexture(strands.Size, strands.Pixels.data(), GL_REPEAT, GL::HasCard() ? GL_LINEAR : GL_NEAREST);
    GL::GenFramebuffers(1, &_frame);
    GL::GenRenderbuffers(1, &_depths);
}

FurPainter::~FurPainter()
{
    GL::DeleteTextures(1, &_strands);
    GL::DeleteFramebuffers(1, &_frame);
    GL::DeleteRenderbuffers(1, &_depths);
    for (const unsigned program : { _layer, _coat })
        GL::DeleteProgram(program);
}

FurPainter::Changes FurPainter::Prepare(Coat& coat, const DrawnModel& model, Vector2Int windowSize)
{
    // Set before anything else, since FindArea, IsOld and the drawing read the looks, view and
    // window size from the coat.
    coat._looks = GetLooks(*model.Renderer);
    const bool isSeenOtherwise = std::exchange(coat._view, model.View) != model.View;
    const bool isAnew = std::exchange(coat._windowSize, windowSize) != windowSize;

    const float ping = model.Renderer->Values.Get("_PingFactor");
    const bool isGleaming = std::exchange(coat._ping, ping) != ping;
    const Fingerprint face = model.Renderer->GetLooks();
    const bool isFaceOther = std::exchange(coat._face, face) != face;

    const auto& vertices = model.Renderer->GetVertices();
    // Nothing is due right after a Prepare that drew: the first draws, the second rests, the third
    // draws again.
    const Coat::Part* due = coat._isPictureNew ? nullptr : coat.FindDue(vertices);
    bool isAnyDrawn = false;
    coat._isBehind = false;
    Changes changes;
    for (auto& part : coat._parts) {
        if (part.Corners.empty())
            continue;
        const RectInt area = coat.FindArea(part.Corners, vertices);
        // A torn part is old as well, so when one exists there is no due part only in a resting
        // turn, and then it waits, too. A new window size redraws everything at once.
        const bool isDrawn = isAnew || &part == due || (due && coat.IsTorn(part, vertices));
        if (isDrawn) {
            // DrawPicture chooses triangles by the remembered skin, so it must be brought up to
            // date first.
            coat.Remember(part, vertices);
            DrawPicture(coat, part, area);
            isAnyDrawn = true;
        } else
            coat._isBehind |= coat.IsOld(part, vertices);
        // Follow stands first because it also stores the places; behind another condition it would
        // be skipped.
        if (coat.Follow(part, vertices) || isDrawn || isSeenOtherwise || isGleaming) {
            // Both the old and the new area, since what the part has left must be drawn again as
            // well.
            changes.All.insert(changes.All.end(), { part.Seen, area });
            if (&part != &coat._parts.back())
                changes.Far.insert(changes.Far.end(), { part.Seen, area });
        } else if (isFaceOther && !part.Face.empty())
            changes.All.push_back(coat.FindArea(part.Face, vertices));
        part.Seen = area;
    }
    coat._isPictureNew = isAnyDrawn && !isAnew; // a window of another size shows the body at once, and that moves on
    // After the loop, since it sorts the very parts that the loop walks through. When another part
    // becomes the nearest, the split between far and near changes, and the whole body has to be
    // drawn anew.
    if (isAnyDrawn && coat.UseDrawn()) {
        changes.All.push_back(coat.GetArea());
        changes.Far.push_back(coat.GetArea());
    }
    return changes;
}

void FurPainter::DrawPicture(const Coat& coat, Coat::Part& part, const RectInt& area)
{
    // Counted over all bodies and always rising, so a part just drawn goes to the end of the line
    // in FindDue.
    part.Number = ++_pictures;
    part.Looks = coat._looks;
    part.View = coat._view;
    SetFrame(part, area);
    // The viewport keeps the size of the window and is only shifted, so the picture matches the
    // window pixel for pixel: with the area at x = 300, what is at 310 in the window lands at 10.
    // SetFrame must have set the area by now.
    GL::Viewport(-part.Area.X, -part.Area.Y, coat._windowSize.X, coat._windowSize.Y);
    // Clearing obeys the scissor, which would leave remains of the old picture.
    GL::Disable(GL_SCISSOR_TEST);
    GL::ClearColor(0, 0, 0, 0);
    GL::Clear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    GL::Enable(GL_DEPTH_TEST);
    GL::Enable(GL_CULL_FACE);
    GL::Enable(GL_BLEND);
    coat.ChooseTriangles(part);
    DrawLayers(coat, part);
    GL::Disable(GL_DEPTH_TEST);
    GL::Disable(GL_CULL_FACE);
}

/// The picture grows in steps, so that a part that moves keeps its texture.
void FurPainter::SetFrame(Coat::Part& part, const RectInt& covered)
{
    constexpr int Step = 64;
    // Always leaves room to spare: 0 becomes 64, 63 becomes 64, and 64 becomes 128.
    const auto grow = [](int length) { return (length / Step + 1) * Step; };
    const RectInt area { covered.X, covered.Y, grow(covered.Width), grow(covered.Height) };
    if (!part.Picture || area.GetSize() != part.Area.GetSize()) {
        GL::DeleteTextures(1, &part.Picture);
        part.Picture = CreateTexture(area.GetSize(), nullptr, GL_CLAMP_TO_EDGE);
    }
    // Set even when the texture is kept, since the part may have moved in the window.
    part.Area = area;
    GL::BindFramebuffer(GL_FRAMEBUFFER, _frame);
    GL::FramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, part.Picture, 0);
    // One depth buffer serves all pictures, as they are drawn one after another, and it only
    // grows. It stays attached to the frame, so this is done just when it changes.
    if (area.Width > _depthSize.X || area.Height > _depthSize.Y) {
        _depthSize = { std::max(area.Width, _depthSize.X), std::max(area.Height, _depthSize.Y) };
        GL::BindRenderbuffer(GL_RENDERBUFFER, _depths);
        GL::RenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT16, _depthSize.X, _depthSize.Y);
        GL::FramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, _depths);
    }
}

void FurPainter::DrawLayers(const Coat& coat, const Coat::Part& part) const
{
    const Uniforms uniforms = Use(_layer, coat, part.Looks);
    uniforms.Set("eye", coat._eye);
    uniforms.Set("lightColor", part.Looks.LightColor);
    uniforms.Set("darkColor", part.Looks.DarkColor);
    uniforms.Set("dirt", part.Looks.Dirt);
    uniforms.Set("injured", part.Looks.Injured);
    // With 6 layers there are 13 passes at heights from 0 to 1. The 7 even ones draw all that was
    // chosen, the 6 odd ones just the outline, which works because its indices come first.
    for (int layer = 0; layer <= _layers * 2; ++layer) {
        uniforms.Set("height", float(layer) / float(_layers * 2));
        GL::DrawElements(GL_TRIANGLES, layer % 2 == 0 ? part.Count : part.OutlineCount, GL_UNSIGNED_INT, nullptr);
    }
}

// The hairs at an outline let through what is behind them, so they wait until all of that is there.
static constexpr float Dense = 0.9f;
static constexpr float Thin = 0.02f;

/// Nothing of a body that fades: its nearest part comes first, since its neck must not shine through its chin.
void FurPainter::DrawFar(const Coat& coat, float alpha) const
{
    if (alpha < 1)
        return;
    const Uniforms uniforms = UseCoat(coat, alpha);
    // The last part is the nearest, by the order that UseDrawn left.
    for (const auto& part : std::span(coat._parts).first(coat._parts.size() - 1))
        DrawPart(coat, part, uniforms, Dense);
}

void FurPainter::DrawNear(const Coat& coat, float alpha) const
{
    const Uniforms uniforms = UseCoat(coat, alpha);
    const std::span parts(coat._parts);
    const bool isFading = alpha < 1;
    // Take A, B and C from far to near. A solid body gets A and B dense in DrawFar, then here C
    // thin, then A and B thin. A fading one gets C and B dense, A thin, then B and C thin, all of
    // it here.
    const auto others = isFading ? parts.subspan(1) : parts.first(parts.size() - 1);
    if (isFading)
        for (const auto& part : others | std::views::reverse)
            DrawPart(coat, part, uniforms, Dense);
    DrawPart(coat, isFading ? parts.front() : parts.back(), uniforms, Thin);
    // These thin hairs are still tested against the depth but don't write it, so they can't hide
    // one another.
    GL::DepthMask(GL_FALSE);
    for (const auto& part : others)
        DrawPart(coat, part, uniforms, Thin);
    // Clearing the depth does nothing while writing it is off, so the next picture would start
    // with old depths.
    GL::DepthMask(GL_TRUE);
}

Uniforms FurPainter::UseCoat(const Coat& coat, float alpha) const
{
    // The present looks, while the picture still shows those it was painted with until its turn
    // comes.
    const Uniforms uniforms = Use(_coat, coat, coat._looks);
    uniforms.Set("thickness", coat._looks.GetThickness());
    uniforms.Set("ping", coat._ping);
    uniforms.Set("opacity", alpha);
    return uniforms;
}

void FurPainter::DrawPart(const Coat& coat, const Coat::Part& part, const Uniforms& uniforms, float thinnest) const
{
    const Vector2 window(coat._windowSize);
    const RectInt& area = part.Area;
    uniforms.Set("thinnest", thinnest);
    uniforms.Set("area",
        Vector4 { float(area.X) / window.X, float(area.Y) / window.Y, float(area.Width) / window.X,
            float(area.Height) / window.Y });
    // The view the picture was painted with, which belongs to the remembered skin in attributes 6
    // and 7, not to the present one.
    uniforms.Set("drawnView", part.View);
    GL::BindTexture(GL_TEXTURE_2D, part.Picture);
    GL::BindBuffer(GL_ELEMENT_ARRAY_BUFFER, part.Indices);
    // The triangles are those chosen for the picture, so the choice changes only when the part is
    // painted again.
    GL::DrawElements(GL_TRIANGLES, part.Count, GL_UNSIGNED_INT, nullptr);
}

Uniforms FurPainter::Use(unsigned program, const Coat& coat, const Looks& looks) const
{
    GL::UseProgram(program);
    // For the layers; when a coat is drawn, DrawPart binds the part's picture in its place.
    GL::BindTexture(GL_TEXTURE_2D, _strands);
    const Uniforms uniforms(program);
    uniforms.Set("view", coat._view);
    uniforms.Set("furColor", looks.Color);
    uniforms.Set("tousled", looks.GetTousled());
    uniforms.Set("wet", looks.Wet);
    return uniforms;
}

}
