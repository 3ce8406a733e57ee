#pragma once

#include <deque>
#include <exception>
#include <map>

#include "base/Event.h"
#include "base/JsonFormat.h"
#include "engine/FileLock.h"
#include "engine/Routine.h"

/// All that outlasts a restart of the practice server, in one file, so that no stop falls between the two
/// halves of a trade. Nobody tells it of a change: it is written when it differs, each minute and at the end.
/// That will do for what time brings, since it is made up for after a crash; all else asks it to `SaveSoon`.
class World
{
public:
    /// Throws when the file is there and cannot be read, or another server has it. A start that fails leaves
    /// the file as it is.
    World();
    ~World();

    /// A feature's own record, as it was saved, or new: `Market &market = world.GetRecord<Market>("Market");`
    /// It lives as long as the world. Members that the file lacks keep the values that their struct gives
    /// them. Throws when what was saved does not fit, and when the name is in use.
    template<class Record>
    Record &GetRecord(const std::string &name)
    {
        const auto record = std::make_shared<Record>();
        GetRecord(name, {[record](const Json &json) { Codec<Record>::Read(json, *record); },
                         [record](std::string &out) { Codec<Record>::Write(*record, out); }});
        return *record;
    }

    /// Runs `add` now, unless this world has been given an addition of that name before:
    /// `world.AddOnce("sample clans", [&] { … });` What is to reach older worlds later needs a new name.
    void AddOnce(const std::string &name, const std::function<void()> &add);

    /// Something has happened that a crash must not undo: it is written within seconds.
    void SaveSoon();
    /// Writes it now, if it differs. False, with a line in the log, when that fails.
    bool Save();
    /// It cannot be written any more, as on a full disk; or, with false, it can again. The terminal hears of
    /// it, too.
    Event<bool> OnSaveFailed;
    bool IsSaveFailing() const { return isFailing; }

private:
    struct Kept {
        std::function<void(const Json &)> Read;
        std::function<void(std::string &)> Write;
    };

    void GetRecord(const std::string &name, Kept record);
    std::string ToText() const;
    bool Write();
    void OnAwake();
    Routine<> Wait();

    FileLock lock;
    std::string written;
    JsonObject unclaimed; ///< records of features that this build lacks are handed on
    std::map<std::string, Kept> kept;
    std::vector<std::string> &additions;

    enum class Look { NotPlanned, Planned, Due } look = Look::NotPlanned;
    bool isUrgent = true; ///< the start itself may add to the world
    bool isFailing = false;
    const int exceptionsAtStart = std::uncaught_exceptions();
    Subscription awake;
    Routines routines;
};

/// The record of something that the world keeps. It does not compile unless it names every member of the
/// struct: one that was forgotten would be lost at each restart, without a word.
#define COMPLETE_RECORD(Type, ...) \
    TOLERANT_RECORD(Type, __VA_ARGS__) \
    CHECK_NAMES_EVERY_MEMBER(Type, __VA_ARGS__)

/// A list whose elements stay in place while others come, for players and the like.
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
