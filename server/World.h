#pragma once

#include <deque>
#include <exception>
#include <map>

#include "base/Event.h"
#include "base/JsonFormat.h"
#include "engine/FileLock.h"
#include "engine/Routine.h"

/// Everything that the server saves. It is a single file, so that a crash cannot lose one half of a trade.
/// The file is written every minute and at shutdown, if anything has changed. Call `SaveSoon` after changes
/// that a crash must not undo.
class World
{
public:
    /// Throws if the file exists but cannot be read, or if another server uses it. A failed start does not
    /// change the file.
    World();
    ~World();

    /// Returns a feature's record, either as saved or new:
    ///
    ///     Market &market = world.GetRecord<Market>("Market");
    ///
    /// The reference is valid as long as the world exists. Members that are missing in the file keep their
    /// default values. Throws if the saved data is invalid or if the name is already in use.
    template<class Record>
    Record &GetRecord(const std::string &name)
    {
        const auto record = std::make_shared<Record>();
        GetRecord(name, {[record](const Json &json) { Codec<Record>::Read(json, *record); },
                         [record](std::string &out) { Codec<Record>::Write(*record, out); }});
        return *record;
    }

    /// Runs `add` once in each world, and saves `name`, so that it is not run again after a restart:
    /// `world.AddOnce("sample clans", [&] { … });` If `add` has changed and must also run in existing worlds,
    /// change the name.
    void AddOnce(const std::string &name, const std::function<void()> &add);

    /// Saves within seconds. For changes that a crash must not undo.
    void SaveSoon();
    /// Saves now, if anything has changed. Logs an error and returns false if that fails.
    bool Save();
    /// Raised with true when saving begins to fail, for example because the disk is full, and with false when
    /// it works again.
    Event<bool> OnSaveFailingChanged;
    bool IsSaveFailing() const { return isFailing; }

private:
    struct Format {
        std::function<void(const Json &)> Read;
        std::function<void(std::string &)> Write;
    };

    void GetRecord(const std::string &name, Format record);
    std::string ToText() const;
    bool Write();
    void OnTimeAdvanced();
    Routine<> WaitForNextSave();

    FileLock lock;
    std::string savedText;
    JsonObject unknownRecords; ///< records of features that only newer versions have; saved unchanged
    std::map<std::string, Format> records;
    std::vector<std::string> &completedAddOnceCalls; ///< first arguments of earlier `AddOnce` calls

    enum class SaveState { NotPlanned, Planned, Due } saveState = SaveState::NotPlanned;
    /// Whether to save within seconds instead of a minute. True at first, because the server's features add
    /// data to a new world while they start.
    bool isUrgent = true;
    bool isFailing = false;
    const int exceptionsAtStart = std::uncaught_exceptions();
    Subscription timeSubscription;
    Routines routines;
};

/// Declares the JSON format of a struct that is saved in the world. Does not compile unless every member is
/// listed, because a forgotten member would be lost at each restart.
#define COMPLETE_RECORD(Type, ...) \
    TOLERANT_RECORD(Type, __VA_ARGS__) \
    CHECK_NAMES_EVERY_MEMBER(Type, __VA_ARGS__)

/// The JSON format of `std::deque`. The list of players is a deque, because its elements keep their addresses
/// when it grows.
template<class T>
struct Codec<std::deque<T>> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const std::deque<T> &) { return false; }
    static void Read(const Json &json, std::deque<T> &list)
    {
        auto elements = ReadRecord<std::vector<T>>(json);
        list.assign(std::move_iterator(elements.begin()), std::move_iterator(elements.end()));
    }
    static void Write(const std::deque<T> &list, std::string &out)
    {
        out += '[';
        for (const auto &element : list) {
            if (&element != &list.front())
                out += ',';
            Codec<T>::Write(element, out);
        }
        out += ']';
    }
};
