#include "engine/draw/DeviceName.h"

#include <GLES3/gl3.h>

namespace engine {

unsigned DeviceName::Make() {
  GLuint name = 0;
  switch (kind_) {
    case Kind::Texture: glGenTextures(1, &name); break;
    case Kind::Framebuffer: glGenFramebuffers(1, &name); break;
    case Kind::Renderbuffer: glGenRenderbuffers(1, &name); break;
    case Kind::Buffer: glGenBuffers(1, &name); break;
    case Kind::VertexArray: glGenVertexArrays(1, &name); break;
    case Kind::Program: name = glCreateProgram(); break;
  }
  Take(name);
  return name;
}

void DeviceName::Take(unsigned name) {
  if (name != *this) Delete();
  name_ = name;
  context_ = currentContext;
}

void DeviceName::Delete() {
  const GLuint name = *this;
  name_ = 0;
  if (name == 0) return;
  switch (kind_) {
    case Kind::Texture: return glDeleteTextures(1, &name);
    case Kind::Framebuffer: return glDeleteFramebuffers(1, &name);
    case Kind::Renderbuffer: return glDeleteRenderbuffers(1, &name);
    case Kind::Buffer: return glDeleteBuffers(1, &name);
    case Kind::VertexArray: return glDeleteVertexArrays(1, &name);
    case Kind::Program: return glDeleteProgram(name);
  }
}

}  // namespace engine
