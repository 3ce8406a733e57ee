#include <gtest/gtest.h>

#include "base/Json.h"
#include "tests/transport/Thrown.h"
#include "transport/FrameCommon.h"
#include "transport/FrameStream.h"
#include "transport/FramedTcpClient.h"
#include "transport/FramedTcpServer.h"

using namespace std::chrono_literals;

TEST(FrameStream, NeverReadsBeyondItsLength)
{
    const auto whole = std::make_shared<MemoryStream>("0123456789rest");
    FrameStream window(10, whole);
    EXPECT_EQ(FrameCommon::ReadStreamFully(window), "0123456789");
    EXPECT_EQ(window.Position(), 10);
    EXPECT_EQ(FrameCommon::ReadStreamFully(*whole), "rest");
    EXPECT_ERROR(FrameStream(-1, whole), std::invalid_argument, "Content length must be zero or greater.");
}

TEST(FrameCommon, DistinguishesEmptyAndIncompletePayloads)
{
    FrameMessage message;
    message.DataStream = std::make_shared<MemoryStream>("abc");
    EXPECT_EQ(FrameCommon::ReadMessageData(message, 2), "");
    message.ContentLength = 5;
    EXPECT_EQ(FrameCommon::ReadMessageData(message, 2), std::nullopt);
}

TEST(FrameCommon, CompensatesTheSendersClockForExpirations)
{
    FrameMessage request;
    request.TimestampUtc = DateTime::SystemNow() + 1h;
    request.ExpirationUtc = request.TimestampUtc + 10s;
    const auto before = DateTime::SystemNow();
    const auto expiration = FrameCommon::GetExpirationTimestamp(request);
    EXPECT_GE(expiration, before + 10s - 1ms);
    EXPECT_LE(expiration, DateTime::SystemNow() + 10s + 1ms);
}

TEST(StreamReceivedEventArgs, ReadsItsDataOnce)
{
    const auto stream = std::make_shared<MemoryStream>("abcdef");
    const StreamReceivedEventArgs event({}, {}, 3, stream);
    EXPECT_EQ(event.Data(), "abc");
    EXPECT_EQ(event.Data(), "abc");
    EXPECT_EQ(FrameCommon::ReadStreamFully(*stream), "def");
    EXPECT_FALSE(StreamReceivedEventArgs({}, {}, 0, stream).Data());
}

TEST(FramedTcpStatistics, ReportsAndResets)
{
    FramedTcpStatistics statistics;
    statistics.CountReceived(3, 31);
    statistics.CountSent(1, 0);
    const auto report = statistics.ToString();
    EXPECT_TRUE(report.starts_with("--- Statistics ---\n    Started     : 2")) << report;
    EXPECT_NE(report.find("\n    Uptime      : 00:0"), report.npos) << report;
    EXPECT_TRUE(report.ends_with("\n    Received    : \n       Bytes    : 31\n       Messages : 3\n"
                                 "       Average  : 10 bytes\n    Sent        : \n       Bytes    : 0\n"
                                 "       Messages : 1\n       Average  : 0 bytes\n"))
        << report;
    statistics.Reset();
    EXPECT_EQ(statistics.ReceivedBytes() + statistics.ReceivedMessages() + statistics.SentMessages(), 0);
}

TEST(FramedTcpSettings, RejectInvalidValues)
{
    FramedTcpClientSettings client;
    FramedTcpServerSettings server;
    FramedTcpKeepaliveSettings keepalive;
    const struct {
        Setting<int> &setting;
        int defaultValue, invalid, allowed;
    } cases[] = {
        {client.StreamBufferSize, 65536, 0, 1},
        {client.MaxProxiedStreamSize, 67108864, 0, 1},
        {client.ConnectTimeoutSeconds, 5, 0, 1},
        {client.IdleServerTimeoutMs, 0, -1, 0},
        {client.IdleServerEvaluationIntervalMs, 1000, 0, 1},
        {client.LocalPort, 0, 1023, 0},
        {client.LocalPort, 0, 65536, 65535},
        {server.IdleClientTimeoutSeconds, 0, -1, 0},
        {server.MaxConnections, 4096, 0, 1},
        {keepalive.TcpKeepAliveRetryCount, 5, 0, 1},
    };
    for (const auto &[setting, defaultValue, invalid, allowed] : cases) {
        EXPECT_THROW(setting = invalid, std::logic_error) << invalid;
        EXPECT_EQ(setting.Get(), defaultValue);
        EXPECT_EQ((setting = allowed).Get(), allowed);
    }
    EXPECT_THROW(FramedTcpClient("", 1), std::invalid_argument);
    EXPECT_THROW(FramedTcpClient("host", -1), std::out_of_range);
    EXPECT_THROW(FramedTcpServer("", 0), std::out_of_range);
    EXPECT_THROW(FramedTcpServer("no address", 1), std::invalid_argument);
}

TEST(SerializationHelper, OmitsNullMembers)
{
    FramedTcpClient client("host", 1);
    EXPECT_THROW(client.SerializationHelper = nullptr, std::invalid_argument);
    const auto helper = client.SerializationHelper.Get();
    const auto value = helper->DeserializeJson(R"({"a":null,"b":[1,null,{}],"c":{"d":"["}})");
    EXPECT_EQ(helper->SerializeJson(value, false), R"({"b":[1,null,{}],"c":{"d":"["}})");
    EXPECT_EQ(helper->SerializeJson(value, true),
              "{\n  \"b\": [\n    1,\n    null,\n    {}\n  ],\n  \"c\": {\n    \"d\": \"[\"\n  }\n}");
    EXPECT_EQ(helper->SerializeJson(nullptr, true), "");
    EXPECT_THROW(helper->DeserializeJson(""), std::invalid_argument);
}
