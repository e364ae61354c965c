/*
 * Gathers the triangles of many draws in two vectors and uploads them in one go. Corners are
 * stored in world space, so items with different matrices fit into one call. The order is Clear,
 * Add, Send, Draw, and IndexCount before and after an Add gives the range for Draw.
 */
#include "graphics/card/CornerStream.h"

#include "graphics/card/CardValues.h"
#include "graphics/card/Gl.h"

namespace engine {

CornerStream& CornerStream::Instance() {
  static CornerStream stream;
  return stream;
}

void CornerStream::Clear() {
  corners_.clear();
  indices_.clear();
}

void CornerStream::Add(const DrawItem& item) {
  const Mesh& mesh = *item.mesh;
  const size_t firstCorner = corners_.size(), count = mesh.positions.size();
  // A channel counts only with one value for each position. Otherwise a default fills its place,
  // so that every corner has the same layout.
  const bool hasUv = mesh.uv.size() == count, hasUv2 = mesh.uv2.size() == count, hasColor = mesh.colors.size() == count;
  const Vec3 x(item.matrix[0]), y(item.matrix[1]), z(item.matrix[2]), place(item.matrix[3]);
  corners_.resize(firstCorner + count);
  for (size_t i = 0; i < count; ++i) {
    Corner& corner = corners_[firstCorner + i];
    const Vec3 p = mesh.positions[i];
    corner.position = x * p.x + y * p.y + z * p.z + place;
    corner.uv = hasUv ? mesh.uv[i] : Vec2(0);
    corner.uv2 = hasUv2 ? mesh.uv2[i] : Vec4(0);
    corner.color = InBytes(hasColor ? mesh.colors[i] : Color());
  }
  const std::vector<uint32_t>& part = mesh.submeshes[item.submesh];
  const bool mirrored = IsMirrored(item.matrix);
  // One or two indices left over at the end make no triangle and are ignored.
  for (size_t i = 0; i + 2 < part.size(); i += 3) {
    // A mirroring matrix turns the winding round, and culling would hide the wrong side. Swapping
    // two corners makes up for it: 0, 1, 2 becomes 0, 2, 1.
    const std::array<uint32_t, 3> triangle = {part[i], part[mirrored ? i + 2 : i + 1], part[mirrored ? i + 1 : i + 2]};
    // Checked before firstCorner is added, since afterwards a wrong index could hit a corner of
    // another mesh.
    if (std::ranges::any_of(triangle, [&](uint32_t corner) { return corner >= count; })) continue;
    for (const uint32_t corner : triangle) indices_.push_back(uint32_t(firstCorner) + corner);
  }
}

void CornerStream::Add(std::span<const Quad> quads) {
  for (const Quad& quad : quads) {
    const auto first = uint32_t(corners_.size());
    const std::array<uint8_t, 4> color = InBytes(quad.color);
    corners_.push_back({quad.corners[0], quad.uvMin, quad.values, color});
    corners_.push_back({quad.corners[1], {quad.uvMin.x, quad.uvMax.y}, quad.values, color});
    corners_.push_back({quad.corners[2], quad.uvMax, quad.values, color});
    corners_.push_back({quad.corners[3], {quad.uvMax.x, quad.uvMin.y}, quad.values, color});
    // Two triangles that share the diagonal from corner 0 to corner 2.
    for (const uint32_t corner : {0, 1, 2, 0, 2, 3}) indices_.push_back(first + corner);
  }
}

void CornerStream::Send() {
  if (indices_.empty()) return;
  if (!array_) {
    glGenVertexArrays(1, &array_);
    glGenBuffers(1, &cornerBuffer_);
    glGenBuffers(1, &indexBuffer_);
    glBindVertexArray(array_);
    glBindBuffer(GL_ARRAY_BUFFER, cornerBuffer_);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer_);
    const auto channel = [](GLuint place, GLint size, GLenum type, size_t offset) {
      glEnableVertexAttribArray(place);
      // Bytes are normalised, so a colour part of 255 reaches the shader as 1.
      glVertexAttribPointer(place, size, type, type == GL_UNSIGNED_BYTE, sizeof(Corner),
                            reinterpret_cast<const void*>(offset));
    };
    channel(0, 3, GL_FLOAT, offsetof(Corner, position));
    channel(3, 2, GL_FLOAT, offsetof(Corner, uv));
    channel(4, 4, GL_FLOAT, offsetof(Corner, uv2));
    channel(5, 4, GL_UNSIGNED_BYTE, offsetof(Corner, color));
  }
  glBindVertexArray(array_);
  // The vertex array remembers the layout and the index buffer, but not this binding, so it is
  // renewed before each upload.
  glBindBuffer(GL_ARRAY_BUFFER, cornerBuffer_);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(corners_.size() * sizeof(Corner)), corners_.data(), GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices_.size() * sizeof(uint32_t)), indices_.data(),
               GL_STREAM_DRAW);
}

void CornerStream::Draw(size_t first, size_t end) const {
  if (end <= first) return;
  glBindVertexArray(array_);
  // The offset counts bytes: first = 6 starts at byte 24.
  glDrawElements(GL_TRIANGLES, GLsizei(end - first), GL_UNSIGNED_INT,
                 reinterpret_cast<const void*>(first * sizeof(uint32_t)));
}

}  // namespace engine
