#include "server/SampleData.h"

#include <QFile>

#include "data/loading/FullReadonlyDatabase.h"

std::string SampleData::Text()
{
    QFile file(":/game-data.json");
    if (!file.open(QFile::ReadOnly))
        throw std::logic_error("The practice server's game data is not in the program");
    return file.readAll().toStdString();
}

void SampleData::Load()
{
    if (!FullReadonlyDatabase::SetupDatabasesFromConfigData(ConfigData::FromWebApi(Text())))
        throw std::logic_error("The practice server's game data does not fit the databases");
}
