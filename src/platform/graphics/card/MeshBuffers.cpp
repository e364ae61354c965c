/*
 * Keeps a mesh on the card as one buffer of corners and one of indices. Of makes the buffers at
 * first use, stores them with the mesh and sends the data again when the mesh has a new version.
 * Bind then selects them and supplies constants for absent channels, and Draw draws one submesh,
 * in several copies if asked. Draw relies on the Bind before it.
 */
#include "graphics/card/MeshBuffers.h"

#include "graphics/DrawCounts.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/card/Gl.h"

namespace engine {
namespace {

// In the order of the places that ShaderProgram gives them: position, normal, tangent, uv, uv2, color.
constexpr std::array<Vec4, 6> kMissingChannel = {Vec4(0), Vec4(0, 0, -1, 0), Vec4(1, 0, 0, 1),
                                                 Vec4(0), Vec4(0),           Vec4(1)};

}  // namespace

MeshOnCard::MeshOnCard() = default;
// Copies nothing on purpose: the new mesh gets buffers of its own when Of first sees it, instead
// of sharing some that either mesh could overwrite.
MeshOnCard::MeshOnCard(const MeshOnCard&) {}
MeshOnCard::~MeshOnCard() = default;

MeshBuffers::MeshBuffers() {
  glGenVertexArrays(1, &corners_);
  glGenBuffers(1, &channels_);
  glGenBuffers(1, &indices_);
}

MeshBuffers::~MeshBuffers() {
  GraphicsDevice::DropCorners(corners_);
  GraphicsDevice::DropBuffer(channels_);
  GraphicsDevice::DropBuffer(indices_);
}

MeshBuffers& MeshBuffers::Of(const Mesh& mesh) {
  auto& buffers = mesh.onCard.buffers;
  if (!buffers) buffers = std::make_unique<MeshBuffers>();
  if (buffers->version_ != mesh.Version()) buffers->Send(mesh);
  return *buffers;
}

void MeshBuffers::Send(const Mesh& mesh) {
  version_ = mesh.Version();
  const size_t count = mesh.positions.size();
  glBindVertexArray(corners_);
  glBindBuffer(GL_ARRAY_BUFFER, channels_);

  struct Channel {
    const void* data;
    size_t size;  // floats for a corner
    bool there;
  };
  // A channel needs one value for each position. For an empty mesh 0 == 0 would hold too, hence
  // the test of count.
  const std::array<Channel, 6> channels = {{{mesh.positions.data(), 3, count > 0},
                                            {mesh.normals.data(), 3, count && mesh.normals.size() == count},
                                            {mesh.tangents.data(), 4, count && mesh.tangents.size() == count},
                                            {mesh.uv.data(), 2, count && mesh.uv.size() == count},
                                            {mesh.uv2.data(), 4, count && mesh.uv2.size() == count},
                                            {mesh.colors.data(), 4, count && mesh.colors.size() == count}}};
  size_t floats = 0;  // of a whole corner
  for (const Channel& channel : channels) floats += channel.there ? channel.size : 0;
  // Corner by corner, so that the layout does not depend on their number: drivers prepare for each new layout.
  std::vector<float> corners(floats * count);
  // Where the current channel starts within a corner, in floats. With only positions and uv, a
  // corner has 5 floats, a stride of 20 bytes; uv starts at float 3, byte 12, and missing_ gets
  // bits 1, 2, 4 and 5.
  size_t at = 0;
  missing_ = 0;
  for (size_t i = 0; i < channels.size(); ++i) {
    const Channel& channel = channels[i];
    if (!channel.there) {
      missing_ |= 1 << i;
      // An earlier version of the mesh may have had this channel and left it enabled in the vertex
      // array.
      glDisableVertexAttribArray(GLuint(i));
      continue;
    }
    const auto* const from = static_cast<const float*>(channel.data);
    for (size_t corner = 0; corner < count; ++corner)
      std::copy_n(from + corner * channel.size, channel.size, &corners[corner * floats + at]);
    glEnableVertexAttribArray(GLuint(i));
    glVertexAttribPointer(GLuint(i), GLint(channel.size), GL_FLOAT, GL_FALSE, GLsizei(floats * sizeof(float)),
                          reinterpret_cast<const void*>(at * sizeof(float)));
    at += channel.size;
  }
  const size_t total = corners.size() * sizeof(float);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(total), corners.data(), GL_DYNAMIC_DRAW);

  size_t indexCount = 0;
  for (const auto& part : mesh.submeshes) indexCount += part.size();
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices_);
  // Only reserves the room; the loop below fills it part by part, since each submesh has a vector
  // of its own.
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indexCount * sizeof(uint32_t)), nullptr, GL_DYNAMIC_DRAW);
  DrawCounts::Running().bytesUploaded += total + indexCount * sizeof(uint32_t);
  parts_.clear();
  size_t first = 0;
  for (const auto& part : mesh.submeshes) {
    // A corner that does not exist would read foreign memory on some cards.
    const bool sound = std::ranges::all_of(part, [&](uint32_t corner) { return corner < count; });
    // A part with a wrong index keeps its place but counts 0 indices, so Draw skips it and the
    // parts behind it stay where they are expected.
    parts_.emplace_back(first, sound ? part.size() : 0);
    glBufferSubData(GL_ELEMENT_ARRAY_BUFFER, GLintptr(first * sizeof(uint32_t)),
                    GLsizeiptr(part.size() * sizeof(uint32_t)), part.data());
    first += part.size();
  }
}

void MeshBuffers::Bind() const {
  glBindVertexArray(corners_);
  for (size_t i = 0; i < kMissingChannel.size(); ++i) {
    // These constants belong to the context, not to the vertex array, so setting them once in Send
    // would not do.
    if (missing_ & 1 << i) glVertexAttrib4fv(GLuint(i), &kMissingChannel[i][0]);
  }
}

void MeshBuffers::Draw(size_t submesh, size_t copies) const {
  // More materials than submeshes do no harm here: a part that does not exist draws nothing.
  if (submesh >= parts_.size() || !parts_[submesh].second) return;
  const auto [first, count] = parts_[submesh];
  glDrawElementsInstanced(GL_TRIANGLES, GLsizei(count), GL_UNSIGNED_INT,
                          reinterpret_cast<const void*>(first * sizeof(uint32_t)), GLsizei(copies));
}

}  // namespace engine
