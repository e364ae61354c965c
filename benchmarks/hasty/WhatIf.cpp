/*
 * Forks the process, runs the function in the child and brings its string back through a pipe.
 */
#include "hasty/WhatIf.h"

#include <sys/wait.h>
#include <unistd.h>

#include "data/Store.h"

namespace hasty {

std::string WhatIf(const std::function<std::string()>& play) {
  int ends[2];
  if (pipe(ends) != 0) return "";
  // Text still in the buffer would be copied into the child and could be printed twice.
  std::fflush(stdout);
  const pid_t copy = fork();
  if (copy == 0) {
    close(ends[0]);
    const engine::Store::Together nothingIsWritten;
    const std::string told = play();
    for (size_t sent = 0; sent < told.size();) {
      const ssize_t more = write(ends[1], told.data() + sent, told.size() - sent);
      if (more <= 0) break;
      sent += size_t(more);
    }
    _exit(0);
  }
  // While the parent holds a write end itself, read would never report the end.
  close(ends[1]);
  std::string told;
  std::array<char, 1 << 16> part;
  // Reading comes before waiting: a child with more text than the pipe holds blocks until someone
  // reads.
  for (ssize_t size = 0; (size = read(ends[0], part.data(), part.size())) > 0;) told.append(part.data(), size_t(size));
  close(ends[0]);
  int status = 0;
  waitpid(copy, &status, 0);
  return status == 0 ? told : "";
}

}  // namespace hasty
