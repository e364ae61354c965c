// The system's keyboard on the screen. One that edits a text by itself is opened by the field; only tests have that.
#pragma once

#include <memory>
#include <string>

#include "base/Math.h"

namespace engine {

class SystemKeyboard {
 public:
  enum class Layout { standard, email };
  enum class Status { visible, done, cancelled, lostFocus };
  struct Options {
    Layout layout = Layout::standard;
    bool autocorrection = false;
    bool multiline = false;
    bool secure = false;
    bool alert = false;
    std::string placeholder = {};
  };

  // It comes while a text field is typed into, and covers half of the screen. A desk has none.
  static bool IsOnScreen();
  // It leaves this part of the screen free, as do the lists from which some languages choose their letters. In pixels,
  // from the lower left to the upper right corner.
  static void KeepClearOf(Vec2 low, Vec2 high);

  static bool IsSupported();  // one that edits a text by itself
  // Hides the keyboard's own input line: the text field then shows each key press itself.
  static void SetInputHidden(bool hidden);
  static bool IsInputHidden();
  // It stays until the player ends it or the last pointer to it is gone.
  static std::shared_ptr<SystemKeyboard> Open(std::string text, Options options);

  const std::string& Text() const { return text_; }
  void SetText(std::string text) { text_ = std::move(text); }
  const Options& GetOptions() const { return options_; }
  Status GetStatus() const { return status_; }
  bool IsActive() const { return status_ == Status::visible; }
  void Close() { End(Status::lostFocus); }

  // For tests: there is one from now on, and this is it once it was opened. SetText and End do what a player does.
  static void Simulate();
  static std::shared_ptr<SystemKeyboard> Current();
  void End(Status status);

 private:
  std::string text_;
  Options options_;
  Status status_ = Status::visible;
};

}  // namespace engine
