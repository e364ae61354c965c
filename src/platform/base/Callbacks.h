// A list of callbacks, called in the order in which they were added. Whatever they add or remove while they run counts
// from the next call on.
#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "base/Callback.h"

namespace engine {

template <class... Args>
class Callbacks {
 public:
  using Item = Callback<Args...>;

  // Both take what a Callback is made of: list.Add(this, &Window::Close), list.Remove(this, &Window::Close).
  // To remove another function again, keep what Add returned.
  template <class... Parts>
  Item Add(Parts&&... parts) {
    const Item added(std::forward<Parts>(parts)...);
    List next = Living();
    next.push_back(added);
    list_ = std::make_shared<const List>(std::move(next));
    return added;
  }

  template <class... Parts>
  void Remove(Parts&&... parts) {
    const Item removed(std::forward<Parts>(parts)...);
    List next = Living();
    const auto last = std::find(next.rbegin(), next.rend(), removed);
    if (last != next.rend()) next.erase(std::next(last).base());
    list_ = std::make_shared<const List>(std::move(next));
  }

  void Clear() { list_.reset(); }
  bool IsEmpty() const { return Living().empty(); }

  void operator()(Args... args) const {
    const std::shared_ptr<const List> snapshot = list_;
    if (!snapshot) return;
    for (const Item& item : *snapshot) item(args...);
  }

 private:
  using List = std::vector<Item>;

  List Living() const {
    List living;
    if (list_) std::ranges::copy_if(*list_, std::back_inserter(living), [](const Item& item) { return bool(item); });
    return living;
  }

  std::shared_ptr<const List> list_;  // replaced, never changed: a running call keeps its own
};

}  // namespace engine
