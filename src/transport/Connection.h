#pragma once

#include <deque>
#include <future>
#include <mutex>
#include <stop_token>

#include <boost/asio/awaitable.hpp>
#include <boost/asio/ip/tcp.hpp>

#include "transport/EventArgs.h"
#include "transport/FrameReader.h"
#include "transport/FramedTcpStatistics.h"

/// One link, on either side. Its socket is touched only by the thread that owns all sockets; everything
/// here may be called from any other thread.
class Connection : public std::enable_shared_from_this<Connection>
{
public:
    using Socket = boost::asio::ip::tcp::socket;
    /// Hears of a message that nobody waits for and that could not be written, and answers the result that
    /// its sender gets.
    using WriteFailure = std::function<bool(std::exception_ptr error)>;

    explicit Connection(std::shared_ptr<FramedTcpStatistics> statistics, WriteFailure writeFailed,
                        Socket socket = NewSocket());

    const std::shared_ptr<FramedTcpStatistics> Statistics;
    /// Why this side has ended the link, if it has.
    std::atomic<DisconnectReason> EndedFor = DisconnectReason::Normal;

    /// Opens the link to the first of the addresses that answers.
    boost::asio::awaitable<void> Connect(std::vector<boost::asio::ip::tcp::endpoint> addresses, int localPort,
                                         bool noDelay);
    /// From now on the link counts as open. False when it has been closed in the meantime.
    bool Open();
    bool IsOpen() const { return state == State::Open; }
    bool IsClosed() const { return state == State::Closed; }
    /// What is not written yet is dropped, and its senders learn it.
    void Close();

    /// Runs `then` when more has arrived than the reader has seen, or the line has ended. Until then the
    /// reader must be left alone.
    void Receive(std::function<void()> then);
    FrameReader &Reader() { return reader; }

    /// Queues one frame. Frames that wait together go out in one piece.
    std::shared_future<bool> SendAsync(const FrameMessage &header, std::string_view payload,
                                       std::stop_token token = {});
    /// Returns when the frame is written, and throws when it cannot be.
    void Send(const FrameMessage &header, std::string_view payload,
              std::chrono::milliseconds limit = std::chrono::hours(24));

private:
    static Socket NewSocket();

    enum class State { New, Open, Closed };
    struct Shipment;
    using ShipmentPointer = std::shared_ptr<Shipment>;

    ShipmentPointer Queue(const FrameMessage &header, std::string_view payload, ShipmentPointer separate);
    void ReadNext();
    void HandOver();
    void WriteNext();
    void Reuse(std::string buffer);
    void Fail(const ShipmentPointer &shipment, std::exception_ptr error);

    std::atomic<State> state = State::New;
    Socket socket;
    const WriteFailure writeFailed;
    FrameReader reader;

    std::mutex mutex; // guards what follows
    std::function<void()> whenArrived;
    std::vector<ReceiveBuffer::Block> arrived;
    boost::system::error_code lineEnd;
    bool reading = false;
    std::deque<ShipmentPointer> waiting;
    bool writing = false;
    std::string spare; // fresh memory costs more than filling it
};
