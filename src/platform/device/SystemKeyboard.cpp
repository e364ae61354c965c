#include "device/SystemKeyboard.h"

namespace engine {
namespace {

bool isSimulated = false, isInputHidden = false;
std::weak_ptr<SystemKeyboard> current;

}  // namespace

bool SystemKeyboard::IsSupported() {
  return isSimulated;
}
void SystemKeyboard::Simulate() {
  isSimulated = true;
}

void SystemKeyboard::SetInputHidden(bool hidden) {
  isInputHidden = hidden;
}
bool SystemKeyboard::IsInputHidden() {
  return isInputHidden;
}

std::shared_ptr<SystemKeyboard> SystemKeyboard::Open(std::string text, Options options) {
  if (const auto last = current.lock()) last->Close();
  const auto keyboard = std::make_shared<SystemKeyboard>();
  keyboard->text_ = std::move(text);
  keyboard->options_ = std::move(options);
  current = keyboard;
  return keyboard;
}

std::shared_ptr<SystemKeyboard> SystemKeyboard::Current() {
  const auto keyboard = current.lock();
  return keyboard && keyboard->IsActive() ? keyboard : nullptr;
}

void SystemKeyboard::End(Status status) {
  if (IsActive()) status_ = status;
}

}  // namespace engine
