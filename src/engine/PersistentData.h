#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

/// Reads and writes files in the game's data folder. Paths are relative to that folder:
/// `PersistentData::Write("Development/configData.json", text)`.
namespace PersistentData
{
std::filesystem::path Folder();
/// Creates the data folder if necessary. Only the current user gets access, because it contains saved
/// passwords and guest keys.
void CreateFolder();

/// Converts any text, such as a player's name, to a valid file name. Characters that are not allowed, such as
/// slashes, are escaped as %XX.
std::string FileName(std::string_view text);

/// Returns `std::nullopt` if the file does not exist or cannot be read.
std::optional<std::string> Read(const std::filesystem::path &file);

/// Replaces the file atomically, so that after a crash it has either the old or the new content. Returns
/// false if writing fails. Repeated failures are logged only once.
bool Write(const std::filesystem::path &file, std::string_view text);

/// Appends to a file, which is created if necessary. Returns false if writing fails. Repeated failures are
/// logged only once.
bool Append(const std::filesystem::path &file, std::string_view text);

void Delete(const std::filesystem::path &fileOrFolder);
} // namespace PersistentData
