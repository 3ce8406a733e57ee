#include "engine/FileLock.h"

#include <fcntl.h>
#include <unistd.h>

#include "engine/PersistentData.h"

namespace
{
struct flock LockOnWholeFile(short type)
{
    struct flock lock = {};
    lock.l_type = type;
    lock.l_whence = SEEK_SET;
    return lock;
}
} // namespace

FileLock::FileLock(const std::filesystem::path &file)
{
    const auto path = PersistentData::Folder() / file;
    // Ignores errors: if the folder cannot be created, there are no shared files to protect either.
    std::error_code ignored;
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
    auto lock = LockOnWholeFile(F_WRLCK);
    fcntl(file, F_OFD_SETLKW, &lock);
}

bool FileLock::TryToTake()
{
    auto lock = LockOnWholeFile(F_WRLCK);
    return fcntl(file, F_OFD_SETLK, &lock) == 0;
}

void FileLock::Share()
{
    auto lock = LockOnWholeFile(F_RDLCK);
    fcntl(file, F_OFD_SETLK, &lock);
}

void FileLock::Release()
{
    auto lock = LockOnWholeFile(F_UNLCK);
    fcntl(file, F_OFD_SETLK, &lock);
}

bool FileLock::IsTaken() const
{
    auto lock = LockOnWholeFile(F_WRLCK);
    return fcntl(file, F_OFD_GETLK, &lock) == 0 && lock.l_type != F_UNLCK;
}
