// The form that is posted to the game's server. Every one begins with the same fields.
#pragma once

#include "online/cloud/CloudSave_UserSession.h"
#include "online/services/WWWwrapper.h"

namespace game {

class ServerForm {
 public:
  explicit ServerForm(std::string action);

  void Add(std::string name, std::string value) { fields.emplace_back(std::move(name), std::move(value)); }
  void AddFlag(std::string name, bool on) { Add(std::move(name), on ? "1" : "0"); }
  void AddPassword(std::string name, const std::string& password);  // its digest
  void AddAccount(const std::string& email, const std::string& password);
  void AddLoggedAccount();
  // Of the session in whose name it asks; empty without one.
  const CloudSave_UserSession::Login& SessionLogin() const { return sessionLogin; }

  WWWwrapper Post() &&;

 private:
  engine::HttpFields fields;
  CloudSave_UserSession::Login sessionLogin;
};

}  // namespace game
