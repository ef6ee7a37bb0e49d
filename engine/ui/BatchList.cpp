#include "engine/ui/BatchList.h"

#include <GLES3/gl3.h>

#include "engine/draw/CameraPass.h"
#include "engine/draw/Material.h"
#include "engine/draw/Program.h"
#include "engine/draw/RenderTexture.h"

namespace engine {
namespace {

/// The software renderer cuts longer draws at a triangle, and then no longer sees that two of them make a rectangle.
constexpr std::size_t kMostIndicesADraw = 170 * 6;

/// How much larger the viewport is than the target, which only cuts it out. What reaches over the target's edge needs
/// no clipping then; the software renderer would draw the whole batch around it at half the speed. With an odd number
/// the target begins on a whole pixel, also when its size is odd. A GPU clips at no cost, and silently cuts a viewport
/// to the largest that it allows.
int ViewportScale() { return Device::Get().IsSoftware() ? 3 : 1; }

const void* BufferOffset(std::size_t bytes) { return reinterpret_cast<const void*>(bytes); }

void DescribeVertices() {
  using Vertex = BatchList::Vertex;
  GLuint location = 0;
  const auto describe = [&](GLint count, GLenum type, std::size_t offset) {
    glEnableVertexAttribArray(location);
    glVertexAttribPointer(location++, count, type, type != GL_FLOAT, sizeof(Vertex), BufferOffset(offset));
  };
  describe(4, GL_FLOAT, offsetof(Vertex, position));
  describe(2, GL_FLOAT, offsetof(Vertex, uv));
  describe(4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
  describe(4, GL_UNSIGNED_BYTE, offsetof(Vertex, secondColor));
  describe(4, GL_FLOAT, offsetof(Vertex, parameters));
}

template <class T>
void Fill(GLenum kind, GLuint buffer, const std::vector<T>& content) {
  glBindBuffer(kind, buffer);
  glBufferData(kind, static_cast<GLsizeiptr>(content.size() * sizeof(T)), content.data(), GL_STREAM_DRAW);
}

void UseViewport(const RenderTexture& target, int scale) {
  const int width = target.Width() * scale, height = target.Height() * scale;
  glViewport((target.Width() - width) / 2, (target.Height() - height) / 2, width, height);
}

void DrawTriangles(std::size_t firstIndex, std::size_t count) {
  for (std::size_t done = 0; done < count; done += kMostIndicesADraw)
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(std::min(count - done, kMostIndicesADraw)), GL_UNSIGNED_INT,
                   BufferOffset((firstIndex + done) * sizeof(std::uint32_t)));
  ++Device::Counted().canvasBatches;
}

}  // namespace

void BatchList::Clear() {
  vertices_.clear();
  batches_.clear();
}

void BatchList::Add(const Kind& kind, PixelBox bounds, PixelBox clip, std::span<const Vertex> vertices,
                    std::span<const std::uint32_t> indices) {
  // The earliest batch within reach is the best: it leaves the most room for what will lie on top of this piece.
  const PixelBox shown = bounds.Within(clip);
  Batch* joined = nullptr;
  for (auto batch = batches_.rbegin(); batch != batches_.rend(); ++batch) {
    if (batch->kind == kind && bounds.Within(batch->clip) == shown) joined = &*batch;
    if (batch->Overlaps(shown)) break;
  }

  Batch& batch = joined ? *joined : Append(kind, clip, shown);
  batch.extent = batch.extent.With(shown);
  batch.covered.push_back(shown);
  const auto firstVertex = static_cast<std::uint32_t>(vertices_.size());
  const auto viewportScale = static_cast<float>(ViewportScale());
  for (const std::uint32_t index : indices) batch.indices.push_back(firstVertex + index);
  for (Vertex vertex : vertices) {
    vertex.position.x /= viewportScale;
    vertex.position.y /= viewportScale;
    vertices_.push_back(vertex);
  }
}

void BatchList::Add(const SlotDraw& slot, PixelBox clip) {
  Batch& batch = Append({}, clip, clip);
  batch.slot = &slot;
  batch.covered.push_back(clip);
}

void BatchList::Draw(RenderTexture& target, const View& view, float pixelsPerUnit) {
  if (batches_.empty()) return;
  target.BeginDrawing();
  Upload();
  std::size_t firstIndex = 0;
  for (const Batch& batch : batches_) {
    Device::Get().ClipTo(batch.clip);
    if (batch.slot) {
      UseViewport(target, 1);
      batch.slot->Draw(view);
      glBindVertexArray(vertexArray_);
    } else if (Prepare(batch.kind, target.DrawsWithDepth(), pixelsPerUnit)) {
      UseViewport(target, ViewportScale());
      DrawTriangles(firstIndex, batch.indices.size());
    }
    firstIndex += batch.indices.size();
  }
  glBindVertexArray(0);
  UseViewport(target, 1);
}

bool BatchList::Batch::Overlaps(const PixelBox& box) const {
  if (!extent.Overlaps(box)) return false;
  // What lies under a piece was mostly added just before it.
  return std::any_of(covered.rbegin(), covered.rend(), [&](const PixelBox& piece) { return piece.Overlaps(box); });
}

BatchList::Batch& BatchList::Append(const Kind& kind, PixelBox clip, PixelBox shown) {
  return batches_.emplace_back(Batch{.kind = kind, .clip = clip, .extent = shown});
}

void BatchList::Upload() {
  indices_.clear();
  for (const Batch& batch : batches_) indices_.insert(indices_.end(), batch.indices.begin(), batch.indices.end());
  if (!vertexArray_) {
    vertexArray_.Make();
    vertexBuffer_.Make();
    indexBuffer_.Make();
  }
  glBindVertexArray(vertexArray_);
  Fill(GL_ARRAY_BUFFER, vertexBuffer_, vertices_);
  Fill(GL_ELEMENT_ARRAY_BUFFER, indexBuffer_, indices_);
  DescribeVertices();
}

bool BatchList::Prepare(const Kind& kind, bool testsDepth, float pixelsPerUnit) {
  Program* program = kind.material->Use(kind.maskSheet ? "MASKED" : "");
  if (!program) return false;
  program->Set("pixelsPerUnit", pixelsPerUnit);
  if (kind.texture) {
    kind.texture->Bind(Device::kPictureUnit, kind.sampling);
    program->Set("_MainTex", Device::kPictureUnit);
  }
  if (kind.maskSheet) {
    kind.maskSheet->Bind(Device::kMaskUnit, Sampling::Bilinear);
    program->Set("maskSheet", Device::kMaskUnit);
  }
  DrawState state = DrawState::Flat(kind.blend);
  if (testsDepth) state.depthTest = DepthTest::Visible;
  Device::Get().Apply(state);
  return true;
}

}  // namespace engine
