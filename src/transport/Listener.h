#pragma once

#include <stop_token>

#include "transport/TcpSocket.h"

/// Accepts a server's incoming connections from Start until Stop. While it is paused, the port is closed.
class Listener : public std::enable_shared_from_this<Listener>
{
public:
    /// The server's callbacks, called on handler threads.
    struct Callbacks {
        /// Called for each accepted connection, never concurrently. The connection is closed unless the
        /// callback stores `client`.
        std::function<void(Listener &listener, std::shared_ptr<TcpSocket> client, const std::string &address,
                           int port)>
            Accepted;
        /// Called when an error stops the listener. If memory or file descriptors have run out, the listener
        /// continues when they are available again.
        std::function<void(std::exception_ptr error)> Failed;
        /// Called repeatedly while the listener is paused. Returning true resumes it.
        std::function<bool()> CanResume;
    };

    /// Converts the text to the IP address to listen on. Throws if it is not a valid address.
    static std::string ParseAddress(const std::string &text);

    Listener(const std::string &address, int port, Callbacks callbacks);

    /// Throws IoError if the port is not available.
    void Start();
    /// Closes the port until `CanResume` returns true. May be called only by the `Accepted` callback.
    void Pause();
    /// Stops listening permanently. Returns false if the listener had already been stopped.
    bool Stop();

    bool IsListening() const { return !isPaused && !IsStopped(); }
    bool IsStopped() const { return stop.stop_requested(); }
    std::stop_token Token() const { return stop.get_token(); }

private:
    void Open();
    void Close();
    void AcceptNext();
    void Accepted(const boost::system::error_code &error, std::shared_ptr<TcpSocket> client);
    void ResumeWhenPossible();

    const boost::asio::ip::tcp::endpoint endpoint;
    const Callbacks callbacks;
    std::stop_source stop;
    std::atomic<bool> isPaused = false;
    bool isOutOfResources = false;
    boost::asio::ip::tcp::acceptor acceptor; // used only on the socket thread
    // The address of the accepted client. Set by async_accept, because a socket that has been reset no longer
    // knows it.
    boost::asio::ip::tcp::endpoint peer;
};
