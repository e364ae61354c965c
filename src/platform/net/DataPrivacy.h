// Names the web page on which players see and manage what is stored about them. The publisher sets it.
#pragma once

#include <string>

#include "base/Callback.h"

namespace engine {

class DataPrivacy {
 public:
  using Answer = Callback<const std::string&>;

  static void SetPage(std::string address) { page_ = std::move(address); }
  static bool HasPage() { return !page_.empty(); }
  // Calls one of them: with the page's address, or with the reason why there is none.
  static void FetchPage(const Answer& success, const Answer& failure) {
    if (page_.starts_with("https://")) return success(page_);
    failure(HasPage() ? "the page's address is not secure" : "no page is set");
  }

 private:
  static inline std::string page_;
};

}  // namespace engine
