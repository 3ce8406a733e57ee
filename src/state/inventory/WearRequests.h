#pragma once

#include <deque>

#include "messages/NetworkMessage.h"
#include "state/SceneSingleton.h"

struct EquipItemMessage;
struct FastEquipLoadoutMessage;
struct UnequipItemMessage;

/// The requests to put on and take off that the server has not answered yet. On a slow link the player may
/// ask for the same again, or take off what an earlier request displaces: after a drag, or when the loading
/// popup has given up. The server would find that item missing and end the connection.
class WearRequests : public SceneSingleton<WearRequests>
{
public:
    WearRequests();

    bool MayEquip(int itemId) const;
    bool MayUnequip(int itemId) const;
    bool IsEmpty() const;

    /// Call it with each of these that is sent.
    void Add(const EquipItemMessage &request);
    void Add(const UnequipItemMessage &request);
    void Add(const FastEquipLoadoutMessage &request);
    /// Call it when a task is asked for: the server may first change into the loadout that is linked to it.
    void AddTaskStart();

private:
    /// Stands for the items of a loadout, which only the server knows.
    static constexpr int AnyItem = -1;

    struct Request {
        bool putsOn;
        int itemId;
        double awaitedUntil;
    };

    void Add(bool putsOn, int itemId);
    bool IsAwaited(const std::function<bool(const Request &)> &fits) const;
    void OnMessage(MessageType type, const Json &json);
    void OnConfirmed(bool putsOn, int itemId);

    std::deque<Request> unanswered; // the oldest first, as the server answers them
};
