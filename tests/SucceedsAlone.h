// Does something in a process of its own, which ends with it, and waits for its verdict. A crash is a failure. The
// process runs no destructor of a static object.
#pragma once

#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <functional>

inline bool SucceedsAlone(const std::function<bool()>& work) {
  std::fflush(nullptr);
  const pid_t child = fork();
  if (child == 0) {
    const bool succeeded = work();
    std::fflush(nullptr);
    _exit(succeeded ? 0 : 1);
  }
  int status = 0;
  return child > 0 && waitpid(child, &status, 0) == child && WIFEXITED(status) && WEXITSTATUS(status) == 0;
}
