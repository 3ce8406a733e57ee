#pragma once

#include <deque>
#include <future>
#include <mutex>
#include <stop_token>

#include "transport/FrameReader.h"
#include "transport/FramedTcpStatistics.h"
#include "transport/PendingResponses.h"
#include "transport/TcpSocket.h"

/// A connection between client and server, used by both. Reads data ahead of the receiver and queues outgoing
/// frames. The functions may be called from any thread except the socket thread.
class Connection : public std::enable_shared_from_this<Connection>
{
public:
    using Clock = std::chrono::steady_clock;
    /// Called on a handler thread when a queued frame could not be sent.
    using WriteErrorHandler =
        std::function<void(const std::shared_ptr<Connection> &connection, std::exception_ptr error)>;
    /// The result of `SendAsync` if its stop token cancels the frame before it is sent: false, or
    /// CancelledError.
    enum class CancelResult { ReturnsFalse, Throws };

    /// Maximum time for sending a notice, such as the reason for a disconnection. The remote side may have
    /// stopped reading.
    static constexpr std::chrono::milliseconds NoticeTimeout{500};
    static constexpr std::chrono::milliseconds NoTimeout = std::chrono::years(1);
    /// A connection is considered lost if nothing, not even a TCP acknowledgement, has arrived for this time.
    /// Chosen so that players see a lost connection within 20 seconds, while delays of up to 14 seconds are
    /// tolerated.
    static constexpr std::chrono::seconds MaxSilence{17};

    Connection(std::shared_ptr<TcpSocket> socket, std::shared_ptr<FramedTcpStatistics> statistics,
               WriteErrorHandler onWriteError);

    const std::shared_ptr<FramedTcpStatistics> Statistics;
    PendingResponses Responses;
    /// The reason why this side has closed the connection. `Normal` if the connection is open or the remote
    /// side has closed it.
    std::atomic<DisconnectReason> CloseReason = DisconnectReason::Normal;
    /// The time when the last frame was received.
    std::atomic<Clock::time_point> LastActivity = Clock::now();

    // Connect and Secure must be called before Open. They call `done` on the socket thread.
    void Connect(TcpSocket::Destination destination, TcpSocket::Done done);
    void Secure(const TlsSession &session, TcpSocket::Done done);

    /// Starts sending queued frames. Returns false if the connection has already been closed.
    bool Open();
    bool IsOpen() const { return state == State::Open; }
    bool IsClosed() const { return state == State::Closed; }
    /// Returns true if no frame has been received for longer than `limit`. A limit of 0 disables the check.
    bool IsSilentFor(std::chrono::milliseconds limit) const;
    /// Returns whether the remote system has stopped acknowledging data. Works only for connections that this
    /// side has opened. Each call returns the result of the previous check and starts a new one on the socket
    /// thread.
    bool IsLost();
    /// Closes the connection. Frames that have not been sent yet are dropped, and their senders are notified.
    void Close();

    /// Calls `callback` once when new data has arrived or the connection has ended. Reader() must not be used
    /// until then.
    void WaitForData(std::function<void()> callback);
    FrameReader &Reader() { return reader; }

    /// Queues a frame. Frames that are queued at the same time are sent together. If `token` is stopped
    /// before the frame is sent, the result is false or throws CancelledError, as `cancelResult` says.
    std::shared_future<bool> SendAsync(const FrameMessage &header, std::string_view payload,
                                       std::stop_token token, CancelResult cancelResult);
    /// Queues a frame. Calls `onError` instead of the connection's own error handler if the frame cannot be
    /// sent.
    void SendAsync(const FrameMessage &header, std::string_view payload, WriteErrorHandler onError);
    /// Sends a frame and waits until it has been written to the socket. Throws IoError if writing fails,
    /// CancelledError if this side closes the connection, and TimeoutError after `limit`.
    void Send(const FrameMessage &header, std::string_view payload, std::chrono::milliseconds limit);
    /// Returns the number of queued bytes. It grows if the remote side does not read.
    size_t QueuedBytes() const;
    /// Delays the frames queued by `SendAsync` until the returned object is destroyed, and then sends them
    /// together. `Send` ends the delay earlier, because it waits until its own frame is sent.
    std::shared_ptr<void> DelaySending();

private:
    enum class State { New, Open, Closed };
    struct Batch;
    using BatchPointer = std::shared_ptr<Batch>;

    void ReadNext();
    /// Stores received data. Returns true if reading should continue.
    bool HandleReceived(Block block, std::exception_ptr error);
    void PassToReceiver();

    /// Appends a frame to the queue. If `ownBatch` is `nullptr`, the frame is sent together with other
    /// waiting frames.
    std::shared_future<bool> Queue(const FrameMessage &header, std::string_view payload,
                                   BatchPointer ownBatch);
    void Cancel(const BatchPointer &batch, CancelResult cancelResult);
    void ResumeSending();
    void StartWriting();
    void WriteNext();
    void HandleWritten(const BatchPointer &batch, std::exception_ptr error);

    std::atomic<State> state = State::New;
    std::atomic<bool> isLost = false;
    const std::shared_ptr<TcpSocket> socket;
    const WriteErrorHandler onWriteError;
    FrameReader reader;
    bool hasMuchTraffic = false; // used only on the socket thread

    std::mutex readMutex; // guards the members from onDataArrived to isReading
    std::function<void()> onDataArrived;
    std::vector<Block> receivedBlocks;
    std::optional<std::exception_ptr> endError;
    bool isReading = false;

    mutable std::mutex writeMutex; // guards the members from queuedBatches to sendDelay
    std::deque<BatchPointer> queuedBatches;
    bool isWriting = true; // initially true, so that nothing is sent before Open()
    std::weak_ptr<void> sendDelay;
};
