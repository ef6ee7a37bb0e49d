#include "engine/draw/Program.h"

#include <GLES3/gl3.h>

#include <stdexcept>
#include <utility>

namespace engine {
namespace {

constexpr GLsizei kLongestComplaint = 1024;

bool isCompilerLoaded = false;

/// Compiles one stage into `program` and returns the compiler's complaint, if it has one.
std::string AttachStage(GLuint program, GLenum kind, const std::string& source) {
  const char* pieces[] = {"#version 300 es\nprecision highp float;\nprecision highp int;\n",
                          kind == GL_VERTEX_SHADER ? "#define VERTEX\n" : "#define FRAGMENT\n", source.c_str()};
  const GLuint stage = glCreateShader(kind);
  glShaderSource(stage, std::size(pieces), pieces, nullptr);
  glCompileShader(stage);
  char complaint[kLongestComplaint] = "";
  glGetShaderInfoLog(stage, kLongestComplaint, nullptr, complaint);
  glAttachShader(program, stage);
  glDeleteShader(stage);
  return complaint;
}

}  // namespace

Program::Program(const std::string& source) : source_(source) { Compile(); }

void Program::Compile() {
  isCompilerLoaded = true;
  locations_.clear();
  id_.Make();
  std::string complaints = AttachStage(id_, GL_VERTEX_SHADER, source_);
  complaints += AttachStage(id_, GL_FRAGMENT_SHADER, source_);
  glLinkProgram(id_);
  GLint linked = GL_FALSE;
  glGetProgramiv(id_, GL_LINK_STATUS, &linked);
  if (linked) {
    readsTime_ = Location("time") >= 0;
    return;
  }

  char complaint[kLongestComplaint] = "";
  glGetProgramInfoLog(id_, kLongestComplaint, nullptr, complaint);
  id_.Delete();
  throw std::runtime_error(complaints + complaint);
}

void Program::ReleaseCompiler() {
  if (std::exchange(isCompilerLoaded, false)) glReleaseShaderCompiler();
}

void Program::Use() {
  if (!id_) Compile();
  glUseProgram(id_);
}

int Program::Location(std::string_view name) {
  if (const auto known = locations_.find(name); known != locations_.end()) return known->second;
  const std::string key(name);
  return locations_[key] = glGetUniformLocation(id_, key.c_str());
}

void Program::Set(std::string_view name, int value) { glUniform1i(Location(name), value); }
void Program::Set(std::string_view name, float value) { glUniform1f(Location(name), value); }
void Program::Set(std::string_view name, Vec2 value) { glUniform2fv(Location(name), 1, &value.x); }
void Program::Set(std::string_view name, Vec3 value) { glUniform3fv(Location(name), 1, &value.x); }
void Program::Set(std::string_view name, Vec4 value) { glUniform4fv(Location(name), 1, &value.x); }

void Program::Set(std::string_view name, const Mat4& value) {
  glUniformMatrix4fv(Location(name), 1, GL_FALSE, &value[0].x);
}

}  // namespace engine
