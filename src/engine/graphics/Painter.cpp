/*
 * Draws a list of triangle batches and models onto a canvas that is kept from frame to frame,
 * redrawing just the rectangles in which the new list differs from the last. Draw readies the
 * textures, uploads the vertices and compares the lists; if there are models, the batches behind
 * the first one go to a separate stage, which is copied to the canvas before the rest is drawn
 * over it. Textures are made on first use, held in a map with the time of their last use, and
 * dropped when long unused. The same OpenGL context has to be current from construction to
 * destruction.
 */
#include "engine/graphics/Painter.h"

#include "engine/Clock.h"
#include "engine/graphics/DrawDifference.h"
#include "engine/graphics/FrameTimes.h"
#include "engine/graphics/OpenGL.h"
#include "engine/models/ModelPainter.h"

#include <algorithm>
#include <cmath>
#include <malloc.h>
#include <span>
#include <utility>

namespace Morvane::Engine {

namespace {

    constexpr const char* VertexShader = R"(#version 330 core
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 texturePlace;
layout(location = 2) in vec4 color;
uniform mat4 view;
out vec2 vPlace;
out vec4 vColor;
out vec2 vPosition;
void main()
{
    gl_Position = view * vec4(position, 1.0);
    vPlace = texturePlace;
    vColor = color;
    vPosition = position.xy;
}
)";

    constexpr const char* PlainShader = R"(#version 330 core
uniform sampler2D picture;
in vec2 vPlace;
in vec4 vColor;
out vec4 result;
void main() { result = texture(picture, vPlace) * vColor; }
)";

    constexpr const char* ColorShader = R"(#version 330 core
in vec4 vColor;
out vec4 result;
void main() { result = vColor; }
)";

    // Colors are premultiplied by alpha, so white at the same coverage is vec3(shown.a), and the
    // fade scales all four channels. Outside the area the larger of the two distances counts: with
    // areaFade 10, a point 5 beyond the right edge keeps half, and one 10 beyond it is gone.
    // Inside, the distance is negative and the clamp gives 1.
    constexpr const char* EffectShader = R"(#version 330 core
uniform sampler2D picture;
uniform float flashAmount;
uniform vec4 area; // left, bottom, right, top
uniform float areaFade;
in vec2 vPlace;
in vec4 vColor;
in vec2 vPosition;
out vec4 result;
void main()
{
    vec4 shown = texture(picture, vPlace) * vColor;
    shown.rgb = mix(shown.rgb, vec3(shown.a), flashAmount);
    vec2 outside = max(area.xy - vPosition, vPosition - area.zw);
    result = shown * clamp(1.0 - max(outside.x, outside.y) / areaFade, 0.0, 1.0);
}
)";

}

Painter::Painter()
{
    _plain = Build(PlainShader);
    _color = Build(ColorShader);
    _effect = Build(EffectShader);
    GL::ReleaseShaderCompiler();

    GL::GenVertexArrays(1, &_corners);
    // Has to be bound before the index buffer, because that binding is stored in the vertex array;
    // Upload relies on finding it there.
    GL::BindVertexArray(_corners);
    GL::GenBuffers(1, &_vertices);
    GL::GenBuffers(1, &_indices);
    GL::BindBuffer(GL_ARRAY_BUFFER, _vertices);
    GL::BindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    const auto attribute = [](unsigned index, int size, GLenum kind, GLboolean isFraction, size_t offset) {
        GL::EnableVertexAttribArray(index);
        GL::VertexAttribPointer(index, size, kind, isFraction, sizeof(Vertex), reinterpret_cast<const void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, GL_FALSE, offsetof(Vertex, Position));
    attribute(1, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, Texture));
    attribute(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Vertex, Color));

    // One pixel of full coverage, which Create spreads to all four channels. Batches without a
    // texture get it, so that the effect shader's sample leaves their color as it is.
    Texture white(Bitmap({ 1, 1 }, 1));
    white.GetPixels().Pixels[0] = 255;
    _white = Create(white);

    GL::GenSamplers(1, &_largestSize);
    GL::SamplerParameteri(_largestSize, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    GL::SamplerParameteri(_largestSize, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    GL::SamplerParameteri(_largestSize, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);

    GL::FrontFace(GL_CW); // it draws upside down
    GL::BlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    GL::ActiveTexture(GL_TEXTURE0);
}

Painter::~Painter()
{
    for (const auto& [owner, texture] : _textures)
        GL::DeleteTextures(1, &texture.Id);
    GL::DeleteTextures(1, &_white);
    GL::DeleteSamplers(1, &_largestSize);
    GL::DeleteBuffers(1, &_vertices);
    GL::DeleteBuffers(1, &_indices);
    GL::DeleteVertexArrays(1, &_corners);
    GL::DeleteProgram(_plain.Id);
    GL::DeleteProgram(_color.Id);
    GL::DeleteProgram(_effect.Id);
}

Painter::Program Painter::Build(const char* fragmentShader)
{
    Program program { GL::BuildProgram({ VertexShader }, { fragmentShader }) };
    // A name that a shader lacks gives -1, and OpenGL ignores writes to that location, so one
    // struct serves all three programs.
    program.View = GL::GetUniformLocation(program.Id, "view");
    program.FlashAmount = GL::GetUniformLocation(program.Id, "flashAmount");
    program.Area = GL::GetUniformLocation(program.Id, "area");
    program.AreaFade = GL::GetUniformLocation(program.Id, "areaFade");
    return program;
}

std::vector<RectInt> Painter::Draw(const DrawList& list, Vector2Int windowSize)
{
    const FrameTimes::Span span(FrameTimes::Part::Painting);
    const bool hasModels = !list.Models.empty();
    // PrepareTextures stands first in the condition because it has to run each time; behind
    // another operand it could be skipped. The last test is true when models appear or vanish
    // between the two lists, since the picture is then built in another way.
    const bool isOther = PrepareTextures(list) || _canvas.GetSize() != windowSize || hasModels == _drawn.Models.empty();
    // Comes after PrepareTextures, which has just stamped the textures of this list, so none of
    // them is dropped for its age.
    DropUnused();
    _canvas.SetSize(windowSize);
    const auto findAreas = [&](size_t countBefore, size_t count, std::span<const RectInt> bodies) {
        auto areas = isOther ? std::nullopt
                             : FindDifference(_drawn, std::span(_drawn.Batches).first(countBefore), list,
                                   std::span(list.Batches).first(count), windowSize, bodies);
        return std::move(areas).value_or(std::vector { RectInt { 0, 0, windowSize.X, windowSize.Y } });
    };
    Upload(list);
    const size_t behind = CountBehindModels(list);
    std::vector<RectInt> bodies;
    _isBehind = false;
    if (hasModels)
        bodies = PrepareModels(list, behind, findAreas(CountBehindModels(_drawn), behind, {}), windowSize);

    const auto areas = findAreas(_drawn.Batches.size(), list.Batches.size(), bodies);
    if (hasModels) // all of it first, since each change between copying and drawing costs a pause
        for (const auto& area : areas)
            _stage.CopyTo(_canvas, area);
    _canvas.Use();
    for (const auto& area : areas) {
        if (!hasModels)
            Clear(area);
        // The stage already holds the batches behind the first model and that model itself, so
        // both are left out: with 3 batches behind, drawing begins at index 4.
        DrawArea(list, area, hasModels ? behind + 1 : 0, list.Batches.size());
    }
    TakeAhead(list);
    _drawn = list;
    return areas;
}

std::vector<RectInt> Painter::PrepareModels(
    const DrawList& list, size_t behind, const std::vector<RectInt>& areasBehind, Vector2Int windowSize)
{
    _stage.SetSize(windowSize);
    _stage.GetBackdrop().Use();
    for (const auto& area : areasBehind) {
        Clear(area);
        // Ends before the first model's batch, so DrawModel is not reached here; it would switch
        // the target from the backdrop to the canvas.
        DrawArea(list, area, 0, behind);
    }
    std::vector<RectInt> changed = _stage.Show(list.Models.front(), areasBehind, GetModels());
    for (const auto& model : std::span(list.Models).subspan(1))
        std::ranges::copy(GetModels().Prepare(model, windowSize).All, std::back_inserter(changed));
    _isBehind = _stage.IsBehind() ||
        std::ranges::any_of(list.Models, [&](const auto& model) { return GetModels().IsBehind(model); });
    return changed;
}

/// None in a picture without bodies.
size_t Painter::CountBehindModels(const DrawList& list)
{
    const auto first = std::ranges::find_if(list.Batches, [](const auto& batch) { return batch.State.Model >= 0; });
    return first == list.Batches.end() ? 0 : size_t(first - list.Batches.begin());
}

bool Painter::PrepareTextures(const DrawList& list)
{
    bool isAnyOther = false;
    for (const auto& batch : list.Batches) {
        Texture* texture = batch.State.Texture.Get();
        if (!texture)
            continue;
        Taken& taken = _textures[texture->GetIdentity()];
        taken.LastUse = Clock::GetRealTime();
        const bool isTooCoarse = texture->IsTooCoarse();
        if (!taken.Id || isTooCoarse)
            texture->Prepare();
        // A texture without an Id is new to the card and does not count. One with an Id may be on
        // the canvas in its coarse form, so Draw has to redraw everything.
        isAnyOther |= taken.Id && isTooCoarse;
    }
    return isAnyOther;
}

void Painter::TakeAhead(const DrawList& list)
{
    for (const auto& soon : list.Soon) {
        Texture* texture = soon.Get();
        if (!texture)
            continue;
        Taken& taken = _textures[texture->GetIdentity()];
        taken.LastUse = Clock::GetRealTime();
        if (taken.Id && !texture->IsTooCoarse())
            continue;
        // A texture that is not read yet takes at least two calls: one begins the reading, and a
        // later one finds it prepared and uploads it. The return below ends the loop at the first
        // texture that needs work, so those after it wait for a later frame.
        if (texture->IsPrepared())
            Find(*texture);
        else
            texture->Prepare();
        return;
    }
}

void Painter::Clear(const RectInt& area)
{
    GL::Enable(GL_SCISSOR_TEST);
    GL::Scissor(area.X, area.Y, area.Width, area.Height);
    GL::ClearColor(0, 0, 0, 1);
    GL::Clear(GL_COLOR_BUFFER_BIT);
}

/// Nothing behind it is seen. A room that fades is not opaque any more.
static bool IsOpaque(const DrawList& list, const DrawList::Batch& batch)
{
    const Texture* texture = batch.State.Texture.Get();
    return texture && texture->GetSettings().IsOpaque &&
        std::ranges::all_of(std::span(list.Indices).subspan(batch.FirstIndex, batch.IndexCount),
            [&](uint32_t index) { return list.Vertices[index].Color >> 24 == 255; });
}

void Painter::DrawArea(const DrawList& list, const RectInt& area, size_t firstBatch, size_t endBatch)
{
    GL::Enable(GL_SCISSOR_TEST);
    GL::BindVertexArray(_corners);
    // The whole picture also takes textures of what is not seen yet.
    const bool isWhole = area.GetSize() == _canvas.GetSize();
    for (const auto& batch : std::span(list.Batches).subspan(firstBatch, endBatch - firstBatch)) {
        if (batch.State.Model >= 0) {
            DrawModel(list.Models[size_t(batch.State.Model)], area);
            continue;
        }
        const auto part = isWhole ? batch : CutToArea(list, batch, area, _canvas.GetSize());
        if (part.IndexCount == 0)
            continue;
        SetState(batch.State, list, area);
        if (IsOpaque(list, part))
            GL::Disable(GL_BLEND);
        else
            GL::Enable(GL_BLEND);
        // Without a graphics card, choosing among a texture's sizes takes a tenth of the frame.
        GL::BindSampler(0, IsShrunk(list, part) ? 0 : _largestSize);
        GL::DrawElements(GL_TRIANGLES, int(part.IndexCount), GL_UNSIGNED_INT,
            reinterpret_cast<const void*>(part.FirstIndex * sizeof(uint32_t)));
        // A bound sampler overrides the parameters of any texture on unit 0, so it must not stay
        // for drawing done elsewhere, such as that of the models.
        GL::BindSampler(0, 0);
    }
}

bool Painter::IsShrunk(const DrawList& list, const DrawList::Batch& batch) const
{
    const Texture* texture = batch.State.Texture.Get();
    if (!texture)
        return false;
    // The nearest level is taken, so level 1 begins half a step past level 0, and the bias moves
    // that point by Sharpness. With a Sharpness of 0.5 the limit would be 2 texels to a pixel, and
    // an edge of 256 texels over 100 pixels would count as shrunk.
    static const float Limit = std::exp2(0.5f + Texture::Sharpness); // where the next size begins
    const Vector2 textureSize(texture->_size.X >> texture->_firstLevel, texture->_size.Y >> texture->_firstLevel);
    const Vector2 halfWindow = Vector2(_canvas.GetSize()) / 2;
    const ViewMatrix& view = list.Views[size_t(batch.State.View)];
    const auto isShort = [&](uint32_t from, uint32_t to) {
        const Vertex& first = list.Vertices[list.Indices[from]];
        const Vertex& last = list.Vertices[list.Indices[to]];
        const Vector3 way = last.Position - first.Position;
        // The matrix is column-major, and its translation cancels out between two points. The
        // result runs from -1 to 1 across the window, hence the half window as a factor below.
        const Vector2 seen { view[0] * way.X + view[4] * way.Y, view[1] * way.X + view[5] * way.Y };
        const float texels = ((last.Texture - first.Texture) * textureSize).Length();
        return texels > Limit * (seen * halfWindow).Length();
    };
    for (uint32_t i = batch.FirstIndex; i < batch.FirstIndex + batch.IndexCount; i += 3)
        if (isShort(i, i + 1) || isShort(i + 1, i + 2))
            return true;
    return false;
}

void Painter::DrawModel(const DrawnModel& model, const RectInt& area)
{
    if (!GetModels().GetArea(model).Overlaps(area))
        return;
    _canvas.UseWithDepth();
    GL::Scissor(area.X, area.Y, area.Width, area.Height);
    GetModels().DrawFar(model);
    GetModels().DrawNear(model);
    // The loop in DrawArea does not bind the target or the vertex array again for each batch, so
    // both are put back here for the next one.
    _canvas.Use();
    GL::BindVertexArray(_corners);
}

ModelPainter& Painter::GetModels()
{
    // The callback lets the models share Find, and so the same map of textures. It holds this, so
    // the painter must stay where it is.
    if (!_models)
        _models = std::make_unique<ModelPainter>([this](Texture& texture) { return Find(texture); });
    return *_models;
}

void Painter::Upload(const DrawList& list)
{
    GL::BindVertexArray(_corners);
    GL::BindBuffer(GL_ARRAY_BUFFER, _vertices);
    GL::BufferData(
        GL_ARRAY_BUFFER, GLsizeiptr(list.Vertices.size() * sizeof(Vertex)), list.Vertices.data(), GL_STREAM_DRAW);
    GL::BufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(list.Indices.size() * sizeof(uint32_t)), list.Indices.data(),
        GL_STREAM_DRAW);
}

void Painter::SetState(const DrawState& state, const DrawList& list, const RectInt& area)
{
    Texture* texture = state.Texture.Get();
    const Program& program = state.Effect >= 0 ? _effect : texture ? _plain : _color;
    GL::UseProgram(program.Id);
    GL::UniformMatrix4fv(program.View, 1, GL_FALSE, list.Views[state.View].data());
    if (state.Effect >= 0) {
        const Effect& effect = list.Effects[state.Effect];
        const Rect shown = effect.Area.value_or(Rect { -1e6f, -1e6f, 2e6f, 2e6f });
        GL::Uniform1f(program.FlashAmount, effect.FlashAmount);
        GL::Uniform4f(program.Area, shown.X, shown.Y, shown.GetXMax(), shown.GetYMax());
        // Keeps the shader from dividing by zero; a fade of 0 becomes an edge that is all but
        // hard.
        GL::Uniform1f(program.AreaFade, std::max(effect.AreaFade, 1e-4f));
    }

    GL::BindTexture(GL_TEXTURE_2D, texture ? Find(*texture) : _white);

    RectInt clip = area;
    // A default clip means none. Clips count from the top, OpenGL from the bottom: in a window 600
    // high, Y 100 with height 50 becomes 600 - 150 = 450.
    if (const RectInt& own = state.Clip; own != RectInt())
        clip = area.GetOverlap({ own.X, _canvas.GetSize().Y - own.GetYMax(), own.Width, own.Height });
    GL::Scissor(clip.X, clip.Y, clip.Width, clip.Height);
}

unsigned Painter::Find(Texture& texture)
{
    auto& [id, lastUse] = _textures[texture.GetIdentity()];
    lastUse = Clock::GetRealTime();
    if (id && texture.IsTooCoarse()) {
        GL::DeleteTextures(1, &id);
        id = 0;
    }
    if (!id)
        id = Create(texture);
    else if (texture._changed != RectInt()) {
        GL::BindTexture(GL_TEXTURE_2D, id);
        Update(texture);
    }
    return id;
}

unsigned Painter::Create(Texture& texture)
{
    const FrameTimes::Span span(FrameTimes::Part::Pictures);
    unsigned id = 0;
    GL::GenTextures(1, &id);
    GL::BindTexture(GL_TEXTURE_2D, id);
    const auto levels = texture.TakeLevels();
    const bool isCoverage = levels[0].Channels == 1;
    GL::TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    GL::TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    GL::TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    // One level is read, not two: that saves a third of a frame without a graphics card. The bias prefers the sharper.
    GL::TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, levels.size() > 1 ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
    GL::TexParameterf(GL_TEXTURE_2D, GL_TEXTURE_LOD_BIAS, -Texture::Sharpness);
    // Without this OpenGL expects sizes down to 1 by 1, and a shorter chain would leave the
    // texture incomplete when its smaller sizes are in use.
    GL::TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, int(levels.size()) - 1);
    if (isCoverage) {
        constexpr int White[] = { GL_RED, GL_RED, GL_RED, GL_RED };
        GL::TexParameteriv(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_RGBA, White);
    }
    // Rows are packed tightly: with the default of 4, a one-channel row 5 pixels wide would be
    // read as 8 bytes. The row length is reset because Update leaves its own behind.
    GL::PixelStorei(GL_UNPACK_ALIGNMENT, 1);
    GL::PixelStorei(GL_UNPACK_ROW_LENGTH, 0);
    for (size_t i = 0; i < levels.size(); ++i)
        GL::TexImage2D(GL_TEXTURE_2D, int(i), isCoverage ? GL_R8 : GL_RGBA8, levels[i].Size.X, levels[i].Size.Y, 0,
            isCoverage ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, levels[i].Pixels.data());
    texture._changed = {};
    return id;
}

void Painter::Update(Texture& texture)
{
    const RectInt area = std::exchange(texture._changed, RectInt());
    const Bitmap& pixels = texture._pixels;
    // The changed area lies within wider rows, so OpenGL has to know the full width to step from
    // one to the next. Find has bound the texture already.
    GL::PixelStorei(GL_UNPACK_ROW_LENGTH, pixels.Size.X);
    GL::TexSubImage2D(GL_TEXTURE_2D, 0, area.X, area.Y, area.Width, area.Height,
        pixels.Channels == 1 ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, pixels.At(area.X, area.Y));
}

/// What a scene has left behind is read again when it is needed.
void Painter::DropUnused()
{
    constexpr double KeptSeconds = 300;
    const double now = Clock::GetRealTime();
    const auto dropped = std::erase_if(_textures, [now](const auto& entry) {
        const auto& [owner, texture] = entry;
        // Used last at second 100, a texture stays until just before second 400, unless its owner
        // is gone earlier.
        if (owner.IsAlive() && now - texture.LastUse < KeptSeconds)
            return false;
        GL::DeleteTextures(1, &texture.Id);
        return true;
    });
    if (dropped > 0)
        malloc_trim(0); // the rest of that scene has gone too
}

Bitmap Painter::ReadBack(Vector2Int size) const
{
    Bitmap bitmap(size, 4);
    _canvas.Use();
    GL::PixelStorei(GL_PACK_ALIGNMENT, 1);
    // Row 0 of the bitmap is the bottom of the picture, since OpenGL reads from the lower left.
    GL::ReadPixels(0, 0, size.X, size.Y, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.Pixels.data());
    return bitmap;
}

}
