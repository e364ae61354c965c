// A sound of the game. Its length is known at once; the sound itself is decoded beside the game, which never waits.
#pragma once

#include <atomic>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class AudioClip {
 public:
  // By path without ending ("sound/fx/gun_hit_1"); none when there is no such sound. Shared while somebody holds it.
  static std::shared_ptr<AudioClip> Load(std::string_view path);

  const std::string& Path() const { return path_; }
  float Length() const { return length_; }    // in seconds
  bool IsDone() const { return isDecoded_; }  // a routine can wait for it: co_await Answered(clip)

 private:
  friend class Audio;
  std::string path_;
  float length_ = 0;
  std::atomic<bool> isDecoded_ = false;
  int channels_ = 1, rate_ = 44100;
  std::vector<int16_t> samples_;  // of another thread until it is decoded
  unsigned buffer_ = 0;           // the sound device's copy
};

}  // namespace engine
