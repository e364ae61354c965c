// A shader as the graphics card runs it. Remembers the values it was last given, so that only changes are sent.
#pragma once

#include "graphics/Material.h"

namespace engine {

struct View;
struct ClipRect;

class ShaderProgram {
 public:
  // None, with the compiler's words as error lines, when a stage does not compile.
  static std::unique_ptr<ShaderProgram> Compile(const std::string& vertex, const std::string& fragment,
                                                const Shader& shader);
  ~ShaderProgram();

  void Use() const;
  void SetView(const View& view);
  void SetMaterial(const Material& material);
  void SetObject(const Mat4& matrix, const ClipRect& clip, float opacity);

 private:
  ShaderProgram() = default;

  struct Number {
    Name name;
    int location;
    int parts;  // 1 to 4 floats; 0: a whole number
    Vec4 initial, sent;
    bool isPlace;  // the scale and offset of the texture `name`
    bool everSent = false;
  };
  struct Matrix {
    Name name;
    int location;
  };
  struct Picture {
    Name name;
    int unit;
    Texture::Shape shape;
    TexturePtr initial;
  };
  void FindUniforms(const std::vector<Shader::Value>& values);
  void AddNumbers(const std::string& uniform, int size, int parts, const std::vector<Shader::Value>& values);
  void Send(Number& number, const Vec4& value);

  uint32_t program_ = 0;
  int model_ = -1, view_ = -1, projection_ = -1, normals_ = -1, eye_ = -1, screen_ = -1;
  std::array<int, 4> clip_{-1, -1, -1, -1};
  int opacity_ = -1;
  float sentOpacity_ = NAN;
  std::array<float, 4> sentClip_{NAN, NAN, NAN, NAN};
  std::vector<Number> numbers_;
  std::vector<Matrix> matrices_;
  std::vector<Picture> pictures_;
};

}  // namespace engine
