#pragma once

#include <stop_token>

#include "transport/TcpSocket.h"

/// A server's open port, from one Start to its Stop. In between it may be paused, with the port closed.
class Listener : public std::enable_shared_from_this<Listener>
{
public:
    /// What the listener tells and asks its server, on the threads for handlers.
    struct Owner {
        /// One at a time. A line that is not kept is closed.
        std::function<void(Listener &listener, std::shared_ptr<TcpSocket> line, const std::string &address,
                           int port)>
            Accepted;
        /// Nobody else gets in after this, unless only files or memory are short: then once others have gone.
        std::function<void(std::exception_ptr error)> Failed;
        /// Asked during a pause, which ends with a yes.
        std::function<bool()> HasRoom;
    };

    /// The address as it is listened on. Throws when the text is none.
    static std::string AddressOf(const std::string &text);

    Listener(const std::string &address, int port, Owner owner);

    /// Throws IoError when the port cannot be had.
    void Start();
    /// For `Accepted`.
    void Pause();
    /// For good, paused or not. False when it was stopped before.
    bool Stop();

    bool IsListening() const { return !isPaused && !IsStopped(); }
    bool IsStopped() const { return stop.stop_requested(); }
    std::stop_token Token() const { return stop.get_token(); }

private:
    void Open();
    void Close();
    void AcceptNext();
    void Accepted(const boost::system::error_code &error, std::shared_ptr<TcpSocket> line);
    void ResumeWhenThereIsRoom();

    const boost::asio::ip::tcp::endpoint endpoint;
    const Owner owner;
    std::stop_source stop;
    std::atomic<bool> isPaused = false;
    bool isShort = false;
    boost::asio::ip::tcp::acceptor acceptor; // for the sockets' thread only
    boost::asio::ip::tcp::endpoint peer; // comes with the accept: a socket that was reset does not tell it
};
