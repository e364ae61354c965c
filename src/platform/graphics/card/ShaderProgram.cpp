/*
 * Builds a program for the graphics card from vertex and fragment text and feeds its uniforms.
 * Compile links the two stages, then sorts the uniforms that the card reports into fixed places,
 * matrices, textures and numbers. The setters write to whichever program is in use, so Use must
 * come before SetView, SetMaterial and SetObject. Numbers, opacity and clip edges are compared
 * with the values last sent and skipped when equal; matrices, the eye and the screen size are sent
 * at each call.
 */
#include "graphics/card/ShaderProgram.h"

#include "base/Log.h"
#include "graphics/DrawCounts.h"
#include "graphics/DrawItem.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/card/CardValues.h"
#include "graphics/card/Gl.h"
#include "graphics/card/InstanceStream.h"

namespace engine {
namespace {

// The index of a name is the attribute location that Link gives it, so this order must agree with
// the corner data fed to the card: normal is 1, uv is 3.
constexpr std::array<const char*, 6> kCorners = {"position", "normal", "tangent", "uv", "uv2", "color"};

uint32_t CompileStage(const std::string& name, uint32_t kind, const std::string& text) {
  const uint32_t stage = glCreateShader(kind);
  const char* start = text.c_str();
  glShaderSource(stage, 1, &start, nullptr);
  glCompileShader(stage);
  GLint works = 0;
  glGetShaderiv(stage, GL_COMPILE_STATUS, &works);
  if (works) return stage;
  // Room for 1999 characters and the closing zero; a longer log is cut.
  std::array<char, 2000> words{};
  glGetShaderInfoLog(stage, GLsizei(words.size()), nullptr, words.data());
  Log::Error(
      fmt::format("shader {} ({} stage): {}", name, kind == GL_VERTEX_SHADER ? "vertex" : "fragment", words.data()));
  glDeleteShader(stage);
  return 0;
}

// 0, with the compiler's words in the log, when it has errors.
uint32_t Link(const Shader& shader, const std::string& vertex, const std::string& fragment) {
  const std::string& name = shader.GetName();
  const uint32_t first = CompileStage(name, GL_VERTEX_SHADER, vertex);
  // The fragment stage is tried only when the vertex stage compiled. If that one failed, the
  // deletion below gets 0, which GL ignores.
  const uint32_t second = first ? CompileStage(name, GL_FRAGMENT_SHADER, fragment) : 0;
  if (!second) {
    glDeleteShader(first);
    return 0;
  }
  const uint32_t program = glCreateProgram();
  glAttachShader(program, first);
  glAttachShader(program, second);
  // Bound locations take effect at the next link, so this has to come before glLinkProgram.
  for (size_t i = 0; i < kCorners.size(); ++i) glBindAttribLocation(program, GLuint(i), kCorners[i]);
  if (shader.IsInstanced()) {
    glBindAttribLocation(program, InstanceStream::kMatrixPlace, "modelMatrix");
    // Instance values take consecutive locations in the order of InstanceValues: the third gets
    // kFirstValuePlace + 2.
    GLuint place = InstanceStream::kFirstValuePlace;
    for (const auto& value : shader.InstanceValues()) glBindAttribLocation(program, place++, value.variable.c_str());
  }
  glLinkProgram(program);
  // GL puts off the deletion of attached stages until the program itself goes, so they can be
  // given up here whether the link worked or not.
  glDeleteShader(first);
  glDeleteShader(second);
  GLint works = 0;
  glGetProgramiv(program, GL_LINK_STATUS, &works);
  if (works) return program;
  std::array<char, 2000> words{};
  glGetProgramInfoLog(program, GLsizei(words.size()), nullptr, words.data());
  Log::Error(fmt::format("shader {}: {}", name, words.data()));
  glDeleteProgram(program);
  return 0;
}

// The result points into `values` and must not outlive that vector.
const Shader::Value* Declared(const std::vector<Shader::Value>& values, Name name) {
  const auto found = std::ranges::find(values, name, &Shader::Value::name);
  return found == values.end() ? nullptr : &*found;
}

// A texture that is undeclared, or declared with any other word, starts white.
TexturePtr FirstTexture(const Shader::Value* value) {
  if (value && value->texture == "black") return Texture::Black();
  if (value && value->texture == "clear") return Texture::Clear();
  return Texture::White();
}

// No shape means that the uniform is no picture; FindUniforms then hands it to AddNumbers.
std::optional<Texture::Shape> ShapeOf(GLenum type) {
  switch (type) {
    case GL_SAMPLER_2D:
      return Texture::Shape::flat;
    case GL_SAMPLER_CUBE:
      return Texture::Shape::cube;
    case GL_SAMPLER_2D_ARRAY:
      return Texture::Shape::layers;
    default:
      return std::nullopt;
  }
}

GLenum TargetOf(Texture::Shape shape) {
  switch (shape) {
    case Texture::Shape::cube:
      return GL_TEXTURE_CUBE_MAP;
    case Texture::Shape::layers:
      return GL_TEXTURE_2D_ARRAY;
    default:
      return GL_TEXTURE_2D;
  }
}

// Types not listed get 0, which makes Send pass a whole number.
int PartsOf(GLenum type) {
  switch (type) {
    case GL_FLOAT:
      return 1;
    case GL_FLOAT_VEC2:
      return 2;
    case GL_FLOAT_VEC3:
      return 3;
    case GL_FLOAT_VEC4:
      return 4;
    default:
      return 0;
  }
}

}  // namespace

std::unique_ptr<ShaderProgram> ShaderProgram::Compile(const std::string& vertex, const std::string& fragment,
                                                      const Shader& shader) {
  // Counts attempts, so shaders that fail to compile are included.
  ++DrawCounts::Running().shadersCompiled;
  const uint32_t program = Link(shader, vertex, fragment);
  if (!program) return nullptr;
  std::unique_ptr<ShaderProgram> made(new ShaderProgram());
  made->program_ = program;
  made->FindUniforms(shader.Values());
  return made;
}

void ShaderProgram::FindUniforms(const std::vector<Shader::Value>& values) {
  // Points from uniform names to the members that hold their locations. A name that the program
  // does not use leaves its member at -1, and the setters skip it.
  const std::map<std::string, int*> known = {
      {"modelMatrix", &model_}, {"viewMatrix", &view_},   {"projectionMatrix", &projection_},
      {"uNorm", &normals_},     {"uEye", &eye_},          {"uScreen", &screen_},
      {"_ClipMinX", &clip_[0]}, {"_ClipMaxX", &clip_[1]}, {"_ClipMinY", &clip_[2]},
      {"_ClipMaxY", &clip_[3]}, {"_Opacity", &opacity_}};
  // The glUniform1i for texture units below writes to the program in use.
  glUseProgram(program_);
  GLint count = 0;
  glGetProgramiv(program_, GL_ACTIVE_UNIFORMS, &count);
  for (GLint i = 0; i < count; ++i) {
    std::array<char, 200> text{};
    GLint size = 0;
    GLenum type = 0;
    glGetActiveUniform(program_, GLuint(i), GLsizei(text.size()), nullptr, &size, &type, text.data());
    const std::string uniform = text.data();
    const int location = glGetUniformLocation(program_, uniform.c_str());
    // Active uniforms without a location, such as members of uniform blocks, cannot be set one by
    // one.
    if (location < 0) continue;
    if (const auto found = known.find(uniform); found != known.end()) {
      *found->second = location;
    } else if (type == GL_FLOAT_MAT4) {
      matrices_.push_back({uniform, location});
    } else if (const auto shape = ShapeOf(type)) {
      // The unit is the picture's index in pictures_. The sampler is told once, here; SetMaterial
      // later binds textures to the same unit.
      const int unit = int(pictures_.size());
      glUniform1i(location, unit);
      pictures_.push_back({uniform, unit, *shape, FirstTexture(Declared(values, uniform))});
    } else {
      AddNumbers(uniform, size, PartsOf(type), values);
    }
  }
}

// One for each element of an array.
void ShaderProgram::AddNumbers(const std::string& uniform, int size, int parts,
                               const std::vector<Shader::Value>& values) {
  // A uniform "_MainTex_ST" is stored under the name "_MainTex", as it holds the scale and offset
  // of that texture. Its start value of (1, 1, 0, 0) is scale one, offset zero.
  constexpr std::string_view kPlace = "_ST";
  const bool isPlace = uniform.ends_with(kPlace);
  const std::string stem = uniform.substr(0, uniform.find('['));
  for (int i = 0; i < size; ++i) {
    // GL reports an array once, as "_Colors[0]" with its size. With size 3, the stem "_Colors"
    // yields "_Colors[0]", "_Colors[1]" and "_Colors[2]", each with its own location and last sent
    // value.
    const std::string element = uniform == stem ? uniform : fmt::format("{}[{}]", stem, i);
    const Name name = isPlace ? Name(uniform.substr(0, uniform.size() - kPlace.size())) : Name(element);
    const Shader::Value* const first = Declared(values, name);
    const Vec4 initial = isPlace ? Vec4(1, 1, 0, 0) : first ? first->initial : Vec4(0);
    numbers_.push_back({name, glGetUniformLocation(program_, element.c_str()), parts, initial, Vec4(0), isPlace});
  }
}

ShaderProgram::~ShaderProgram() {
  GraphicsDevice::DropProgram(program_);
}

void ShaderProgram::Use() const {
  glUseProgram(program_);
}

void ShaderProgram::SetView(const View& view) {
  if (view_ >= 0) glUniformMatrix4fv(view_, 1, GL_FALSE, &view.view[0][0]);
  if (projection_ >= 0) glUniformMatrix4fv(projection_, 1, GL_FALSE, &view.projection[0][0]);
  if (eye_ >= 0) glUniform3f(eye_, view.eye.x, view.eye.y, view.eye.z);
  if (screen_ >= 0) glUniform2f(screen_, float(view.width), float(view.height));
  for (const Matrix& matrix : matrices_) {
    // Global matrices are looked up anew for each view; one that nobody has set counts as the
    // identity.
    const Mat4* value = Material::FindGlobalMatrix(matrix.name);
    static const Mat4 kNone(1);
    glUniformMatrix4fv(matrix.location, 1, GL_FALSE, value ? &(*value)[0][0] : &kNone[0][0]);
  }
}

void ShaderProgram::Send(Number& number, const Vec4& value) {
  // `sent` starts as zeros, so without everSent a first value of zero would be taken for already
  // sent. Remembering works across changes of program because GL keeps uniform values with each
  // program.
  if (number.everSent && number.sent == value) return;
  number.everSent = true;
  number.sent = value;
  switch (number.parts) {
    case 0:
      // The fraction is cut off: 2.7 is sent as 2.
      glUniform1i(number.location, GLint(value.x));
      break;
    case 1:
      glUniform1f(number.location, value.x);
      break;
    case 2:
      glUniform2f(number.location, value.x, value.y);
      break;
    case 3:
      glUniform3f(number.location, value.x, value.y, value.z);
      break;
    default:
      glUniform4f(number.location, value.x, value.y, value.z, value.w);
  }
}

void ShaderProgram::SetMaterial(const Material& material) {
  for (Number& number : numbers_) {
    // A texture's scale and offset come from the material's own picture or stay at the start
    // value; globals are not asked. Other numbers fall back from the material to the global value,
    // then to the initial one.
    if (number.isPlace) {
      const Material::Picture* picture = material.FindPicture(number.name);
      Send(number, picture ? picture->place : number.initial);
    } else if (const Material::Number* own = material.FindNumber(number.name)) {
      Send(number, own->value);
    } else {
      const Vec4* global = Material::FindGlobalVector(number.name);
      Send(number, global ? *global : number.initial);
    }
  }
  for (const Picture& picture : pictures_) {
    const Material::Picture* own = material.FindPicture(picture.name);
    Texture* texture = own ? own->texture.get() : nullptr;
    // Holds a reference to the global texture until it is bound at the end of this round.
    TexturePtr global;
    if (!texture) {
      global = Material::GetGlobalTexture(picture.name);
      texture = global.get();
    }
    // A texture of the wrong shape cannot go to this sampler's target, so it is treated like a
    // missing one. The initial textures stand in for flat samplers only; cubes and layers get 0,
    // which unbinds the target.
    if (!texture || texture->GetShape() != picture.shape) {
      texture = picture.shape == Texture::Shape::flat ? picture.initial.get() : nullptr;
    }
    const uint32_t onCard = texture ? texture->CardTexture() : 0;  // may bind, so before the unit is chosen
    glActiveTexture(GL_TEXTURE0 + GLenum(picture.unit));
    glBindTexture(TargetOf(picture.shape), onCard);
  }
}

void ShaderProgram::SetObject(const Mat4& matrix, const ClipRect& clip, float opacity) {
  if (model_ >= 0) glUniformMatrix4fv(model_, 1, GL_FALSE, &matrix[0][0]);
  if (normals_ >= 0) {
    // The cofactors turn normals rightly under uneven scales too, and exist where an inverse does not.
    const Vec3 x(matrix[0]), y(matrix[1]), z(matrix[2]);
    // Cofactors are the inverse transpose times the determinant, so a mirroring matrix would turn
    // normals inwards without this sign. For a scale of (2, 1, 1) the columns give (1, 2, 2): the
    // normal (1, 1, 0) becomes (1, 2, 0), the right direction but not of length one.
    const float side = IsMirrored(matrix) ? -1.0f : 1.0f;
    const glm::mat3 normals(glm::cross(y, z) * side, glm::cross(z, x) * side, glm::cross(x, y) * side);
    glUniformMatrix3fv(normals_, 1, GL_FALSE, &normals[0][0]);
  }
  // sentOpacity_ starts as NAN, which equals nothing, so the first opacity is sent whatever it is.
  // The clip edges below rely on the same.
  if (opacity_ >= 0 && sentOpacity_ != opacity) {
    glUniform1f(opacity_, opacity);
    sentOpacity_ = opacity;
  }
  // The order must match the clip_ indices that FindUniforms assigns: minX, maxX, minY, maxY.
  const std::array<float, 4> values = {clip.minX, clip.maxX, clip.minY, clip.maxY};
  for (size_t i = 0; i < 4; ++i) {
    if (clip_[i] < 0 || sentClip_[i] == values[i]) continue;
    glUniform1f(clip_[i], values[i]);
    sentClip_[i] = values[i];
  }
}

}  // namespace engine
