#include "engine/FileLock.h"

#include <fcntl.h>
#include <unistd.h>

#include "engine/PersistentData.h"

namespace
{
struct flock WholeFile(short kind)
{
    struct flock whole = {};
    whole.l_type = kind;
    whole.l_whence = SEEK_SET;
    return whole;
}
} // namespace

FileLock::FileLock(const std::filesystem::path &file)
{
    const auto path = PersistentData::Folder() / file;
    // Errors are ignored, because if the folder cannot be created, there are no shared files either.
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
    auto whole = WholeFile(F_WRLCK);
    fcntl(file, F_OFD_SETLKW, &whole);
}

bool FileLock::TryToTake()
{
    auto whole = WholeFile(F_WRLCK);
    return fcntl(file, F_OFD_SETLK, &whole) == 0;
}

void FileLock::Share()
{
    auto whole = WholeFile(F_RDLCK);
    fcntl(file, F_OFD_SETLK, &whole);
}

void FileLock::Release()
{
    auto whole = WholeFile(F_UNLCK);
    fcntl(file, F_OFD_SETLK, &whole);
}

bool FileLock::IsTaken() const
{
    auto whole = WholeFile(F_WRLCK);
    return fcntl(file, F_OFD_GETLK, &whole) == 0 && whole.l_type != F_UNLCK;
}
