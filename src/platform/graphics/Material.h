// A shader with its values. Renderers share materials; what one writes through its own copy stays with it.
#pragma once

#include "graphics/Shader.h"
#include "graphics/Texture.h"

namespace engine {

class Material {
 public:
  explicit Material(ShaderPtr shader, std::string name = "");
  // A shader by its file name.
  explicit Material(std::string_view shader, std::string name = "");
  // A copy belongs to nobody yet.
  Material(const Material& other);
  Material& operator=(const Material&) = delete;

  std::string name;

  const ShaderPtr& GetShader() const { return shader_; }
  void SetShader(ShaderPtr shader);
  int Queue() const { return queue_ >= 0 ? queue_ : shader_ ? shader_->Queue() : 2000; }
  void SetQueue(int queue) { queue_ = queue; }  // -1: as the shader says
  DrawState State() const { return state_ ? *state_ : shader_ ? shader_->State() : DrawState(); }
  void SetState(DrawState state) {
    state_ = state;
    look_ = 0;
  }

  // Whether the shader knows a value of this name.
  bool Has(Name value) const { return shader_ && shader_->FindValue(value); }

  // Unset values read as the shader's first ones.
  float GetFloat(Name value) const { return GetVector(value).x; }
  Vec4 GetVector(Name value) const;
  Color GetColor(Name value = kColor) const;
  TexturePtr GetTexture(Name value = kMainTexture) const;
  Vec2 GetTextureScale(Name value = kMainTexture) const;
  Vec2 GetTextureOffset(Name value = kMainTexture) const;

  void SetFloat(Name value, float number) { SetVector(value, Vec4(number, 0, 0, 0)); }
  void SetVector(Name value, Vec4 vector);
  void SetVector(Name value, Vec3 vector) { SetVector(value, Vec4(vector, 0)); }
  void SetColor(Name value, Color color) { SetVector(value, color.AsVec4()); }
  void SetColor(Color color) { SetColor(kColor, color); }
  void SetTexture(Name value, TexturePtr texture);
  void SetTexture(TexturePtr texture) { SetTexture(kMainTexture, std::move(texture)); }
  void SetTextureScale(Name value, Vec2 scale);
  void SetTextureOffset(Name value, Vec2 offset);
  void SetTextureScale(Vec2 scale) { SetTextureScale(kMainTexture, scale); }
  void SetTextureOffset(Vec2 offset) { SetTextureOffset(kMainTexture, offset); }

  // Values for all shaders; a material's own value of the same name goes first. They stay until overwritten.
  static void SetGlobalFloat(Name value, float number) { SetGlobalVector(value, Vec4(number, 0, 0, 0)); }
  static void SetGlobalVector(Name value, Vec4 vector);
  static void SetGlobalVector(Name value, Vec3 vector) { SetGlobalVector(value, Vec4(vector, 0)); }
  static void SetGlobalColor(Name value, Color color) { SetGlobalVector(value, color.AsVec4()); }
  static void SetGlobalMatrix(Name value, const Mat4& matrix);
  static void SetGlobalTexture(Name value, TexturePtr texture);
  static float GetGlobalFloat(Name value) { return GetGlobalVector(value).x; }
  static Vec4 GetGlobalVector(Name value);
  static Color GetGlobalColor(Name value);
  static TexturePtr GetGlobalTexture(Name value);

  // For the renderer.
  struct Number {
    Name name;
    Vec4 value;
    bool operator==(const Number&) const = default;
  };
  struct Picture {
    Name name;
    TexturePtr texture;
    Vec4 place{1, 1, 0, 0};  // scale, offset
    bool operator==(const Picture&) const = default;
  };
  const Number* FindNumber(Name value) const;
  const Picture* FindPicture(Name value) const;
  static const Vec4* FindGlobalVector(Name value);
  static const Mat4* FindGlobalMatrix(Name value);
  // Both would draw the same but for the values of instances, so meshes with them can be drawn together.
  bool LooksLike(const Material& other) const { return Look() == other.Look(); }
  uint64_t Look() const { return look_ ? look_ : look_ = HashLook(); }
  // The number of the renderer whose own copy this is: it alone writes to it without copying first.
  uint64_t owner = 0;

  static const Name kColor, kMainTexture;

 private:
  Picture& PictureOf(Name value);
  uint64_t HashLook() const;
  void Changed(Name value, bool isPlace);

  ShaderPtr shader_;
  int queue_ = -1;
  std::optional<DrawState> state_;
  std::vector<Number> numbers_;
  std::vector<Picture> pictures_;
  mutable uint64_t look_ = 0;  // 0: to be worked out anew
};

using MaterialPtr = std::shared_ptr<Material>;

}  // namespace engine
