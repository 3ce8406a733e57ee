#pragma once

#include <filesystem>

/// A lock between processes that share files. The operating system releases it when the process ends, even
/// after a crash.
class FileLock
{
public:
    /// `file` is a lock file in the game's data folder. It is created if necessary and stays empty.
    explicit FileLock(const std::filesystem::path &file);
    FileLock(const FileLock &) = delete;
    ~FileLock();

    /// Acquires the exclusive lock. Blocks until it is available.
    void Take();
    /// Acquires the exclusive lock if it is available. Returns false otherwise.
    [[nodiscard]] bool TryToTake();
    /// Acquires a shared lock, which several processes can hold at the same time.
    void Share();
    void Release();
    /// Returns true if another process, or another FileLock in this process, holds the lock. Does not acquire
    /// it.
    bool IsTaken() const;

private:
    int file;
};
