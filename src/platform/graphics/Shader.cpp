/*
 * Turns shader text into a Shader. Find looks a name up once and passes the file's text to Make,
 * which calls Read: includes are put in place first, then each line is either taken as a setting
 * or kept as source for both stages or for one. Declarations of uniforms are kept and also
 * recorded as values with their first numbers. Program joins the texts and compiles them on
 * demand, once for each shader detail. The table of known shaders and the running number are
 * shared by the process without a lock, so calls must not overlap.
 */
#include "graphics/Shader.h"

#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Text.h"
#include "data/Resources.h"
#include "graphics/Quality.h"
#include "graphics/card/ShaderProgram.h"

namespace engine {
namespace {

constexpr std::string_view kSpace = " \t\r";

// Cuts the part up to a separator off the text.
std::string_view Take(std::string_view& text, std::string_view separators) {
  // Without a separator the whole text is taken and nothing is left, which is what ends the
  // callers' loops. The separator is dropped: "a,b" gives "a" and leaves "b". Both are views, so
  // the text behind them must outlive them.
  const size_t end = std::min(text.find_first_of(separators), text.size());
  const std::string_view part = text.substr(0, end);
  text.remove_prefix(std::min(end + 1, text.size()));
  return part;
}

// An unknown word is logged and the first pair is used, so a misspelt setting does not stop the
// shader from loading. The list must not be empty.
template <class T>
T Choose(const std::string& shader, std::string_view word,
         std::initializer_list<std::pair<std::string_view, T>> words) {
  for (const auto& [text, value] : words) {
    if (text == word) return value;
  }
  Log::Error(fmt::format("shader {}: unknown word \"{}\"", shader, word));
  return words.begin()->second;
}

// The text with all files that it includes in their places.
std::string WithIncludes(const std::string& shader, std::string_view text, int depth = 0) {
  std::string whole;
  while (!text.empty()) {
    const std::string_view line = Take(text, "\n");
    std::string_view name = Trim(line);
    // Take also moves `name` past the first word, so that it holds the file's name afterwards.
    // Other lines are copied whole, with their indentation.
    if (Take(name, kSpace) != "#include") {
      whole.append(line) += '\n';
      continue;
    }
    name = Trim(name);
    if (name.size() > 2) name = name.substr(1, name.size() - 2);  // without quotes
    // The limit ends the recursion when files include each other: text at depth 8 gets an error in
    // place of its includes.
    const auto included = depth < 8 ? Resources::Text(fmt::format("shaders/{}", name)) : nullptr;
    if (included) {
      whole += WithIncludes(shader, *included, depth + 1);
    } else {
      Log::Error(fmt::format("shader {}: cannot include {}", shader, name));
    }
  }
  return whole;
}

Shader::Kind KindOf(std::string_view type) {
  if (type == "sampler2D") return Shader::Kind::texture;
  if (type == "samplerCube") return Shader::Kind::cube;
  if (type.starts_with("mat")) return Shader::Kind::matrix;
  // Types not named here, such as int, count as vectors too.
  return type == "float" ? Shader::Kind::number : Shader::Kind::vector;
}

// Stops at the first word that is no number, so a remark may follow: "0.5 1 soft" gives 0.5 and 1.
std::vector<float> ReadNumbers(std::string_view text) {
  std::vector<float> numbers;
  while (!(text = Trim(text)).empty()) {
    const std::optional<float> number = ParseFloat(Take(text, kSpace));
    if (!number) break;
    numbers.push_back(*number);
  }
  return numbers;
}

std::string StageText(std::string_view stage, const std::string& both, const std::string& own) {
  // GLSL wants #version on the very first line. The shared part precedes the stage's own, which
  // can then use what it declares. DETAIL is fixed in the text, so each detail needs its own
  // program.
  return fmt::format(
      "#version 300 es\nprecision highp float;\nprecision highp int;\nprecision highp sampler2D;\n"
      "#define DETAIL {}\n#define {} 1\n{}{}",
      Quality::ShaderDetail(), stage, both, own);
}

}  // namespace

Shader::~Shader() = default;

ShaderPtr Shader::Find(std::string_view name) {
  static std::map<std::string, ShaderPtr, std::less<>> known;
  if (const auto found = known.find(name); found != known.end()) return found->second;
  const auto text = Resources::Text(fmt::format("shaders/{}", name));
  if (!text) Log::Error(fmt::format("no shader {}", name));
  ShaderPtr shader = text ? Make(std::string(name), *text) : nullptr;
  // A missing shader is remembered as null, so its file is sought and its error logged only once.
  return known.emplace(name, std::move(shader)).first->second;
}

ShaderPtr Shader::Make(std::string name, std::string_view text) {
  ShaderPtr shader(new Shader());
  static uint16_t count = 0;
  shader->number_ = ++count;
  shader->name_ = std::move(name);
  shader->Read(text);
  // Must follow Read, which finds out the blending. 0 stands for no usable "#queue" line.
  if (!shader->queue_) shader->queue_ = shader->state_.blend == Blend::none ? 2000 : 3000;
  return shader;
}

const Shader::Value* Shader::FindValue(Name name) const {
  for (const Value& value : values_) {
    if (value.name == name) return &value;
  }
  return nullptr;
}

void Shader::Read(std::string_view text) {
  const std::string whole = WithIncludes(name_, text);
  // Lines before the first "#vertex" or "#fragment" belong to both stages.
  std::string* part = &both_;
  for (std::string_view rest = whole; !rest.empty();) {
    const std::string_view line = Take(rest, "\n");
    std::string_view words = Trim(line);
    // `first` has to be taken before `second`, which is what Take leaves of the line.
    const std::string_view first = Take(words, kSpace), second = Trim(words);
    if (first == "#vertex") {
      part = &vertex_;
    } else if (first == "#fragment") {
      part = &fragment_;
    } else if (first == "#queue") {
      queue_ = IntOr(second, 0);
    } else if (first == "#batch") {
      batch_ = true;
    } else if (first == "#instanced") {
      instanced_ = true;
    } else if (first == "each") {
      ReadInstanceValue(second);
      // GLSL sees an input of the stage here: "each float _Thrust;" becomes "in float _Thrust;".
      part->append("in ").append(second) += '\n';
    } else if (first == "#blend") {
      state_.blend = Choose<Blend>(name_, second,
                                   {{"none", Blend::none},
                                    {"alpha", Blend::alpha},
                                    {"premultiplied", Blend::premultiplied},
                                    {"add", Blend::add}});
      // Mixed surfaces do not write depth unless told to, and "#depth write" has to stand after
      // "#blend" to hold.
      if (state_.blend != Blend::none && state_.depth == Depth::write) state_.depth = Depth::read;
    } else if (first == "#depth") {
      state_.depth =
          Choose<Depth>(name_, second, {{"write", Depth::write}, {"read", Depth::read}, {"off", Depth::off}});
    } else if (first == "#cull") {
      state_.cull = Choose<Cull>(name_, second, {{"back", Cull::back}, {"front", Cull::front}, {"none", Cull::none}});
    } else {
      if (first == "uniform") ReadUniform(second);
      part->append(line) += '\n';
    }
  }
}

void Shader::ReadInstanceValue(std::string_view declaration) {
  constexpr std::string_view kPlace = "_ST";
  if (instanceValues_.size() == kMostInstanceValues) {
    Log::Error(fmt::format("shader {}: too many values for each instance", name_));
    return;
  }
  // The value is recorded under its full name. For "vec4 _MainTex_ST;" the entry below gets the
  // name _MainTex, the variable _MainTex_ST and isPlace.
  ReadUniform(declaration);
  Take(declaration, kSpace);
  const std::string_view variable = Trim(Take(declaration, ";"));
  const bool isPlace = variable.ends_with(kPlace);
  const Name name(isPlace ? variable.substr(0, variable.size() - kPlace.size()) : variable);
  instanceValues_.push_back({name, std::string(variable), isPlace});
}

bool Shader::IsInstanceValue(Name name, bool isPlace) const {
  return std::ranges::any_of(
      instanceValues_, [&](const InstanceValue& value) { return value.name == name && value.isPlace == isPlace; });
}

void Shader::ReadUniform(std::string_view line) {
  const size_t comment = line.find("// =");
  // Read before the next line cuts everything behind the semicolon away; 4 is the length of the
  // mark.
  std::string_view first = comment == std::string_view::npos ? std::string_view() : Trim(line.substr(comment + 4));
  line = Trim(Take(line, ";"));
  std::string_view type = Take(line, kSpace);
  if (type == "highp" || type == "mediump" || type == "lowp") type = Take(line, kSpace);

  Value value{.kind = KindOf(type)};
  const bool isPicture = value.kind == Kind::texture || value.kind == Kind::cube;
  if (isPicture) value.texture = Take(first, kSpace);
  const std::vector<float> numbers = isPicture ? std::vector<float>() : ReadNumbers(first);
  // The last digit of the type: 3 for vec3. Other types take one number.
  const size_t parts = type.starts_with("vec") ? size_t(type.back() - '0') : 1;
  while (!line.empty()) {
    std::string_view count = Take(line, ",");
    const std::string_view name = Trim(Take(count, "["));
    // 0 means no array. A size that is not a plain number counts as 1.
    const int elements = count.empty() ? 0 : IntOr(Take(count, "]"), 1);
    for (int i = 0; i < std::max(elements, 1); ++i) {
      // Each element is a value of its own: "vec2 _P[2]; // = 1 2 3 4" gives _P[0] 1 2 and _P[1] 3
      // 4. Numbers that are missing become 0.
      value.name = elements ? Name(fmt::format("{}[{}]", name, i)) : Name(name);
      for (size_t k = 0; k < std::min<size_t>(parts, 4); ++k) {
        const size_t at = size_t(i) * parts + k;
        value.initial[int(k)] = at < numbers.size() ? numbers[at] : 0.0f;
      }
      // The first declaration wins, so a uniform that both stages declare is listed once.
      if (!FindValue(value.name)) values_.push_back(value);
    }
  }
}

ShaderProgram* Shader::Program() {
  const int detail = Quality::ShaderDetail();
  // A failed compilation is kept as well and not tried again at each draw. Going back to an
  // earlier detail finds its program ready.
  const auto found = programs_.find(detail);
  if (found != programs_.end()) return found->second.get();
  return programs_
      .emplace(detail, ShaderProgram::Compile(StageText("VERTEX", both_, vertex_),
                                              StageText("FRAGMENT", both_, fragment_), *this))
      .first->second.get();
}

}  // namespace engine
