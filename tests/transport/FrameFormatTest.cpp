#include <gtest/gtest.h>

#include "tests/transport/RemoteSocket.h"
#include "tests/transport/Thrown.h"
#include "transport/Errors.h"
#include "transport/FrameCommon.h"
#include "transport/FrameMessageBuilder.h"
#include "transport/FrameReader.h"

using namespace FrameMessageBuilder;

namespace
{
const Guid Conversation = *Guid::FromText("00112233-4455-6677-8899-aabbccddeeff");

FrameMessage OnLeapDay(FrameMessage message)
{
    message.TimestampUtc = DateTime(LeapDay);
    if (message.ExpirationUtc)
        message.ExpirationUtc = DateTime(DateTime::UnixEpochTicks);
    message.ConversationGuid = Conversation;
    return message;
}

FrameMessage Read(const std::string &bytes)
{
    return BuildFromStream(std::make_shared<MemoryStream>(bytes), 16384);
}

std::string WithHeaderOf(int size)
{
    auto bytes = Frame().Bytes().replace(0, 4, LittleEndian(size, 4));
    bytes.resize(size_t(4 + size));
    return bytes;
}

void Receive(FrameReader &reader, std::string_view bytes)
{
    Block block(100);
    block.Append(bytes);
    reader.Buffer().Add(std::move(block));
}
} // namespace

TEST(FrameFormat, ReadsAndWritesTheServersFormat)
{
    auto key = ConstructStatus(MessageStatus::AuthRequested);
    key.SetPresharedKey("0123456789abcdef");
    auto allFields = key;
    allFields.Status = MessageStatus::RegisterClient;
    allFields.SenderGuid = *Guid::FromText("0a0b0c0d-0e0f-1011-1213-141516171819");
    const SyncRequest request;

    const std::string stamp = " 22815dd62239dc08 ", epoch = "0080b5f7f57f9f08 ",
                      guid = "33221100 5544 7766 8899aabbccddeeff",
                      keyBytes = "30313233343536373839616263646566 ";
    const struct {
        FrameMessage message;
        std::string hex;
    } cases[] = {
        {ConstructNew("{}", {}), "27000000 00 0200000000000000 00000000 00 00" + stamp + guid},
        {ConstructNew("", MetadataMap()), "27000000 02 0000000000000000 00000000 00 00" + stamp + guid},
        {ConstructStatus(MessageStatus::Shutdown),
         "2f000000 04 0000000000000000 08000000 00 00" + stamp + epoch + guid},
        {ConstructSyncRequest("?", {}, {}),
         "2f000000 04 0100000000000000 00000000 01 00" + stamp + epoch + guid},
        {ConstructSyncResponse(request, SyncResponse(request, "active")),
         "2f000000 06 0600000000000000 00000000 00 01" + stamp + epoch + guid},
        {key, "3f000000 05 0000000000000000 " + keyBytes + "04000000 00 00" + stamp + epoch + guid},
        {allFields, "4f000000 0d 0000000000000000 " + keyBytes + "0b000000 00 00" + stamp + epoch + guid +
                        "0d0c0b0a 0f0e 1110 1213141516171819"},
    };
    for (const auto &[message, hex] : cases) {
        SCOPED_TRACE(hex);
        EXPECT_EQ(GetHeaderBytes(OnLeapDay(message)), Hex(hex));
        auto read = Read(Hex(hex));
        EXPECT_FALSE(read.Metadata);
        read.Metadata = message.Metadata;
        EXPECT_EQ(GetHeaderBytes(read), Hex(hex));
    }
}

TEST(FrameFormat, AcceptsUnknownValues)
{
    EXPECT_EQ(Read(WithHeaderOf(16384)).ConversationGuid, Conversation);
    EXPECT_EQ(Read(Frame{.Length = 100000}.Bytes()).ContentLength, 100000);
    EXPECT_EQ(Read(Frame{.Status = 77}.Bytes()).Status, MessageStatus(77));
    EXPECT_EQ(Read(Frame{.Timestamp = DateTime::MaxTicks}.Bytes()).TimestampUtc.Year(), 9999);

    auto unusual = WithHeaderOf(39 + 16);
    unusual[4] =
        char(0xf8);      // unknown flags, and the flag for a sender, which this status normally does not have
    unusual[4 + 13] = 2; // neither 0 nor 1; must be read as true
    unusual[4 + 39 + 15] = 1;
    EXPECT_TRUE(Read(unusual).SyncRequest);
    EXPECT_EQ(Read(unusual).SenderGuid.ToText(), "00000000-0000-0000-0000-000000000001");
}

TEST(FrameFormat, RejectsInvalidFrames)
{
    const std::string tooLong = "), must be more than zero and less or equal to 16384 bytes.";
    EXPECT_ERROR(Read(WithHeaderOf(16385)), IoError, "Invalid header size (16385" + tooLong);
    EXPECT_ERROR(Read(Hex("ffffffff")), IoError, "Invalid header size (-1" + tooLong);
    EXPECT_ERROR(Read(Hex("00000000")), std::out_of_range, "Size must be greater than zero.");
    EXPECT_ERROR(Read(Hex("2700")), IoError, "End of stream reached.");
    EXPECT_ERROR(Read(WithHeaderOf(20)), IoError, "End of stream reached.");
    EXPECT_THROW(Read(WithHeaderOf(38)), std::invalid_argument);
    EXPECT_ERROR(Read(Frame{.Length = -1}.Bytes()), IoError, "Invalid content length.");
    EXPECT_ERROR(Read(Frame{.Length = 100001}.Bytes()), IoError,
                 "Content length exceeds the max content length. 100001 > 100000 bytes.");
    EXPECT_THROW(Read(Frame{.Timestamp = -1}.Bytes()), std::out_of_range);
    EXPECT_THROW(Read(Frame{.Expiration = DateTime::MaxTicks + 1}.Bytes()), std::out_of_range);
}

TEST(FrameFormat, ReadsFramesThatArriveInPieces)
{
    const std::vector<std::string> payloads{"one", "", std::string(250, 'x'), "left unread", "last"};
    std::string bytes;
    for (const auto &payload : payloads)
        bytes += Frame{.Payload = payload}.Bytes();

    for (const size_t piece : {1, 3, 44, 100}) {
        FrameReader reader;
        std::vector<std::string> received;
        for (size_t from = 0; from < bytes.size(); from += piece) {
            Receive(reader, bytes.substr(from, piece));
            while (const auto *frame = reader.Next(16384, [](auto &) { return true; }))
                received.push_back(received.size() == 3 ? payloads[3]
                                                        : *FrameCommon::ReadMessageData(*frame, 7));
        }
        EXPECT_EQ(received, payloads) << piece;
    }
}

TEST(FrameFormat, KeepsItsKeyIfTheNewOneIsInvalid)
{
    FrameMessage message;
    message.SetPresharedKey("0123456789abcdef");
    EXPECT_ERROR(message.SetPresharedKey("short"), std::invalid_argument, "PresharedKey must be 16 bytes.");
    EXPECT_TRUE(message.PresharedKey());
    message.SetPresharedKey({});
    EXPECT_FALSE(message.PresharedKey());
}

TEST(FrameFormat, DescribesAFrameAsText)
{
    auto message = Read(Frame{.Payload = "abc", .Status = 9, .Request = true, .Expiration = LeapDay}.Bytes());
    message.Metadata = MetadataMap{{"note", 1}};
    EXPECT_EQ(message.ToString(), "---\n"
                                  "  Preshared key     : null\n"
                                  "  Status            : Heartbeat\n"
                                  "  SyncRequest       : True\n"
                                  "  SyncResponse      : False\n"
                                  "  ExpirationUtc     : 2024-02-29 12:34:56.789+00:00\n"
                                  "  ConversationGuid  : 00112233-4455-6677-8899-aabbccddeeff\n"
                                  "  Metadata          : 1 entries\n"
                                  "  DataStream        : present, 3 bytes\n");
}
