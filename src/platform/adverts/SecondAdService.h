// The advert service beside the mediation. It loads rewarded videos by itself, full-screen adverts when it is asked,
// and has an offer wall. This one does nothing; a port or a test puts its own into `instance` before the game starts.
#pragma once

#include <memory>

#include "adverts/AdUnit.h"

namespace engine {

class SecondAdService {
 public:
  virtual ~SecondAdService() = default;
  virtual void EnableClientSideCallbacks() {}  // credits are reported to the game, not to a server
  virtual void SetUser(const std::string& /*id*/) {}
  virtual void Start(const std::string& /*applicationKey*/, AdKind) {}
  virtual void ValidateIntegration() {}
  virtual void Listen(AdKind, const AdListener&) {}  // in place of the one before; an empty one ends it
  virtual void SetConsent(bool) {}

  virtual void LoadFullScreen() {}
  virtual bool IsOfferWallAvailable() const { return false; }
  virtual void Show(AdKind) {}

  static std::shared_ptr<SecondAdService> instance;
};

inline std::shared_ptr<SecondAdService> SecondAdService::instance = std::make_shared<SecondAdService>();

}  // namespace engine
