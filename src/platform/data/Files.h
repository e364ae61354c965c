// Files in the program's data and cache folders, by name ("DEV_LOG.txt", "images/ad1.png"). A name cannot lead out of
// its folder. What fails is logged and reported, and costs nothing that was there.
#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Files {
 public:
  static const Files& Data();
  static const Files& Cache();

  bool Exists(std::string_view name) const;
  std::optional<std::string> Read(std::string_view name) const;
  bool Write(std::string_view name, std::string_view bytes) const;  // the old content or the new one, never a part
  bool Append(std::string_view name, std::string_view text) const;
  bool Delete(std::string_view name) const;                           // true when there is no such file any more
  std::vector<std::string> List(std::string_view folder = "") const;  // names of the files in it, in order
  std::filesystem::path Path(std::string_view name) const;            // empty when the name is refused

  // The same for any path, for what has checked it.
  static std::optional<std::string> ReadFrom(const std::filesystem::path& path);
  static bool WriteTo(const std::filesystem::path& path, std::string_view bytes);

 private:
  explicit Files(std::filesystem::path (*folder)()) : folder_(folder) {}
  std::filesystem::path (*folder_)();
};

}  // namespace engine
