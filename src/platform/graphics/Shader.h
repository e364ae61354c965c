// How a surface is drawn: a file below assets/shaders in the GLSL of OpenGL ES 3.0.
//
// A file has a part for both stages, then "#vertex" and "#fragment"; `#include "noise"` puts another file there.
// Lines of their own say how it mixes with the picture:
//   #blend none | alpha | premultiplied | add      #depth write | read | off      #cull back | front | none
//   #queue 3000 (2000 for what hides things, 3000 for what is mixed, unless this says otherwise)
//   #batch (the vertex stage uses the model's matrix for positions only, so small meshes may be drawn together)
//   #instanced (copies of a mesh are drawn together; `#include "instance"` in the vertex stage says all that is needed)
// Values that materials set are uniforms; a comment behind one gives its first value:
//   uniform vec4 _Color; // = 1 1 1 1              uniform sampler2D _MainTex; // = white, black or clear
// In the vertex stage of an instanced shader, up to four values may differ between the materials of one call:
//   each float _Thrust; // = 1
// Corners: vec3 position, normal; vec4 tangent, uv2, color; vec2 uv.
// The renderer sets, where a shader declares them: mat4 modelMatrix, viewMatrix, projectionMatrix; mat3 uNorm (turns
// normals); vec3 uEye (camera), uSun (direction to the sun), uSunCol, uTop, uBottom (ambient light from above and
// below), uRimDir, uRimCol; float uTime (seconds since the scene was loaded); vec2 uScreen (pixels of the picture);
// float _Opacity (of the object, with all above it);
// vec4 _MainTex_ST (scale and offset of any texture, here of _MainTex).
// DETAIL is 200 on simple devices, else 300.
#pragma once

#include "base/Math.h"
#include "base/Name.h"

namespace engine {

class ShaderProgram;

enum class Blend { none, alpha, premultiplied, add };
enum class Depth { write, read, off };
enum class Cull { back, front, none };

struct DrawState {
  Blend blend = Blend::none;
  Depth depth = Depth::write;
  Cull cull = Cull::back;
  bool operator==(const DrawState&) const = default;
};

class Shader {
 public:
  static constexpr size_t kMostInstanceValues = 4;

  enum class Kind { number, vector, matrix, texture, cube };
  struct Value {
    Name name;
    Kind kind;
    Vec4 initial{0};
    std::string texture;  // "white", "black" or "clear"
  };

  // Shared by all who ask, for the life of the process; none (and an error line) when there is no such file.
  static std::shared_ptr<Shader> Find(std::string_view name);
  // From a text instead of a file.
  static std::shared_ptr<Shader> Make(std::string name, std::string_view text);
  ~Shader();

  const std::string& GetName() const { return name_; }
  const DrawState& State() const { return state_; }
  int Queue() const { return queue_; }
  bool MayBatch() const { return batch_; }
  bool IsInstanced() const { return instanced_; }
  // What may differ between its instances. The scale and offset of a texture bear the texture's name here.
  struct InstanceValue {
    Name name;
    std::string variable;
    bool isPlace;
  };
  const std::vector<InstanceValue>& InstanceValues() const { return instanceValues_; }
  bool IsInstanceValue(Name name, bool isPlace) const;
  uint16_t Number() const { return number_; }  // in the order of their making
  const std::vector<Value>& Values() const { return values_; }
  const Value* FindValue(Name name) const;

  // For the renderer: compiled at first use for the present shader detail; none when it has errors.
  ShaderProgram* Program();

 private:
  Shader() = default;
  void Read(std::string_view text);
  void ReadUniform(std::string_view line);
  void ReadInstanceValue(std::string_view declaration);

  std::string name_;
  std::string both_, vertex_, fragment_;
  DrawState state_;
  int queue_ = 0;
  bool batch_ = false, instanced_ = false;
  uint16_t number_ = 0;
  std::vector<InstanceValue> instanceValues_;
  std::vector<Value> values_;
  std::map<int, std::unique_ptr<ShaderProgram>> programs_;  // by shader detail
};

using ShaderPtr = std::shared_ptr<Shader>;

}  // namespace engine
