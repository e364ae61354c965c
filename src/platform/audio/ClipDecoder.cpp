/*
 * Runs one thread that takes clips from a locked queue and decodes them in the order of Add, which
 * needs a Start before it.
 */
#include "audio/ClipDecoder.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "audio/AudioClip.h"

namespace engine {
namespace {

struct Work {
  std::mutex mutex;
  std::condition_variable_any added;
  std::deque<std::shared_ptr<AudioClip>> clips;
  std::jthread thread;  // the last member: it ends before the others go
};

std::unique_ptr<Work> work;

}  // namespace

void ClipDecoder::Start() {
  if (work) return;
  work = std::make_unique<Work>();
  work->thread = std::jthread([&work = *work](const std::stop_token& stop) {
    std::unique_lock lock(work.mutex);
    // After a stop request this stays true until the queue is empty; Decode then reads no samples
    // but still marks each clip ready.
    while (work.added.wait(lock, stop, [&] { return !work.clips.empty(); })) {
      const std::shared_ptr<AudioClip> clip = std::move(work.clips.front());
      work.clips.pop_front();
      // Unlocked while decoding, so that Add need not wait for it.
      lock.unlock();
      clip->Decode(stop);
      lock.lock();
    }
  });
}

void ClipDecoder::Stop() {
  work = nullptr;
}

bool ClipDecoder::IsRunning() {
  return work != nullptr;
}

void ClipDecoder::Add(std::shared_ptr<AudioClip> clip) {
  const std::lock_guard lock(work->mutex);
  work->clips.push_back(std::move(clip));
  work->added.notify_one();
}

}  // namespace engine
