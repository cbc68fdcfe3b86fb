/*
 * Keeps a copy of each drawn body on the graphics card and draws from it, the fur through _fur and
 * the face with three programs of its own. Take is the way to that copy: it clears out dead
 * bodies, creates what is missing, uploads a changed pose and leaves the vertex array bound. For
 * one body Prepare comes first, then DrawFar, which empties the depth buffer, then DrawNear, which
 * relies on the depths left there. GetArea and IsBehind only look up, and answer with an empty
 * area or false for a body that has no copy yet.
 */
#include "engine/models/ModelPainter.h"

#include "engine/graphics/OpenGL.h"
#include "engine/models/ModelRenderer.h"
#include "engine/models/ModelShaders.h"
#include "engine/models/Uniforms.h"

#include <algorithm>
#include <utility>

namespace Morvane::Engine {

ModelPainter::ModelPainter(FindTexture findTexture)
    : _findTexture(std::move(findTexture))
    , _bare(GL::BuildProgram(
          { ModelShaders::Light, ModelShaders::FaceVertex }, { ModelShaders::Light, ModelShaders::BareFragment }))
    , _eye(GL::BuildProgram(
          { ModelShaders::Light, ModelShaders::FaceVertex }, { ModelShaders::Light, ModelShaders::EyeFragment }))
    , _patch(GL::BuildProgram(
          { ModelShaders::Light, ModelShaders::FaceVertex }, { ModelShaders::Light, ModelShaders::PatchFragment }))
{
    // Comes after the three programs are built. The driver may now free what it needed for
    // compiling.
    GL::ReleaseShaderCompiler();
}

ModelPainter::~ModelPainter()
{
    // The numbers in Buffers do not free themselves, unlike the coats, which go with the map. The
    // OpenGL context must still be there.
    for (const auto& [owner, buffers] : _buffers)
        Delete(buffers);
    for (const unsigned program : { _bare, _eye, _patch })
        GL::DeleteProgram(program);
}

// Bodies on the graphics card

ModelPainter::Buffers& ModelPainter::Take(const ModelRenderer& renderer)
{
    DropDead();
    auto& buffers = _buffers[renderer.GetIdentity()];
    if (buffers.Corners == 0)
        buffers = Create(renderer);
    GL::BindVertexArray(buffers.Corners);
    // Fresh buffers carry UINT32_MAX as Pose, so a body with any other version is uploaded right
    // after its buffers were created. Later it is uploaded only when the version has changed.
    if (std::exchange(buffers.Pose, renderer.GetPoseVersion()) != renderer.GetPoseVersion())
        Upload(buffers, renderer);
    return buffers;
}

ModelPainter::Buffers ModelPainter::Create(const ModelRenderer& renderer)
{
    Buffers buffers;
    GL::GenVertexArrays(1, &buffers.Corners);
    GL::BindVertexArray(buffers.Corners);
    for (unsigned* buffer : { &buffers.Resting, &buffers.Posed, &buffers.Indices })
        GL::GenBuffers(1, buffer);
    const auto attribute = [](unsigned index, int size, size_t offset) {
        GL::EnableVertexAttribArray(index);
        GL::VertexAttribPointer(
            index, size, GL_FLOAT, GL_FALSE, sizeof(Model::Vertex), reinterpret_cast<const void*>(offset));
    };
    // VertexAttribPointer takes note of the buffer bound at that moment: attributes 0 to 4 read
    // the posed vertices, 5 the resting ones. Posed has no contents until Upload fills it.
    GL::BindBuffer(GL_ARRAY_BUFFER, buffers.Posed);
    attribute(0, 3, offsetof(Model::Vertex, Position));
    attribute(1, 3, offsetof(Model::Vertex, Normal));
    attribute(2, 4, offsetof(Model::Vertex, Coat));
    attribute(3, 1, offsetof(Model::Vertex, Openness));
    attribute(4, 2, offsetof(Model::Vertex, Picture));
    const Model& model = *renderer.GetModel();
    GL::BindBuffer(GL_ARRAY_BUFFER, buffers.Resting);
    GL::BufferData(GL_ARRAY_BUFFER, GLsizeiptr(model.Vertices.size() * sizeof(Model::Vertex)), model.Vertices.data(),
        GL_STATIC_DRAW);
    attribute(5, 3, offsetof(Model::Vertex, Position));
    // The vertex array remembers this binding, so it has to be bound by now.
    GL::BindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers.Indices);
    GL::BufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(model.Indices.size() * sizeof(uint32_t)), model.Indices.data(),
        GL_STATIC_DRAW);
    buffers.Fur = std::make_unique<FurPainter::Coat>(model);
    return buffers;
}

void ModelPainter::Delete(const Buffers& buffers)
{
    GL::DeleteVertexArrays(1, &buffers.Corners);
    for (const unsigned buffer : { buffers.Resting, buffers.Posed, buffers.Indices })
        GL::DeleteBuffers(1, &buffer);
}

void ModelPainter::Upload(Buffers& buffers, const ModelRenderer& renderer)
{
    const auto& vertices = renderer.GetVertices();
    GL::BindBuffer(GL_ARRAY_BUFFER, buffers.Posed);
    GL::BufferData(
        GL_ARRAY_BUFFER, GLsizeiptr(vertices.size() * sizeof(Model::Vertex)), vertices.data(), GL_STREAM_DRAW);
}

void ModelPainter::DropDead()
{
    // The buffers have to be deleted while the entry still holds their numbers. The test may do so
    // because erase_if asks it once for each entry.
    std::erase_if(_buffers, [](const auto& entry) {
        if (entry.first.IsAlive())
            return false;
        Delete(entry.second);
        return true;
    });
}

// Drawing

FurPainter::Changes ModelPainter::Prepare(const DrawnModel& model, Vector2Int windowSize)
{
    if (!model.Renderer)
        return {};
    return _fur.Prepare(*Take(*model.Renderer).Fur, model, windowSize);
}

const FurPainter::Coat* ModelPainter::FindCoat(const DrawnModel& model) const
{
    const auto found = model.Renderer ? _buffers.find(model.Renderer->GetIdentity()) : _buffers.end();
    return found != _buffers.end() ? found->second.Fur.get() : nullptr;
}

RectInt ModelPainter::GetArea(const DrawnModel& model) const
{
    const auto* coat = FindCoat(model);
    return coat ? coat->GetArea() : RectInt();
}

bool ModelPainter::IsBehind(const DrawnModel& model) const
{
    const auto* coat = FindCoat(model);
    return coat && coat->IsBehind();
}

void ModelPainter::DrawFar(const DrawnModel& model)
{
    // Stands before the check, so the depths of an earlier body are gone even when there is
    // nothing to draw.
    GL::Clear(GL_DEPTH_BUFFER_BIT);
    if (!model.Renderer)
        return;
    GL::Enable(GL_DEPTH_TEST);
    GL::Enable(GL_CULL_FACE);
    GL::Enable(GL_BLEND);
    _fur.DrawFar(*Take(*model.Renderer).Fur, model.Alpha);
    GL::Disable(GL_DEPTH_TEST);
    GL::Disable(GL_CULL_FACE);
}

void ModelPainter::DrawNear(const DrawnModel& model)
{
    if (!model.Renderer)
        return;
    const Buffers& buffers = Take(*model.Renderer);
    GL::Enable(GL_DEPTH_TEST);
    GL::Enable(GL_CULL_FACE);
    GL::Enable(GL_BLEND);
    _fur.DrawNear(*buffers.Fur, model.Alpha);
    // DrawPart takes its indices from the buffer bound here, so it is bound again after the fur,
    // which may have left another.
    GL::BindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers.Indices);
    DrawFace(model);
    GL::Disable(GL_DEPTH_TEST);
    GL::Disable(GL_CULL_FACE);
}

void ModelPainter::Use(unsigned program, const DrawnModel& model) const
{
    // Uniforms are written to the program in use, so this comes before they are set.
    GL::UseProgram(program);
    const Uniforms uniforms(program);
    uniforms.Set("view", model.View);
    uniforms.Set("eye", model.Renderer->GetModel()->Camera.GetEye());
    uniforms.Set("opacity", model.Alpha);
}

void ModelPainter::DrawPart(const Model::Part& part)
{
    // The offset is in bytes: FirstIndex 300 gives 1200. The indices already count from the
    // model's first vertex, so no base is added.
    GL::DrawElements(GL_TRIANGLES, int(part.IndexCount), GL_UNSIGNED_INT,
        reinterpret_cast<const void*>(part.FirstIndex * sizeof(uint32_t)));
}

void ModelPainter::DrawFace(const DrawnModel& model) const
{
    ModelRenderer& renderer = *model.Renderer;
    const Model& body = *renderer.GetModel();
    const RenderValues& values = renderer.Values;
    Use(_bare, model);
    Uniforms(_bare).Set("nearer", 0.12f);
    Uniforms(_bare).Set("color", renderer.GetColors().Bare);
    for (const auto& part : body.Parts)
        if (part.Look == Model::Look::Bare)
            DrawPart(part);

    Use(_patch, model);
    Uniforms(_patch).Set("nearer", 0.10f);
    for (const auto& [patch, picture] : renderer.GetPictures()) {
        const auto* part = body.FindPart(patch);
        // A name that the model lacks and a patch without a picture are passed over.
        if (!part || !picture || !picture->Texture)
            continue;
        GL::BindTexture(GL_TEXTURE_2D, _findTexture(*picture->Texture));
        const Rect& area = picture->TextureArea;
        Uniforms(_patch).Set("area", Vector4 { area.X, area.Y, area.Width, area.Height });
        DrawPart(*part);
    }

    Use(_eye, model);
    const Uniforms uniforms(_eye);
    uniforms.Set("nearer", 0.28f); // also when the cheek stands before it
    uniforms.Set("irisColor", renderer.GetColors().Iris);
    uniforms.Set("look", values.GetVector("_Look"));
    uniforms.Set("closed", values.Get("_Closed"));
    uniforms.Set("happy", values.Get("_Happy"));
    uniforms.Set("pupil", values.Get("_Pupil"));
    for (const auto& part : body.Parts) {
        if (part.Look != Model::Look::Eye)
            continue;
        // Taken from the resting pose, so that a turned body keeps its sides. With _Sad at 0.5 the
        // left eye gets a slant of 0.5 and the other -0.5, which mirrors them.
        const bool isLeft = body.Vertices[part.FirstVertex].Position.X < 0;
        uniforms.Set("sick", renderer.GetPartValues(part.Name).Get("_Sick"));
        uniforms.Set("slant", isLeft ? values.Get("_Sad") : -values.Get("_Sad"));
        DrawPart(part);
    }
}

}
