#include "engine/PersistentData.h"

#include <QFile>
#include <QSaveFile>
#include <QStandardPaths>

#include "base/Log.h"

namespace
{
/// Opening the file reports a folder that could not be made.
QString PathToWrite(const std::filesystem::path &file)
{
    const auto path = PersistentData::Folder() / file;
    std::error_code ignored;
    std::filesystem::create_directories(path.parent_path(), ignored);
    return QString::fromStdString(path.string());
}

bool WriteAll(QFileDevice &file, QIODevice::OpenMode mode, std::string_view text)
{
    const auto size = qint64(text.size());
    return file.open(mode) && file.write(text.data(), size) == size && file.flush();
}

bool LogFailure(const QFileDevice &file)
{
    Log::Error("Cannot write " + file.fileName().toStdString() + ": " + file.errorString().toStdString());
    return false;
}
} // namespace

std::filesystem::path PersistentData::Folder()
{
    const auto shared = QStandardPaths::writableLocation(QStandardPaths::GenericDataLocation);
    return std::filesystem::path(shared.toStdString()) / "Skarvelin";
}

std::string PersistentData::FileName(std::string_view text)
{
    constexpr std::string_view unsafe = "/\\:*?\"<>|%\x7f";
    std::string name;
    for (size_t i = 0; i < text.size(); ++i) {
        const char character = text[i];
        const bool outerDot = character == '.' && (i == 0 || i + 1 == text.size());
        if (outerDot || static_cast<unsigned char>(character) < ' ' || unsafe.find(character) != unsafe.npos)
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
    const bool written = WriteAll(next, QIODevice::WriteOnly, text) && next.commit();
    return written || LogFailure(next);
}

bool PersistentData::Append(const std::filesystem::path &file, std::string_view text)
{
    QFile target(PathToWrite(file));
    return WriteAll(target, QIODevice::Append, text) || LogFailure(target);
}

void PersistentData::Delete(const std::filesystem::path &fileOrFolder)
{
    std::error_code error;
    std::filesystem::remove_all(Folder() / fileOrFolder, error);
    if (error)
        Log::Error("Cannot delete " + fileOrFolder.string() + ": " + error.message());
}
