// What some systems demand before adverts may follow a player from app to app. Here there is nobody to ask; a port or a
// test puts its own into `instance`.
#pragma once

#include <memory>

#include "base/Callback.h"

namespace engine {

class AdTracking {
 public:
  static constexpr int kNotDetermined = 0;

  virtual ~AdTracking() = default;
  virtual void RegisterForAttribution() {}
  // Shows the system's question, and answers with the system's status code.
  virtual void RequestAuthorization(const Callback<int>& answer) { answer(kNotDetermined); }

  static std::shared_ptr<AdTracking> instance;
};

inline std::shared_ptr<AdTracking> AdTracking::instance = std::make_shared<AdTracking>();

}  // namespace engine
