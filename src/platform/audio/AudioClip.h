// A sound of the game. Its length is known at once; the sound itself is decoded beside the game, which never waits.
#pragma once

#include <atomic>
#include <memory>
#include <stop_token>
#include <string>
#include <string_view>

namespace engine {

class AudioClip : public std::enable_shared_from_this<AudioClip> {
 public:
  // By path without ending ("sound/fx/gun_hit_1"); none when there is no such sound. Shared while somebody holds it.
  static std::shared_ptr<AudioClip> Load(std::string_view path);
  ~AudioClip();

  const std::string& Path() const { return path_; }
  float Length() const { return length_; }  // in seconds

  // True once it can sound without delay; asking begins the decoding. A routine can wait: co_await Answered(clip).
  bool IsDone();

 private:
  friend class Audio;
  friend class ClipDecoder;
  enum class State { resting, waiting, ready };

  bool IsLong() const { return length_ > 20; }  // music takes much room: it is decoded when it plays
  void Decode(const std::stop_token& stop);     // on the decoder's thread
  void Forget();                                // its memory, until it is asked for again

  std::string path_, file_;
  float length_ = 0;
  std::atomic<State> state_ = State::resting;
  unsigned buffer_ = 0;  // the sound device's; the decoder's until the state is ready
};

}  // namespace engine
