#include "engine/PersistentData.h"

#include <QFile>
#include <QSaveFile>
#include <QStandardPaths>

#include <mutex>
#include <set>

#include "base/Log.h"

namespace
{
/// Creates the folders for the file and returns its full path. Errors are ignored here, because opening the
/// file will fail and report them.
QString PathToWrite(const std::filesystem::path &file)
{
    PersistentData::CreateFolder();
    const auto path = PersistentData::Folder() / file;
    std::error_code ignored;
    std::filesystem::create_directories(path.parent_path(), ignored);
    return QString::fromStdString(path.string());
}

bool WriteAll(QFileDevice &file, QIODevice::OpenMode mode, std::string_view text)
{
    if (!file.open(mode))
        return false;
    // Writes in a loop, because if the disk becomes full, the first call writes only a part, and only the
    // next one sets the error.
    while (!text.empty()) {
        const auto written = file.write(text.data(), qint64(text.size()));
        if (written <= 0)
            return false;
        text.remove_prefix(size_t(written));
    }
    return file.flush();
}

/// Records whether writing the file has failed. Returns true only for the first failure after a success, so
/// that repeated failures are not logged while the disk is full.
bool RecordWriteResult(const QString &file, bool isWritten)
{
    static std::mutex mutex;
    static std::set<QString> failingFiles;
    const std::lock_guard lock(mutex);
    if (!isWritten)
        return failingFiles.insert(file).second;
    failingFiles.erase(file);
    return false;
}

bool LogFailure(const QFileDevice &file, bool isWritten)
{
    if (RecordWriteResult(file.fileName(), isWritten))
        Log::Error("Cannot write " + file.fileName().toStdString() + ": " + file.errorString().toStdString());
    return isWritten;
}
} // namespace

std::filesystem::path PersistentData::Folder()
{
    const auto shared = QStandardPaths::writableLocation(QStandardPaths::GenericDataLocation);
    return std::filesystem::path(shared.toStdString()) / "Skarvelin";
}

void PersistentData::CreateFolder()
{
    std::error_code ignored;
    std::filesystem::create_directories(Folder(), ignored);
    std::filesystem::permissions(Folder(), std::filesystem::perms::owner_all, ignored);
}

std::string PersistentData::FileName(std::string_view text)
{
    constexpr std::string_view forbidden = "/\\:*?\"<>|%\x7f";
    std::string name;
    for (size_t i = 0; i < text.size(); ++i) {
        const char character = text[i];
        const bool outerDot = character == '.' && (i == 0 || i + 1 == text.size());
        if (outerDot || static_cast<unsigned char>(character) < ' ' ||
            forbidden.find(character) != forbidden.npos)
            name += '%' + QByteArray(1, character).toHex().toUpper().toStdString();
        else
            name += character;
    }
    return name;
}

std::optional<std::string> PersistentData::Read(const std::filesystem::path &file)
{
    QFile source(Folder() / file);
    if (!source.open(QIODevice::ReadOnly))
        return {};
    const auto text = source.readAll();
    return source.error() == QFile::NoError ? std::optional(text.toStdString()) : std::nullopt;
}

bool PersistentData::Write(const std::filesystem::path &file, std::string_view text)
{
    QSaveFile next(PathToWrite(file));
    return LogFailure(next, WriteAll(next, QIODevice::WriteOnly, text) && next.commit());
}

bool PersistentData::Append(const std::filesystem::path &file, std::string_view text)
{
    QFile target(PathToWrite(file));
    return LogFailure(target, WriteAll(target, QIODevice::Append, text));
}

void PersistentData::Delete(const std::filesystem::path &fileOrFolder)
{
    std::error_code error;
    std::filesystem::remove_all(Folder() / fileOrFolder, error);
    if (error)
        Log::Error("Cannot delete " + fileOrFolder.string() + ": " + error.message());
}
