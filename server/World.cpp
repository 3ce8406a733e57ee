#include "server/World.h"

#include <algorithm>
#include <iostream>

#include "base/Log.h"
#include "engine/Clock.h"
#include "engine/PersistentData.h"

namespace
{
constexpr auto File = "Practice server/world.json";
constexpr auto LockFile = "Practice server/world.lock";
constexpr auto OldFile = "Practice server/players.json"; // from older versions, which saved only players
constexpr double SecondsUntilUrgentSave = 2;
constexpr double SecondsUntilRegularSave = 60;

[[noreturn]] void ThrowInvalidFile(const std::string &reason)
{
    throw std::runtime_error("Cannot read " + (PersistentData::Folder() / File).string() + " (" + reason +
                             "). Repair it, or move it away to start a new world.");
}

/// Locks the file of the world, because two servers would overwrite each other's changes. If the file system
/// does not support locks, the server starts without one.
void LockWorld(FileLock &lock)
{
    if (!lock.TryToTake() && lock.IsTaken())
        throw std::runtime_error("Another practice server, perhaps on another machine, has " +
                                 (PersistentData::Folder() / File).string() + " open: end it first");
}

std::string ReadText(FileLock &lock)
{
    PersistentData::CreateFolder(); // also restricts the permissions of an existing folder
    LockWorld(lock);
    const auto folder = PersistentData::Folder();
    if (!exists(folder / File) && exists(folder / OldFile))
        rename(folder / OldFile, folder / File);
    if (!exists(folder / File))
        return "{}";
    const auto text = PersistentData::Read(File);
    if (!text)
        ThrowInvalidFile("it does not open");
    return *text;
}

JsonObject ParseRecords(const std::string &text)
try {
    auto json = ParseJson(text);
    if (!json.is_object())
        throw JsonError("expected an object");
    return std::move(json.get_object());
} catch (const JsonError &error) {
    ThrowInvalidFile(error.what());
}
} // namespace

World::World()
    : lock(LockFile), savedText(ReadText(lock)), unknownRecords(ParseRecords(savedText)),
      completedAddOnceCalls(GetRecord<std::vector<std::string>>("Additions"))
{
    timeSubscription = Clock::OnTimeAdvanced.Subscribe([this] { OnTimeAdvanced(); });
    OnTimeAdvanced();
}

World::~World()
{
    if (std::uncaught_exceptions() == exceptionsAtStart && !Save())
        std::cout << "The practice server has ended without saving. Recent progress is lost." << std::endl;
}

void World::GetRecord(const std::string &name, Format record)
{
    if (records.contains(name))
        throw std::logic_error("The world keeps a record called " + name + " already");
    try {
        const JsonFormatScope saved(JsonFormat::Saved);
        if (const auto *json = unknownRecords.if_contains(name))
            record.Read(*json);
    } catch (const JsonError &error) {
        ThrowInvalidFile(name + ": " + error.what());
    }
    unknownRecords.erase(name);
    records[name] = std::move(record);
}

void World::AddOnce(const std::string &name, const std::function<void()> &add)
{
    if (std::ranges::count(completedAddOnceCalls, name) > 0)
        return;
    add();
    completedAddOnceCalls.push_back(name);
}

std::string World::ToText() const
{
    const JsonFormatScope saved(JsonFormat::Saved);
    std::string text;
    text.reserve(savedText.size() + savedText.size() / 8); // avoids copying a large text several times
    const auto begin = [&](std::string_view name) {
        text += text.empty() ? "{\n" : ",\n";
        JsonText::Append(text, name);
        text += ':';
    };
    for (const auto &[name, record] : records) {
        begin(name);
        record.Write(text);
    }
    for (const auto &record : unknownRecords) {
        begin(record.key());
        JsonText::Append(text, record.value());
    }
    text += "\n}\n";
    return text;
}

void World::SaveSoon()
{
    if (std::exchange(isUrgent, true))
        return;
    routines.StopAll(); // cancels the regular save, which may be up to a minute away
    routines.Start(WaitForNextSave());
}

bool World::Save()
{
    const bool fails = !Write();
    if (std::exchange(isFailing, fails) != fails) {
        std::cout << (fails ? "The practice server cannot save: the disk may be full. Free some space, or "
                              "recent progress will be lost."
                            : "The practice server can save again.")
                  << std::endl;
        OnSaveFailingChanged(fails);
    }
    return !fails;
}

bool World::Write()
try {
    auto text = ToText();
    if (text != savedText && !PersistentData::Write(File, text))
        return false;
    savedText = std::move(text);
    return true;
} catch (const std::exception &error) {
    if (!isFailing)
        Log::Error(std::string("Cannot write the world: ") + error.what());
    return false;
}

/// Saves if a save is due, otherwise plans the next one. Called whenever the frame clock advances. The clock
/// of an idle server stands still, so an idle server plans no saves.
void World::OnTimeAdvanced()
{
    if (saveState == SaveState::Due && Save()) {
        saveState = SaveState::NotPlanned;
        isUrgent = false;
    } else if (saveState != SaveState::Planned) {
        // Also tries again after a failed save, because the disk may have free space by then.
        routines.Start(WaitForNextSave());
    }
}

Routine<> World::WaitForNextSave()
{
    saveState = SaveState::Planned;
    co_await Clock::Seconds(isUrgent ? SecondsUntilUrgentSave : SecondsUntilRegularSave);
    co_await Clock::EndOfFrame();
    saveState = SaveState::Due;
}
