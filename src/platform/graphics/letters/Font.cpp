#include "graphics/letters/Font.h"

#include <ft2build.h>

#include FT_FREETYPE_H

#include <unordered_map>
#include <utility>

#include "base/Log.h"
#include "base/Text.h"
#include "data/Resources.h"
#include "graphics/letters/GlyphAtlas.h"
#include "scene/Scenes.h"

namespace engine {
namespace {

struct FaceFile {
  const char* normal;
  const char* bold;
  bool shared = false;  // by Chinese, Japanese and Korean, with a cut for each
};

// A letter comes from the first file that has it.
constexpr FaceFile kFaceFiles[] = {
    {"Play-Regular", "Play-Bold"},
    {"NotoSans-Regular", "NotoSans-Bold"},
    {"NotoSansThai-Regular", "NotoSansThai-Bold"},
    {"NotoSansHebrew-Regular", "NotoSansHebrew-Bold"},
    {"NotoSansArabic-Regular", "NotoSansArabic-Bold"},
    {"NotoSansCJK-Regular", "NotoSansCJK-Bold", true},
};

// Steps of an advance. With a power of two, sums of widths are exact in whatever order they are made.
constexpr float kAdvanceSteps = 1024;

int CutFor(std::string_view language) {
  if (language == "JP") return 0;
  if (language == "KO") return 1;
  return 2;
}

bool IsSpace(char32_t letter) {
  return letter == ' ' || letter == 0xA0 || letter == 0x3000 || (letter >= 0x2000 && letter <= 0x200F);
}

}  // namespace

// What all fonts share: the opened files, the pictures, the language.
class FontLibrary {
 public:
  static FontLibrary& Get() {
    static FontLibrary library;
    return library;
  }
  // Opens the file when it is closed. Hold no face: it may be closed with the scene or the language.
  FT_Face Face(const FaceFile& file, FontStyle style) {
    const std::string name = style == FontStyle::bold ? file.bold : file.normal;
    const int index = file.shared ? cut_ : 0;
    const auto [entry, isNew] = faces_.try_emplace({name, index});
    if (isNew) {
      FT_Face face = nullptr;
      if (FT_New_Face(freetype_.get(), Resources::File("fonts/" + name, {"ttf", "ttc"}).c_str(), index, &face)) {
        Log::Error("Font file " + name + " cannot be read");
      }
      entry->second.reset(face);
    }
    return entry->second.get();
  }
  void SetLanguage(std::string_view code);

  std::vector<std::unique_ptr<Font>> fonts;
  GlyphAtlas atlas;
  uint32_t version = 1;

 private:
  FontLibrary() {
    FT_Library freetype = nullptr;
    FT_Init_FreeType(&freetype);
    freetype_.reset(freetype);
    fonts.push_back(std::make_unique<Font>("Play"));
    Scenes::OnLoaded([this] { CloseForeignFaces(); });
  }
  // Each style and cut of the shared file holds a megabyte while it is open. Other languages need it only for a few
  // letters, as in the list of languages.
  void CloseForeignFaces() {
    if (isChinese_ || cut_ != CutFor("")) return;
    for (const FaceFile& file : kFaceFiles) {
      if (!file.shared) continue;
      faces_.erase({file.normal, cut_});
      faces_.erase({file.bold, cut_});
    }
  }
  struct Close {
    void operator()(FT_Library library) const { FT_Done_FreeType(library); }
    void operator()(FT_Face face) const { FT_Done_Face(face); }
  };
  std::unique_ptr<FT_LibraryRec_, Close> freetype_;
  std::map<std::pair<std::string, int>, std::unique_ptr<FT_FaceRec_, Close>> faces_;
  int cut_ = CutFor("");
  bool isChinese_ = false;
};

class Font::Cut {
 public:
  using Signs = std::map<char32_t, SignDrawing>;
  // With signs, the font has these and no letters.
  Cut(FontStyle style, std::shared_ptr<const Signs> signs) : style_(style), signs_(std::move(signs)) {}

  const Glyph& Measured(char32_t letter) { return Find(letter).glyph; }
  const Glyph& Drawn(char32_t letter) {
    Letter& found = Find(letter);
    if (found.drawn) return found.glyph;
    found.drawn = true;
    GlyphAtlas& atlas = FontLibrary::Get().atlas;
    if (found.sign) atlas.Draw(*found.sign, FaceForSigns, found.glyph);
    if (const FT_Face face = FaceOf(found)) atlas.Draw(face, found.index, found.glyph);
    return found.glyph;
  }
  bool Has(char32_t letter) {
    const Letter& found = Find(letter);
    return found.file || found.sign;
  }
  void Forget() {
    for (auto& block : blocks_) block.reset();
    scattered_ = decltype(scattered_)();
  }

 private:
  struct Letter {
    Glyph glyph;
    const FaceFile* file = nullptr;
    uint32_t index = 0;
    const SignDrawing* sign = nullptr;
    bool known = false, drawn = false;
  };
  static constexpr size_t kBlockSize = 256;
  // From the Chinese letters on, a text uses a few of each block: whole blocks would take a megabyte for one screen.
  static constexpr char32_t kFirstScattered = 0x3400;
  using Block = std::array<Letter, kBlockSize>;

  Letter& Find(char32_t letter) {
    if (letter > 0x10FFFF) letter = 0;
    Letter& found = letter < kFirstScattered ? InBlock(letter) : scattered_[letter];
    if (!found.known) signs_ ? MeasureSign(letter, found) : Measure(letter, found);
    return found;
  }
  Letter& InBlock(char32_t letter) {
    auto& block = blocks_[letter / kBlockSize];
    if (!block) block = std::make_unique<Block>();
    return (*block)[letter % kBlockSize];
  }
  FT_Face FaceOf(const Letter& letter) const {
    return letter.file ? FontLibrary::Get().Face(*letter.file, style_) : nullptr;
  }
  static FT_Face FaceForSigns(char32_t letter) {
    Cut& bold = *Font::Default()->cuts_[int(FontStyle::bold)];
    return bold.FaceOf(bold.Find(letter));
  }
  void MeasureSign(char32_t letter, Letter& result) const {
    result.known = true;
    const auto sign = signs_->find(letter);
    if (sign == signs_->end()) return;
    result.sign = &sign->second;
    result.glyph.advance = sign->second.Width();
  }
  void Measure(char32_t letter, Letter& result) {
    result.known = true;
    if (letter < ' ') return;
    for (const FaceFile& file : kFaceFiles) {
      const FT_Face face = FontLibrary::Get().Face(file, style_);
      const uint32_t index = face ? FT_Get_Char_Index(face, letter) : 0;
      // Some fonts list letters that they never drew.
      if (!index || FT_Load_Glyph(face, index, FT_LOAD_NO_SCALE)) continue;
      if (face->glyph->outline.n_points == 0 && !IsSpace(letter)) continue;
      result.file = &file;
      result.index = index;
      const float advance = float(face->glyph->advance.x) / face->units_per_EM;
      result.glyph.advance = std::round(advance * kAdvanceSteps) / kAdvanceSteps;
      return;
    }
  }

  FontStyle style_;
  std::shared_ptr<const Signs> signs_;
  std::array<std::unique_ptr<Block>, kFirstScattered / kBlockSize> blocks_;
  std::unordered_map<char32_t, Letter> scattered_;
};

void FontLibrary::SetLanguage(std::string_view code) {
  // Chinese has the cut of all other languages, but its letters take megabytes.
  const bool leavesChinese = std::exchange(isChinese_, code == "ZH") && !isChinese_;
  if (cut_ == CutFor(code) && !leavesChinese) return;
  cut_ = CutFor(code);
  for (const auto& font : fonts) {
    for (const auto& cut : font->cuts_) cut->Forget();
  }
  faces_.clear();
  atlas.Clear();
  ++version;
}

Font::Font(std::string name, const std::string& signFile) : name_(std::move(name)) {
  std::shared_ptr<const Cut::Signs> signs;
  if (!signFile.empty()) signs = std::make_shared<Cut::Signs>(SignDrawing::ReadFile(signFile));
  for (const FontStyle style : {FontStyle::normal, FontStyle::bold}) {
    cuts_[int(style)] = std::make_unique<Cut>(style, signs);
  }
}
Font::~Font() = default;

const Font* Font::Find(std::string_view name) {
  auto& fonts = FontLibrary::Get().fonts;
  for (const auto& font : fonts) {
    if (EqualIgnoringCase(font->name_, name)) return font.get();
  }
  const std::string signFile = Resources::File(name, {"signs"}).string();
  if (signFile.empty()) return nullptr;
  return fonts.emplace_back(std::make_unique<Font>(std::string(name), signFile)).get();
}

const Font* Font::Default() {
  static const Font* const font = Find("Play");
  return font;
}

void Font::SetLanguage(std::string_view code) {
  FontLibrary::Get().SetLanguage(code);
}
uint32_t Font::Version() {
  return FontLibrary::Get().version;
}
std::span<const GlyphPage> Font::Pages() {
  return FontLibrary::Get().atlas.Pages();
}

bool Font::Has(char32_t letter, FontStyle style) const {
  return cuts_[int(style)]->Has(letter);
}
float Font::Advance(char32_t letter, FontStyle style) const {
  return cuts_[int(style)]->Measured(letter).advance;
}
const Glyph& Font::GetGlyph(char32_t letter, FontStyle style) const {
  return cuts_[int(style)]->Drawn(letter);
}

}  // namespace engine
