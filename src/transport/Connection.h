#pragma once

#include <deque>
#include <future>
#include <mutex>
#include <stop_token>

#include "transport/FrameReader.h"
#include "transport/FramedTcpStatistics.h"
#include "transport/PendingResponses.h"
#include "transport/TcpSocket.h"

/// One link, on either side: reads ahead of its receiver, and gathers the frames that wait to be written.
/// Everything here may be called from any thread but the one that owns the sockets.
class Connection : public std::enable_shared_from_this<Connection>
{
public:
    using Clock = std::chrono::steady_clock;
    /// Hears on a handlers' thread that the line has refused a frame for which nobody waits.
    using WriteFailure =
        std::function<void(const std::shared_ptr<Connection> &connection, std::exception_ptr error)>;
    /// What the sender of a frame learns when his token calls it off before it is written.
    enum class CalledOff { IsFalse, Throws };

    /// How long a goodbye may take when the other side has stopped reading.
    static constexpr std::chrono::milliseconds NoticeLimit{500};
    static constexpr std::chrono::milliseconds NoLimit = std::chrono::years(1);
    /// How long a line may be silent. A player hears within 20 seconds that it is dead, and keeps it while an
    /// answer takes 14.
    static constexpr std::chrono::seconds SilenceLimit{17};

    Connection(std::shared_ptr<TcpSocket> line, std::shared_ptr<FramedTcpStatistics> statistics,
               WriteFailure writeFailed);

    const std::shared_ptr<FramedTcpStatistics> Statistics;
    PendingResponses Answers;
    /// Why this side has ended the link, if it has.
    std::atomic<DisconnectReason> EndedFor = DisconnectReason::Normal;
    /// When the last frame was read.
    std::atomic<Clock::time_point> LastActivity = Clock::now();

    // Before the link is open. Both tell the outcome on the thread that owns the sockets.
    void Connect(TcpSocket::Destination destination, TcpSocket::Done done);
    void Secure(const TlsSession &session, TcpSocket::Done done);

    /// From now on frames are written. False when the link has been closed in the meantime.
    bool Open();
    bool IsOpen() const { return state == State::Open; }
    bool IsClosed() const { return state == State::Closed; }
    /// Whether no frame has been read for longer than that. A limit of zero is none.
    bool IsSilentFor(std::chrono::milliseconds limit) const;
    /// Whether not even the other one's system answers any more. For a link that this side has opened. Each
    /// call has a look, and tells what the one before has seen: it must not wait for the sockets' thread.
    bool IsDead();
    /// What is not written yet is dropped, and its senders learn it.
    void Close();

    /// Runs `then` when more has arrived than the reader has seen, or the line has ended. Until then the
    /// reader must be left alone.
    void Receive(std::function<void()> then);
    FrameReader &Reader() { return reader; }

    /// Queues one frame. Frames that wait together go out in one piece.
    std::shared_future<bool> SendAsync(const FrameMessage &header, std::string_view payload,
                                       std::stop_token token, CalledOff calledOff);
    /// Queues a frame whose failure is handled in a way of its own.
    void SendAsync(const FrameMessage &header, std::string_view payload, WriteFailure failed);
    /// Returns when the frame is written. Throws IoError when the line refuses it, CancelledError when the
    /// link was closed on this side, and TimeoutError.
    void Send(const FrameMessage &header, std::string_view payload, std::chrono::milliseconds limit);
    /// The bytes that wait because the other side does not read.
    size_t Unwritten() const;
    /// While one of these lives, frames are queued and not written, so that they leave in one piece. Whoever
    /// waits for his own with `Send` lets all of them go.
    std::shared_ptr<void> Hold();

private:
    enum class State { New, Open, Closed };
    struct Shipment;
    using ShipmentPointer = std::shared_ptr<Shipment>;

    void ReadNext();
    /// True when there is reason to read on.
    bool Arrived(Block block, std::exception_ptr error);
    void HandOver();

    /// Without a shipment of its own the frame joins those that wait.
    std::shared_future<bool> Queue(const FrameMessage &header, std::string_view payload, ShipmentPointer own);
    void CallOff(const ShipmentPointer &shipment, CalledOff calledOff);
    void LetGo();
    void BeginToWrite();
    void WriteNext();
    void Written(const ShipmentPointer &shipment, std::exception_ptr error);

    std::atomic<State> state = State::New;
    std::atomic<bool> isDead = false;
    const std::shared_ptr<TcpSocket> line;
    const WriteFailure writeFailed;
    FrameReader reader;
    bool isBurst = false; // for the sockets' thread only

    std::mutex readMutex; // guards what follows
    std::function<void()> whenArrived;
    std::vector<Block> arrived;
    std::optional<std::exception_ptr> lineEnd;
    bool isReading = false;

    mutable std::mutex writeMutex; // guards what follows
    std::deque<ShipmentPointer> waiting;
    bool isWriting = true; // which holds frames back until the link is open
    std::weak_ptr<void> hold;
};
