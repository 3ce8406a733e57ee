#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

// The other side of a link as a test plays it by hand, without any of our own code.

/// `Hex("27000000 00")`
std::string Hex(std::string_view digits);
/// The lowest byte first.
std::string Little(std::int64_t number, int size);

/// 2024-02-29 12:34:56.7891234
constexpr std::int64_t LeapDay = 638448068967891234;
constexpr std::int64_t TicksPerSecond = 10'000'000;

/// One frame. `Length` is what the header announces, when that is not the truth.
struct Frame {
    std::string Payload = {};
    std::optional<std::int64_t> Length = {};
    std::optional<std::string> Key = {};
    int Status = 0;
    bool Request = false;
    bool Response = false;
    std::int64_t Stamp = LeapDay;
    std::optional<std::int64_t> Expiration = {};
    std::string Conversation = Hex("33221100 5544 7766 8899aabbccddeeff");

    std::string Bytes() const;
};

/// What a frame without a key has in its places.
struct ReadFrame {
    std::string Header;
    std::string Payload;

    int Flags() const { return Header.at(0); }
    int Status() const { return Header.at(9); }
    std::string Conversation() const { return Header.substr(Header.size() - 16); }
};

/// A plain socket on the loopback address, which waits with a deadline.
class Wire
{
public:
    /// Throws when nobody listens there. What is to be done first comes when the socket is there already.
    static Wire To(int port, const std::function<void()> &first = {});
    static Wire ListeningOn(int port, int backlog = 16);
    Wire(Wire &&other);
    ~Wire();

    Wire Accept() const;
    int PeerPort() const;
    void Write(std::string_view bytes) const;
    void Write(const Frame &frame) const { Write(frame.Bytes()); }
    /// Less when the line ends before.
    std::string Read(size_t count) const;
    ReadFrame ReadHeader() const;
    ReadFrame Read() const;
    /// Reads on until the other side has closed or reset the line.
    bool IsEnded() const;
    bool StaysSilent() const;

    /// From now on nothing gets through to this side, and the other one is not told. A listening one then
    /// hears of nobody.
    void Cut() const;
    void Mend() const;

    void StopWriting() const;
    void Close();
    void Reset();

private:
    explicit Wire(int socket) : socket(socket) {}
    void DropPacketsBelow(int timeToLive) const;
    bool IsReadableWithin(int milliseconds) const;

    int socket;
};

/// How many sockets and files this program has open. Pipes do not count: links use none, and thread checking
/// opens two for good when it first looks up a name.
int OpenFiles();
