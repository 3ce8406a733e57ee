#include "server/SampleData.h"

#include <QCryptographicHash>
#include <QDir>
#include <QtEndian>

#include "data/items/ItemDatabase.h"
#include "data/loading/FullReadonlyDatabase.h"

namespace
{
// The version of the game data is sent as a float, which cannot hold larger integers exactly.
constexpr std::uint32_t MaxVersion = (1 << 24) - 1;

Json ReadFiles()
{
    JsonObject document;
    for (const auto &entry : QDir(":/game-data").entryInfoList(QDir::Files, QDir::Name)) {
        QFile file(entry.filePath());
        file.open(QFile::ReadOnly);
        try {
            document[entry.baseName().toStdString()] = ParseJson(file.readAll().toStdString());
        } catch (const JsonError &error) {
            throw JsonError("game-data/" + entry.fileName().toStdString() + ": " + error.what());
        }
    }
    return document;
}

int VersionOf(const std::string &text)
{
    const auto hash = QCryptographicHash::hash(text, QCryptographicHash::Sha256);
    return int(1 + qFromBigEndian<std::uint32_t>(hash.data()) % MaxVersion);
}

std::string WriteWithVersion(Json document)
{
    auto &version = document.at("SharedSettings").at("Settings").as_object()["ConfigVersion"];
    version = nullptr; // not part of the hash
    version = VersionOf(WriteJson(document));
    return WriteJson(document);
}
} // namespace

const std::string &SampleData::Text()
{
    static const auto text = WriteWithVersion(ReadFiles());
    return text;
}

std::string SampleData::TextWithChange(const std::function<void(Json &)> &change, const std::string &text)
{
    auto document = ParseJson(text);
    change(document);
    return WriteWithVersion(std::move(document));
}

void SampleData::Load(const std::string &text)
{
    if (!FullReadonlyDatabase::SetupDatabasesFromConfigData(ConfigData::FromWebApi(text)))
        throw std::logic_error("The practice server's game data does not fit the databases");
}

const Item &SampleData::ItemNamed(const std::string &nameOrId)
{
    for (const auto &[id, item] : ItemDatabase::ItemList)
        if (item->Name == nameOrId || std::to_string(id) == nameOrId)
            return *item;
    throw std::invalid_argument("There is no item " + nameOrId);
}
