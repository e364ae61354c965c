/*
 * Times the layout of 500 texts, once for measuring their size and once for placing their letters.
 * Both are compared with ReadTexts, a plain loop over the same strings. ManyTexts builds these
 * before the timed loops, with a colour tag and a line break in each.
 */
#include "Comparison.h"
#include "base/Utf8.h"
#include "graphics/letters/TextLayout.h"

namespace engine {
namespace {

constexpr int kTexts = 500;  // on a full screen

std::vector<std::string> ManyTexts() {
  std::vector<std::string> texts;
  for (int i = 0; i < kTexts; ++i) {
    texts.push_back(fmt::format("Ship {} carries <color=yellow>{}</color> units of ore\nto the outpost", i, i * 7));
  }
  return texts;
}

void MeasureTexts(benchmark::State& state) {
  const auto texts = ManyTexts();
  const TextFormat format;
  for (auto _ : state) {
    float sum = 0;
    for (const std::string& text : texts) sum += TextLayout::Size(text, format).x;
    benchmark::DoNotOptimize(sum);
  }
}

// The yardstick: each letter read once, and a number looked up for it.
void ReadTexts(benchmark::State& state) {
  const auto texts = ManyTexts();
  const std::vector<float> widths(0x250, 0.5f);
  for (auto _ : state) {
    float sum = 0;
    for (const std::string& text : texts) {
      // TakeCharacter shortens rest, which ends the loop. The remainder keeps any character inside
      // the table of 592 widths. Tags are read here like other letters.
      for (std::string_view rest = text; !rest.empty();) sum += widths[TakeCharacter(rest) % widths.size()];
    }
    benchmark::DoNotOptimize(sum);
  }
}

const bench::Comparison measuring("measuring 500 texts", 5, MeasureTexts, ReadTexts);

void PlaceTexts(benchmark::State& state) {
  const auto texts = ManyTexts();
  const TextFormat format;
  // Kept outside the loop, so its storage can serve again in later passes.
  std::vector<GlyphQuad> quads;
  for (auto _ : state) {
    for (const std::string& text : texts) TextLayout::Place(text, format, quads);
    benchmark::DoNotOptimize(quads.data());
  }
}

const bench::Comparison placing("placing the letters of 500 texts", 15, PlaceTexts, ReadTexts);

}  // namespace
}  // namespace engine
