#pragma once

#include <filesystem>

/// Keeps programs that share files apart. The system lets go of it however a program ends.
class FileLock
{
public:
    /// A file of its own in the game's folder, which stays empty.
    explicit FileLock(const std::filesystem::path &file);
    FileLock(const FileLock &) = delete;
    ~FileLock();

    /// Waits for whoever has it.
    void Take();
    /// False when another program has it.
    [[nodiscard]] bool TryToTake();
    /// Takes it together with other programs that share it.
    void Share();
    void Release();
    /// By another program or another lock of this one. Asking takes nothing.
    bool IsTaken() const;

private:
    int file;
};
