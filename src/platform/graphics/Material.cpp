/*
 * Keeps a material's own values in two short lists that are searched from the front, and the
 * global values in one table for the process. Look sums up in a hash what decides whether two
 * materials can be drawn together. It is cached in look_, so whatever changes something that
 * counts has to set look_ back to 0.
 */
#include "graphics/Material.h"

#include <bit>

namespace engine {
namespace {

// Global values by name number: a shader finds its own without searching.
struct GlobalValue {
  // Says which of the fields below is valid; setting another kind leaves the old field in place
  // but out of reach.
  enum class Kind { none, vector, matrix, texture } kind = Kind::none;
  Vec4 vector{0};
  Mat4 matrix{1};
  TexturePtr texture;
};

std::vector<GlobalValue>& Globals() {
  static std::vector<GlobalValue> values;
  return values;
}

GlobalValue& GlobalFor(Name name) {
  auto& values = Globals();
  // Name 40 makes a table of 10 grow to 41. That moves the values, so pointers from
  // FindGlobalVector and FindGlobalMatrix last only until a new name is set.
  if (values.size() <= name.Id()) values.resize(name.Id() + 1);
  return values[name.Id()];
}

const GlobalValue* FindGlobal(Name name, GlobalValue::Kind kind) {
  const auto& values = Globals();
  // A value of another kind counts as missing.
  return name.Id() < values.size() && values[name.Id()].kind == kind ? &values[name.Id()] : nullptr;
}

Color AsColor(Vec4 vector) {
  return {vector.x, vector.y, vector.z, vector.w};
}

// Every bit of both numbers changes half the bits of the result.
uint64_t Stir(uint64_t hash, uint64_t more) {
  hash = (hash + 0x9E3779B97F4A7C15) * 0xD6E8FEB86659FD93 + more;
  hash = (hash ^ hash >> 30) * 0xBF58476D1CE4E5B9;
  hash = (hash ^ hash >> 27) * 0x94D049BB133111EB;
  return hash ^ hash >> 31;
}

uint64_t Stir(Name name, Vec4 value) {
  // Compares bits, not numbers: 0 and -0 give different looks, which costs a shared call but draws
  // nothing wrong.
  const auto halves = std::bit_cast<std::array<uint64_t, 2>>(value);
  return Stir(Stir(name.Id(), halves[0]), halves[1]);
}

}  // namespace

const Name Material::kColor("_Color");
const Name Material::kMainTexture("_MainTex");

Material::Material(ShaderPtr shader, std::string name) : name(std::move(name)), shader_(std::move(shader)) {}

Material::Material(std::string_view shader, std::string name) : Material(Shader::Find(shader), std::move(name)) {}

// The look and the owner are left out and start at 0, so the copy works out its own look.
Material::Material(const Material& other)
    : name(other.name),
      shader_(other.shader_),
      queue_(other.queue_),
      state_(other.state_),
      numbers_(other.numbers_),
      pictures_(other.pictures_) {}

void Material::SetShader(ShaderPtr shader) {
  shader_ = std::move(shader);
  look_ = 0;
}

const Material::Number* Material::FindNumber(Name value) const {
  for (const Number& number : numbers_) {
    if (number.name == value) return &number;
  }
  return nullptr;
}

const Material::Picture* Material::FindPicture(Name value) const {
  for (const Picture& picture : pictures_) {
    if (picture.name == value) return &picture;
  }
  return nullptr;
}

Vec4 Material::GetVector(Name value) const {
  // The material's own value goes first, then the shader's initial one, then zeros.
  if (const Number* number = FindNumber(value)) return number->value;
  const Shader::Value* known = shader_ ? shader_->FindValue(value) : nullptr;
  return known ? known->initial : Vec4(0);
}

Color Material::GetColor(Name value) const {
  return AsColor(GetVector(value));
}

TexturePtr Material::GetTexture(Name value) const {
  const Picture* picture = FindPicture(value);
  return picture ? picture->texture : nullptr;
}

Vec2 Material::GetTextureScale(Name value) const {
  const Picture* picture = FindPicture(value);
  return picture ? Vec2(picture->place.x, picture->place.y) : Vec2(1);
}

Vec2 Material::GetTextureOffset(Name value) const {
  const Picture* picture = FindPicture(value);
  return picture ? Vec2(picture->place.z, picture->place.w) : Vec2(0);
}

void Material::SetVector(Name value, Vec4 vector) {
  Changed(value, false);
  // Overwriting in place keeps each name in the list once, which HashLook relies on: a stale
  // second entry would still count in the sum.
  for (Number& number : numbers_) {
    if (number.name != value) continue;
    number.value = vector;
    return;
  }
  numbers_.push_back({value, vector});
}

Material::Picture& Material::PictureOf(Name value) {
  for (Picture& picture : pictures_) {
    if (picture.name == value) return picture;
  }
  // The new entry has no texture, scale 1 and offset 0, so scale and texture can be set in either
  // order. The reference holds until the list grows again.
  return pictures_.emplace_back(Picture{.name = value});
}

void Material::SetTexture(Name value, TexturePtr texture) {
  // A texture cannot differ between instances, so this needs no question to the shader.
  look_ = 0;
  PictureOf(value).texture = std::move(texture);
}

void Material::SetTextureScale(Name value, Vec2 scale) {
  Changed(value, true);
  Vec4& place = PictureOf(value).place;
  // Scale lies in x and y, offset in z and w; each setter keeps the other's half.
  place = {scale.x, scale.y, place.z, place.w};
}

void Material::SetTextureOffset(Name value, Vec2 offset) {
  Changed(value, true);
  Vec4& place = PictureOf(value).place;
  place = {place.x, place.y, offset.x, offset.y};
}

void Material::Changed(Name value, bool isPlace) {
  // Values that each instance brings along do not count in the look, so changing them keeps the
  // cached hash. Without a shader everything counts.
  if (!shader_ || !shader_->IsInstanceValue(value, isPlace)) look_ = 0;
}

// The values are summed, so the order in which they were set does not count.
uint64_t Material::HashLook() const {
  const auto isShared = [&](Name value, bool isPlace) { return !shader_ || !shader_->IsInstanceValue(value, isPlace); };
  const DrawState state = State();
  // Packs the three states into one number, which needs depth and cull to stay below 4: blend 1,
  // depth 2 and cull 1 give 16 + 8 + 1 = 25.
  uint64_t look = Stir(shader_ ? shader_->Number() : 0, int(state.blend) * 16 + int(state.depth) * 4 + int(state.cull));
  for (const Number& number : numbers_) {
    if (isShared(number.name, false)) look += Stir(number.name, number.value);
  }
  for (const Picture& picture : pictures_) {
    // The texture counts by its address, so two textures with equal pixels look different.
    if (picture.texture) look += Stir(Stir(1, picture.name.Id()), reinterpret_cast<uintptr_t>(picture.texture.get()));
    // The extra round keeps a picture's place apart from a number with the same name and values.
    if (isShared(picture.name, true)) look += Stir(Stir(picture.name, picture.place), 0);
  }
  // 0 means "not worked out yet", so the lowest bit is set and a real hash is never 0.
  return look | 1;
}

void Material::SetGlobalVector(Name value, Vec4 vector) {
  GlobalValue& global = GlobalFor(value);
  global.kind = GlobalValue::Kind::vector;
  global.vector = vector;
}

void Material::SetGlobalMatrix(Name value, const Mat4& matrix) {
  GlobalValue& global = GlobalFor(value);
  global.kind = GlobalValue::Kind::matrix;
  global.matrix = matrix;
}

void Material::SetGlobalTexture(Name value, TexturePtr texture) {
  GlobalValue& global = GlobalFor(value);
  // Setting no texture takes the value away, so lookups report it as missing.
  global.kind = texture ? GlobalValue::Kind::texture : GlobalValue::Kind::none;
  global.texture = std::move(texture);
}

const Vec4* Material::FindGlobalVector(Name value) {
  const GlobalValue* global = FindGlobal(value, GlobalValue::Kind::vector);
  return global ? &global->vector : nullptr;
}

const Mat4* Material::FindGlobalMatrix(Name value) {
  const GlobalValue* global = FindGlobal(value, GlobalValue::Kind::matrix);
  return global ? &global->matrix : nullptr;
}

Vec4 Material::GetGlobalVector(Name value) {
  const Vec4* vector = FindGlobalVector(value);
  return vector ? *vector : Vec4(0);
}

Color Material::GetGlobalColor(Name value) {
  return AsColor(GetGlobalVector(value));
}

TexturePtr Material::GetGlobalTexture(Name value) {
  const GlobalValue* global = FindGlobal(value, GlobalValue::Kind::texture);
  return global ? global->texture : nullptr;
}

}  // namespace engine
