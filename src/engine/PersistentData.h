#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

/// The files that the game keeps on this device, named by their path inside the game's own folder:
/// `PersistentData::Write("Development/configData.json", text)`.
namespace PersistentData
{
std::filesystem::path Folder();
/// Makes it, if need be, and keeps everybody else on this computer out: passwords and guests' keys lie there.
void CreateFolder();

/// A player's name, or any other text, as the name of a file: what could leave its folder or break the name
/// becomes %XX.
std::string FileName(std::string_view text);

/// Nothing when the file is not there or cannot be read.
std::optional<std::string> Read(const std::filesystem::path &file);

/// Replaces the file as a whole: after a crash it holds either the old text or the new one.
/// Answers false when it cannot be written, and logs that until it can again only once.
bool Write(const std::filesystem::path &file, std::string_view text);

/// Adds to the end of a file, and makes it if need be. Answers and logs like `Write`.
bool Append(const std::filesystem::path &file, std::string_view text);

void Delete(const std::filesystem::path &fileOrFolder);
} // namespace PersistentData
