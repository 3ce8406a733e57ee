#pragma once

#include <deque>
#include <functional>

#include "base/Event.h"
#include "base/Json.h"
#include "data/inventory/Belongings.h"
#include "session/NetworkClient.h"

/// The player's, as both sides have them. Some of what he does gets no answer, such as eating and looting,
/// and the server reads of it only later. Meanwhile it gives and takes, too. So that all lies in the same
/// places there and here, both do the same in the same order: what the server tells is done as if he had not
/// done those things yet, and then he does them again.
class PredictedBelongings
{
public:
    using Action = std::function<void(Belongings &)>;

    /// `onDeed` hears what a deed of his has brought or, below 0, taken.
    explicit PredictedBelongings(std::function<void(const ItemChange &)> onDeed);

    /// In the row of a message as the server has them, and else as they will be when it has read all.
    const Belongings &Now() const { return isInRow ? told : Expected(); }
    const Belongings &Expected() const { return deeds.empty() ? told : expected; }
    /// While `Now` leaves out what he has done himself.
    bool ExcludesPendingActions() const { return isInRow && !deeds.empty(); }
    /// The server does not have it yet, and may have had no room for it.
    bool IsPredicted(int itemId) const;

    void Reset();
    /// What the server has told.
    void Change(const Action &change);
    /// Tells the server, and does what it does, too, as soon as it reads that.
    template<AnyMessage Message>
    void Predict(const Message &request, Action deed)
    {
        NetworkClient::SendData(request);
        AddPending({Message::Type, ParseJson(ToJson(request)), std::move(deed)});
    }
    template<AnyMessage Message>
    void Predict(const Message &request, const ItemExchange &exchange)
    {
        Predict(request, [exchange](Belongings &his) { his.TryApplyAll(exchange, PlayerFacts::Local()); });
    }

private:
    struct PendingAction {
        MessageType Type;
        Json Request;
        Action Do;
    };

    void AddPending(PendingAction deed);
    void BeginRow();
    void EndRow();
    /// He may have done the same several times, such as eating a second loaf. Their requests cannot be told
    /// apart, but the server reads them in turn: as soon as fewer are unread than he has done, the oldest is
    /// read.
    bool IsRead(const PendingAction &oldest) const;
    void Replay();

    const std::function<void(const ItemChange &)> onDeed;
    Belongings told;
    std::deque<PendingAction> deeds; ///< the oldest first
    Belongings expected;             ///< with those
    Belongings known;                ///< what was told when they were last done
    bool isInRow = false;
    Subscription handlerStarted, handlerFinished;
};
