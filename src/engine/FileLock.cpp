#include "engine/FileLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include "engine/PersistentData.h"

FileLock::FileLock(const std::filesystem::path &file)
{
    const auto path = PersistentData::Folder() / file;
    std::error_code ignored; // without the file there is nothing to share either
    std::filesystem::create_directories(path.parent_path(), ignored);
    this->file = open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
}

FileLock::~FileLock()
{
    if (file >= 0)
        close(file);
}

void FileLock::Take()
{
    flock(file, LOCK_EX);
}

bool FileLock::TryToTake()
{
    return flock(file, LOCK_EX | LOCK_NB) == 0;
}

void FileLock::Release()
{
    flock(file, LOCK_UN);
}
