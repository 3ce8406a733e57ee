#include "server/WhenUnlocked.h"

#include <QCoreApplication>

#include <fcntl.h>
#include <sys/file.h>
#include <system_error>
#include <thread>

void WhenUnlocked(const std::string &file, std::function<void()> function)
{
    const int lock = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    if (lock < 0)
        throw std::system_error(errno, std::generic_category(), file);
    std::thread([lock, function = std::move(function)] {
        flock(lock, LOCK_EX);
        QMetaObject::invokeMethod(QCoreApplication::instance(), function, Qt::QueuedConnection);
    }).detach();
}
