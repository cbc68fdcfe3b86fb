#include "engine/graphics/DrawTarget.h"

#include "engine/graphics/OpenGL.h"

namespace Morvane::Engine {

DrawTarget::~DrawTarget()
{
    if (_frame == 0)
        return;
    GL::DeleteFramebuffers(1, &_frame);
    GL::DeleteRenderbuffers(1, &_colors);
    GL::DeleteRenderbuffers(1, &_depths);
}

void DrawTarget::SetSize(Vector2Int size)
{
    if (size == _size)
        return;
    _size = size;
    if (_frame == 0) {
        GL::GenFramebuffers(1, &_frame);
        GL::GenRenderbuffers(1, &_colors);
        GL::GenRenderbuffers(1, &_depths);
    }
    const auto attach = [&](GLenum place, unsigned buffer, GLenum format) {
        GL::BindRenderbuffer(GL_RENDERBUFFER, buffer);
        GL::RenderbufferStorage(GL_RENDERBUFFER, format, size.X, size.Y);
        GL::FramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
    };
    GL::BindFramebuffer(GL_FRAMEBUFFER, _frame);
    attach(GL_COLOR_ATTACHMENT0, _colors, GL_RGBA8);
    if (_depth == Depth::Kept)
        attach(GL_DEPTH_ATTACHMENT, _depths, GL_DEPTH_COMPONENT24);
}

void DrawTarget::Use() const
{
    GL::BindFramebuffer(GL_FRAMEBUFFER, _frame);
    GL::Viewport(0, 0, _size.X, _size.Y);
}

void DrawTarget::Copy(unsigned frame, const RectInt& area) const
{
    GL::BindFramebuffer(GL_READ_FRAMEBUFFER, _frame);
    GL::BindFramebuffer(GL_DRAW_FRAMEBUFFER, frame);
    GL::Disable(GL_SCISSOR_TEST);
    GL::BlitFramebuffer(area.X, area.Y, area.GetXMax(), area.GetYMax(), area.X, area.Y, area.GetXMax(), area.GetYMax(),
        GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

}
