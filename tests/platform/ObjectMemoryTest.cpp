/*
 * Checks that trimming unused memory leaves blocks in use untouched, over three rounds that keep
 * few, many and few.
 */
#include <gtest/gtest.h>

#include "scene/ObjectMemory.h"

namespace engine {
namespace {

TEST(ObjectMemory, TrimmingSparesWhatIsInUse) {
  struct alignas(64) Block {
    size_t number;
  };
  std::vector<Block*> kept;
  for (const size_t keepsOneIn : {1500, 7, 2000}) {
    std::vector<Block*> all;
    for (size_t i = 0; i < 5000; ++i) all.push_back(new (ObjectMemory::Take(sizeof(Block), 64)) Block{SIZE_MAX});
    for (size_t i = 0; i < all.size(); ++i) {
      ASSERT_EQ(uintptr_t(all[i]) % 64, 0u);
      if (i % keepsOneIn == 0) {
        // Each kept block holds its own index, so memory handed out twice or released too early
        // shows up as a wrong number at the end.
        all[i]->number = kept.size();
        kept.push_back(all[i]);
      } else {
        ObjectMemory::GiveBack(all[i], sizeof(Block), 64);
      }
    }
    ObjectMemory::Trim();
  }
  for (size_t i = 0; i < kept.size(); ++i) {
    EXPECT_EQ(kept[i]->number, i);
    ObjectMemory::GiveBack(kept[i], sizeof(Block), 64);
  }
}

}  // namespace
}  // namespace engine
