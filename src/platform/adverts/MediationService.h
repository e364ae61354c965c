// The advert service that fetches full-screen adverts and rewarded videos from its own network and from five partners.
// This one does nothing; a port or a test puts its own into `instance` before the game starts.
#pragma once

#include <memory>
#include <span>
#include <variant>
#include <vector>

#include "adverts/AdUnit.h"

namespace engine {

class MediationService {
 public:
  struct PartnerState {
    std::string name, state, description;
  };
  using Consent = std::variant<bool, int, std::string>;  // each partner has its own form

  virtual ~MediationService() = default;
  virtual void Start(const Callback<const std::vector<PartnerState>&>& /*complete*/) {}
  virtual void SetTestDevices(std::span<const std::string> /*ids*/) {}
  virtual std::unique_ptr<AdUnit> CreateUnit(AdKind, const std::string& /*id*/) { return std::make_unique<AdUnit>(); }
  virtual std::string SampleUnitId(AdKind) const { return ""; }  // serves adverts that nobody pays for

  // Partners count from 1.
  virtual void StartPartner(int /*partner*/) {}
  virtual void SetPartnerUser(int /*partner*/, const std::string& /*id*/) {}
  virtual void SetPartnerConsent(int /*partner*/, const Consent&) {}
  virtual void SetPartnerConsentRequired(int /*partner*/, bool /*isRequired*/) {}

  static std::shared_ptr<MediationService> instance;
};

inline std::shared_ptr<MediationService> MediationService::instance = std::make_shared<MediationService>();

}  // namespace engine
