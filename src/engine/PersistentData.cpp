#include "engine/PersistentData.h"

#include <QFile>
#include <QSaveFile>
#include <QStandardPaths>

#include "base/Log.h"

std::filesystem::path PersistentData::Folder()
{
    const auto shared = QStandardPaths::writableLocation(QStandardPaths::GenericDataLocation);
    return std::filesystem::path(shared.toStdString()) / "Skarvelin";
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
    const auto path = Folder() / file;
    std::error_code ignored; // opening the file reports a folder that could not be made
    std::filesystem::create_directories(path.parent_path(), ignored);
    QSaveFile next(QString::fromStdString(path.string()));
    const auto size = qint64(text.size());
    if (next.open(QIODevice::WriteOnly) && next.write(text.data(), size) == size && next.commit())
        return true;
    Log::Error("Cannot write " + path.string() + ": " + next.errorString().toStdString());
    return false;
}

void PersistentData::Delete(const std::filesystem::path &fileOrFolder)
{
    std::error_code error;
    std::filesystem::remove_all(Folder() / fileOrFolder, error);
    if (error)
        Log::Error("Cannot delete " + fileOrFolder.string() + ": " + error.message());
}
