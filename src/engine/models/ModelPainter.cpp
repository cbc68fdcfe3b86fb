#include "engine/models/ModelPainter.h"

#include "engine/graphics/OpenGL.h"
#include "engine/models/FurStrands.h"
#include "engine/models/ModelRenderer.h"
#include "engine/models/ModelShaders.h"

#include <algorithm>
#include <string_view>

namespace Morvane::Engine {

namespace {

    /// The numbers of one program, by name.
    class Uniforms {
    public:
        explicit Uniforms(unsigned program)
            : _program(program)
        {
        }

        void Set(const char* name, float value) const { GL::Uniform1f(Find(name), value); }
        void Set(const char* name, Vector3 value) const { GL::Uniform3f(Find(name), value.X, value.Y, value.Z); }
        void Set(const char* name, Vector4 value) const
        {
            GL::Uniform4f(Find(name), value.X, value.Y, value.Z, value.W);
        }
        void Set(const char* name, const ViewMatrix& value) const
        {
            GL::UniformMatrix4fv(Find(name), 1, GL_FALSE, value.data());
        }

    private:
        int Find(const char* name) const { return GL::GetUniformLocation(_program, name); }

        unsigned _program;
    };

    /// A ginger coat, until somebody says otherwise.
    Vector4 GetColor(const RenderValues& values, std::string_view name, Vector4 usual)
    {
        const Vector4 color = values.GetVector(name);
        return color == Vector4() ? usual : color;
    }

    unsigned CreateStrands()
    {
        unsigned texture = 0;
        GL::GenTextures(1, &texture);
        GL::BindTexture(GL_TEXTURE_2D, texture);
        const Bitmap strands = MakeFurStrands();
        GL::TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        GL::TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        GL::TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_REPEAT);
        GL::TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_REPEAT);
        GL::PixelStorei(GL_UNPACK_ROW_LENGTH, 0);
        GL::TexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, strands.Size.X, strands.Size.Y, 0, GL_RGBA, GL_UNSIGNED_BYTE,
            strands.Pixels.data());
        return texture;
    }

    /// Few layers where the processor has to draw them.
    int CountLayers()
    {
        const std::string_view card = reinterpret_cast<const char*>(GL::GetString(GL_RENDERER));
        return card.find("llvmpipe") != std::string_view::npos || card.find("softpipe") != std::string_view::npos ? 3
                                                                                                                  : 6;
    }

    bool IsFurry(const Model::Part& part, const Model& model) { return model.Vertices[part.FirstVertex].Coat.W > 0; }

}

ModelPainter::ModelPainter(FindTexture findTexture)
    : _findTexture(std::move(findTexture))
    , _fur(GL::BuildProgram(
          { ModelShaders::Light, ModelShaders::FurVertex }, { ModelShaders::Light, ModelShaders::FurFragment }))
    , _nose(GL::BuildProgram(
          { ModelShaders::Light, ModelShaders::FaceVertex }, { ModelShaders::Light, ModelShaders::NoseFragment }))
    , _eye(GL::BuildProgram(
          { ModelShaders::Light, ModelShaders::FaceVertex }, { ModelShaders::Light, ModelShaders::EyeFragment }))
    , _patch(GL::BuildProgram(
          { ModelShaders::Light, ModelShaders::FaceVertex }, { ModelShaders::Light, ModelShaders::PatchFragment }))
    , _strands(CreateStrands())
    , _layers(CountLayers())
{
}

ModelPainter::~ModelPainter()
{
    for (const auto& [owner, buffers] : _buffers)
        Delete(buffers);
    GL::DeleteTextures(1, &_strands);
    for (const unsigned program : { _fur, _nose, _eye, _patch })
        GL::DeleteProgram(program);
}

// Bodies on the graphics card

ModelPainter::Buffers& ModelPainter::Take(const ModelRenderer& renderer, uint32_t version)
{
    DropDead();
    auto& buffers = _buffers[renderer.GetIdentity()];
    if (buffers.Corners == 0)
        buffers = Create(renderer);
    GL::BindVertexArray(buffers.Corners);
    if (buffers.Version != version)
        Upload(buffers, renderer);
    buffers.Version = version;
    return buffers;
}

ModelPainter::Buffers ModelPainter::Create(const ModelRenderer& renderer)
{
    Buffers buffers;
    GL::GenVertexArrays(1, &buffers.Corners);
    GL::BindVertexArray(buffers.Corners);
    for (unsigned* buffer : { &buffers.Resting, &buffers.Posed, &buffers.Indices, &buffers.FurIndices })
        GL::GenBuffers(1, buffer);
    const auto attribute = [](unsigned index, int size, size_t offset) {
        GL::EnableVertexAttribArray(index);
        GL::VertexAttribPointer(
            index, size, GL_FLOAT, GL_FALSE, sizeof(Model::Vertex), reinterpret_cast<const void*>(offset));
    };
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
    GL::BindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers.Indices);
    GL::BufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(model.Indices.size() * sizeof(uint32_t)), model.Indices.data(),
        GL_STATIC_DRAW);
    return buffers;
}

void ModelPainter::Delete(const Buffers& buffers)
{
    GL::DeleteVertexArrays(1, &buffers.Corners);
    for (const unsigned buffer : { buffers.Resting, buffers.Posed, buffers.Indices, buffers.FurIndices })
        GL::DeleteBuffers(1, &buffer);
}

/// Fur needs all its layers only at the outline, so those triangles come first. What is turned away is left out.
void ModelPainter::Upload(Buffers& buffers, const ModelRenderer& renderer)
{
    const auto& vertices = renderer.GetVertices();
    GL::BindBuffer(GL_ARRAY_BUFFER, buffers.Posed);
    GL::BufferData(
        GL_ARRAY_BUFFER, GLsizeiptr(vertices.size() * sizeof(Model::Vertex)), vertices.data(), GL_STREAM_DRAW);

    std::vector<float> facing(vertices.size());
    for (size_t i = 0; i < vertices.size(); ++i)
        facing[i] = Dot(vertices[i].Normal, (ModelRenderer::Eye - vertices[i].Position).Normalized());
    std::vector<uint32_t> outline;
    std::vector<uint32_t> front;
    const Model& model = *renderer.GetModel();
    for (const auto& part : model.Parts) {
        if (!IsFurry(part, model))
            continue;
        for (uint32_t i = part.FirstIndex; i < part.FirstIndex + part.IndexCount; i += 3) {
            const uint32_t* corners = &model.Indices[i];
            const auto [least, most] = std::minmax({ facing[corners[0]], facing[corners[1]], facing[corners[2]] });
            if (most < -0.15f)
                continue;
            auto& list = least < 0.55f ? outline : front;
            list.insert(list.end(), corners, corners + 3);
        }
    }
    buffers.OutlineCount = int(outline.size());
    outline.insert(outline.end(), front.begin(), front.end());
    buffers.FurCount = int(outline.size());
    GL::BindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers.FurIndices);
    GL::BufferData(
        GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(outline.size() * sizeof(uint32_t)), outline.data(), GL_STREAM_DRAW);
}

void ModelPainter::DropDead()
{
    std::erase_if(_buffers, [](const auto& entry) {
        if (entry.first.IsAlive())
            return false;
        Delete(entry.second);
        return true;
    });
}

// Drawing

void ModelPainter::Draw(const DrawnModel& model)
{
    const auto renderer = model.Renderer;
    if (!renderer)
        return;
    const Buffers& buffers = Take(*renderer, model.Version);
    GL::Clear(GL_DEPTH_BUFFER_BIT);
    GL::Enable(GL_DEPTH_TEST);
    GL::Enable(GL_CULL_FACE);
    GL::Enable(GL_BLEND);
    DrawFur(model, buffers);
    GL::BindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers.Indices);
    DrawFace(model);
    GL::Disable(GL_DEPTH_TEST);
    GL::Disable(GL_CULL_FACE);
}

void ModelPainter::Use(unsigned program, const DrawnModel& model) const
{
    GL::UseProgram(program);
    const Uniforms uniforms(program);
    uniforms.Set("view", model.View);
    uniforms.Set("eye", ModelRenderer::Eye);
}

void ModelPainter::DrawFur(const DrawnModel& model, const Buffers& buffers) const
{
    const RenderValues& values = model.Renderer->Values;
    Use(_fur, model);
    const Uniforms uniforms(_fur);
    uniforms.Set("furColor", GetColor(values, "_FurColor", { 0.95f, 0.62f, 0.31f, 0.35f }));
    uniforms.Set("lightColor", GetColor(values, "_LightColor", { 1, 0.965f, 0.90f, 1 }));
    uniforms.Set("darkColor", GetColor(values, "_DarkColor", { 0.70f, 0.38f, 0.19f, 1 }));
    uniforms.Set("dirt", values.Get("_DirtFactor"));
    uniforms.Set("wet", values.Get("_WetFactor"));
    uniforms.Set("injured", values.Get("_InjureFactor"));
    GL::BindTexture(GL_TEXTURE_2D, _strands);
    GL::BindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers.FurIndices);
    for (int layer = 0; layer <= _layers * 2; ++layer) {
        uniforms.Set("height", float(layer) / float(_layers * 2));
        GL::DrawElements(
            GL_TRIANGLES, layer % 2 == 0 ? buffers.FurCount : buffers.OutlineCount, GL_UNSIGNED_INT, nullptr);
    }
}

void ModelPainter::DrawPart(const ModelRenderer& renderer, std::string_view name) const
{
    if (const auto* part = renderer.GetModel()->FindPart(name))
        GL::DrawElements(GL_TRIANGLES, int(part->IndexCount), GL_UNSIGNED_INT,
            reinterpret_cast<const void*>(part->FirstIndex * sizeof(uint32_t)));
}

void ModelPainter::DrawFace(const DrawnModel& model) const
{
    ModelRenderer& renderer = *model.Renderer;
    const RenderValues& values = renderer.Values;
    Use(_nose, model);
    Uniforms(_nose).Set("nearer", 0.07f);
    DrawPart(renderer, "Nose");

    Use(_patch, model);
    Uniforms(_patch).Set("nearer", 0.05f);
    for (const auto& [patch, picture] : renderer.GetPictures()) {
        if (!picture || !picture->Texture)
            continue;
        GL::BindTexture(GL_TEXTURE_2D, _findTexture(*picture->Texture));
        const Rect& area = picture->TextureArea;
        Uniforms(_patch).Set("area", Vector4 { area.X, area.Y, area.Width, area.Height });
        DrawPart(renderer, patch);
    }

    Use(_eye, model);
    const Uniforms uniforms(_eye);
    uniforms.Set("nearer", 0.07f);
    uniforms.Set("irisColor", GetColor(values, "_IrisColor", { 0.35f, 0.50f, 0.20f, 1 }));
    uniforms.Set("look", values.GetVector("_Look"));
    uniforms.Set("closed", values.Get("_Closed"));
    uniforms.Set("happy", values.Get("_Happy"));
    for (const bool isLeft : { true, false }) {
        const char* eye = isLeft ? "EyeLeft" : "EyeRight";
        uniforms.Set("sick", renderer.GetPartValues(eye).Get("_Sick"));
        uniforms.Set("slant", isLeft ? values.Get("_Sad") : -values.Get("_Sad"));
        DrawPart(renderer, eye);
    }
}

}
