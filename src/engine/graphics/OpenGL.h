/*
 * Turns one list of names into typed function pointers for OpenGL and declares the helpers that go
 * with them. The list expands to one inline variable per name, which starts as null and takes its
 * type from the prototype in the SDL header, so no signature has to be written out here. Callers
 * use them qualified, as in GL::BindTexture, and share one variable per function across the whole
 * program. An OpenGL context has to be current and Load has to run before the first such call, and
 * so before BuildProgram, which makes shader programs.
 */
#pragma once

#define GL_GLEXT_PROTOTYPES
#include <SDL_opengl.h>

#include <initializer_list>

// The argument X is itself a macro and is applied once to each name, so whoever expands the list
// decides what becomes of an entry. A function that is to be called through GL has to stand here
// without its gl prefix: X(Viewport) stands for glViewport. The order carries no meaning but is
// alphabetical, which makes a name that is already there easy to find; a second entry would define
// the same variable twice and not compile. Each line but the last ends in a backslash, and without
// one the macro would end there and leave the rest as loose text.
#define MORVANE_GL_FUNCTIONS(X)                                                                                        \
    X(ActiveTexture)                                                                                                   \
    X(AttachShader)                                                                                                    \
    X(BindBuffer)                                                                                                      \
    X(BindFramebuffer)                                                                                                 \
    X(BindRenderbuffer)                                                                                                \
    X(BindSampler)                                                                                                     \
    X(BindTexture)                                                                                                     \
    X(BindVertexArray)                                                                                                 \
    X(BlendFunc)                                                                                                       \
    X(BlitFramebuffer)                                                                                                 \
    X(BufferData)                                                                                                      \
    X(Clear)                                                                                                           \
    X(ClearColor)                                                                                                      \
    X(CompileShader)                                                                                                   \
    X(CreateProgram)                                                                                                   \
    X(CreateShader)                                                                                                    \
    X(DeleteBuffers)                                                                                                   \
    X(DeleteFramebuffers)                                                                                              \
    X(DeleteProgram)                                                                                                   \
    X(DeleteRenderbuffers)                                                                                             \
    X(DeleteSamplers)                                                                                                  \
    X(DeleteShader)                                                                                                    \
    X(DeleteTextures)                                                                                                  \
    X(DeleteVertexArrays)                                                                                              \
    X(DepthMask)                                                                                                       \
    X(Disable)                                                                                                         \
    X(DrawElements)                                                                                                    \
    X(Enable)                                                                                                          \
    X(EnableVertexAttribArray)                                                                                         \
    X(FramebufferRenderbuffer)                                                                                         \
    X(FramebufferTexture2D)                                                                                            \
    X(FrontFace)                                                                                                       \
    X(GenBuffers)                                                                                                      \
    X(GenFramebuffers)                                                                                                 \
    X(GenRenderbuffers)                                                                                                \
    X(GenSamplers)                                                                                                     \
    X(GenTextures)                                                                                                     \
    X(GenVertexArrays)                                                                                                 \
    X(GetProgramInfoLog)                                                                                               \
    X(GetProgramiv)                                                                                                    \
    X(GetString)                                                                                                       \
    X(GetUniformLocation)                                                                                              \
    X(LinkProgram)                                                                                                     \
    X(PixelStorei)                                                                                                     \
    X(ReadPixels)                                                                                                      \
    X(ReleaseShaderCompiler)                                                                                           \
    X(RenderbufferStorage)                                                                                             \
    X(SamplerParameteri)                                                                                               \
    X(Scissor)                                                                                                         \
    X(ShaderSource)                                                                                                    \
    X(TexImage2D)                                                                                                      \
    X(TexParameterf)                                                                                                   \
    X(TexParameteri)                                                                                                   \
    X(TexParameteriv)                                                                                                  \
    X(TexSubImage2D)                                                                                                   \
    X(Uniform1f)                                                                                                       \
    X(Uniform3f)                                                                                                       \
    X(Uniform4f)                                                                                                       \
    X(UniformMatrix4fv)                                                                                                \
    X(UseProgram)                                                                                                      \
    X(VertexAttribPointer)                                                                                             \
    X(Viewport)

/// The OpenGL functions in use, loaded from the current context.
namespace Morvane::Engine::GL {

// For ActiveTexture this gives: inline decltype(&::glActiveTexture) ActiveTexture = nullptr. The
// type is a pointer to the declared function, so a call with the wrong arguments does not compile.
// decltype does not evaluate its operand, so this line needs no gl symbol at link time. The
// prototypes have to be visible, which is why GL_GLEXT_PROTOTYPES is defined before the SDL header
// is included; without them a newer function such as glGenSamplers could be unknown here. inline
// lets many source files include the header and still share one pointer.
#define MORVANE_GL_DECLARE(name) inline decltype(&::gl##name) name = nullptr;
// Expands the list inside the namespace, so short names such as Clear, Enable or Viewport become
// GL::Clear and so on, and stay apart from methods of the same name like Painter::Clear. The
// helper macro is undefined right after, while the list itself stays defined and can be expanded
// again with another X, for instance to go through the same names at run time. Calling a pointer
// that is still null is undefined behaviour and nothing here checks for it, so code that draws has
// to come after the loading.
MORVANE_GL_FUNCTIONS(MORVANE_GL_DECLARE)
#undef MORVANE_GL_DECLARE

/// Throws when the driver lacks one.
void Load();

/// Else the processor has to draw, and is to get less to do.
bool HasCard();

/// Each shader in pieces that are read as one. Throws what the driver says against them.
unsigned BuildProgram(
    std::initializer_list<const char*> vertexShader, std::initializer_list<const char*> fragmentShader);

}
