#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

// Lets a test simulate the remote side of a connection, without using the tested code.

/// Converts hexadecimal digits to bytes: `Hex("27000000 00")`
std::string Hex(std::string_view digits);
/// Converts a number to `size` bytes in little-endian order.
std::string LittleEndian(std::int64_t number, int size);

/// 2024-02-29 12:34:56.7891234, in ticks of 100 nanoseconds.
constexpr std::int64_t LeapDay = 638448068967891234;
constexpr std::int64_t TicksPerSecond = 10'000'000;

/// A frame to send. Set `Length` to write a wrong payload length into the header.
struct Frame {
    std::string Payload = {};
    std::optional<std::int64_t> Length = {};
    std::optional<std::string> PresharedKey = {};
    int Status = 0;
    bool Request = false;
    bool Response = false;
    std::int64_t Timestamp = LeapDay;
    std::optional<std::int64_t> Expiration = {};
    std::string Conversation = Hex("33221100 5544 7766 8899aabbccddeeff");

    std::string Bytes() const;
};

/// A received frame. The functions read fields of its header, at the positions that they have in frames
/// without a preshared key.
struct ReceivedFrame {
    std::string Header;
    std::string Payload;

    int Flags() const { return Header.at(0); }
    int Status() const { return Header.at(9); }
    std::string Conversation() const { return Header.substr(Header.size() - 16); }
};

/// A TCP socket that a test uses as the remote side of a connection. All functions that wait have a timeout.
class RemoteSocket
{
public:
    /// Connects to a port. Throws if nothing listens there. `beforeConnect` is called after the socket has
    /// been created and before it connects.
    static RemoteSocket ConnectTo(int port, const std::function<void()> &beforeConnect = {});
    static RemoteSocket ListeningOn(int port, int backlog = 16);
    RemoteSocket(RemoteSocket &&other);
    ~RemoteSocket();

    RemoteSocket Accept() const;
    int PeerPort() const;
    void Write(std::string_view bytes) const;
    void Write(const Frame &frame) const { Write(frame.Bytes()); }
    /// Returns fewer bytes if the connection ends earlier.
    std::string Read(size_t count) const;
    ReceivedFrame ReadHeader() const;
    ReceivedFrame Read() const;
    /// Reads until the remote side has closed or reset the connection. Returns false after the timeout.
    bool WaitForEnd() const;
    bool StaysSilent() const;

    /// Simulates a broken network: drops all incoming packets without notifying the remote side. A listening
    /// socket then receives no connections.
    void BlockIncomingPackets() const;
    void AcceptIncomingPackets() const;

    void StopWriting() const;
    void Close();
    void Reset();

private:
    explicit RemoteSocket(int socket) : socket(socket) {}
    void DropPacketsBelow(int timeToLive) const;
    bool IsReadableWithin(int milliseconds) const;

    int socket;
};

/// Returns the number of files and sockets that this process has open. Pipes are not counted: connections do
/// not use them, and the thread sanitizer keeps two open after the first DNS lookup.
int OpenFileCount();
