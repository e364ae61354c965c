/*
 * Packs each copy into rows of four floats: its matrix columns, then the values its shader asks
 * for. Add collects them, Send uploads all at once, and Feed points the bound mesh at one run of
 * copies. Such a run must share one shader, as the number of values sets the stride.
 */
#include "graphics/card/InstanceStream.h"

#include "graphics/card/Gl.h"

namespace engine {

InstanceStream& InstanceStream::Instance() {
  static InstanceStream stream;
  return stream;
}

void InstanceStream::Add(const DrawItem& item) {
  const Material& material = *item.material;
  for (int column = 0; column < 4; ++column) rows_.push_back(item.matrix[column]);
  for (const Shader::InstanceValue& value : material.GetShader()->InstanceValues()) {
    rows_.push_back(value.isPlace ? Vec4(material.GetTextureScale(value.name), material.GetTextureOffset(value.name))
                                  : material.GetVector(value.name));
  }
}

void InstanceStream::Send() {
  if (rows_.empty()) return;
  if (!buffer_) glGenBuffers(1, &buffer_);
  glBindBuffer(GL_ARRAY_BUFFER, buffer_);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(Bytes()), rows_.data(), GL_STREAM_DRAW);
}

void InstanceStream::Feed(size_t first, const Shader& shader) const {
  const size_t rows = kFirstValuePlace - kMatrixPlace + shader.InstanceValues().size();
  glBindBuffer(GL_ARRAY_BUFFER, buffer_);
  for (size_t row = 0; row < rows; ++row) {
    const GLuint place = kMatrixPlace + GLuint(row);
    glEnableVertexAttribArray(place);
    glVertexAttribDivisor(place, 1);
    // With two values a copy has 6 rows, a stride of 96 bytes. first counts rows, not copies.
    glVertexAttribPointer(place, 4, GL_FLOAT, GL_FALSE, GLsizei(rows * sizeof(Vec4)),
                          reinterpret_cast<const void*>((first + row) * sizeof(Vec4)));
  }
}

}  // namespace engine
