/*
 * Runs a framed TCP server and client against each other over TLS and checks which certificates
 * each side accepts, and what both report when one is refused. A test first creates the pair with
 * one of the `UseTls` methods, then adjusts settings and callbacks, and last calls an `Expect`
 * method, which starts the server and connects. The certificates come from an authority that the
 * fixture owns, so a test can issue, revoke or self-sign them as it needs.
 */
#include "tests/transport/CertificateAuthority.h"
#include "tests/transport/ConnectionTest.h"

namespace
{
constexpr auto LocalAddress = "IP:127.0.0.1";

class Tls : public ConnectionTest
{
protected:
    /// Creates a server that does not request a client certificate, and a client without one.
    void UseTls(const Certificate &serverCertificate, const std::string &host = "127.0.0.1")
    {
        Use(std::make_shared<FramedTcpServer>("127.0.0.1", port, serverCertificate));
        server->SslConfiguration.ClientCertificateRequired = false;
        Use(std::make_shared<FramedTcpClient>(host, port, "", ""));
    }
    /// Creates a server that requests a client certificate, and a client with the given certificate. An empty
    /// certificate creates a client without one.
    void UseTlsWithClientCertificate(const Certificate &clientCertificate)
    {
        // Comes first because `UseTls` turns the certificate request off again.
        UseTls(authority.Issue(LocalAddress));
        server->SslConfiguration.ClientCertificateRequired = true;
        // `UseTls` has already made a client without a certificate, which stays in use if this one
        // is empty. The constructor below could not make it, since it throws for an empty
        // certificate.
        if (clientCertificate)
            Use(std::make_shared<FramedTcpClient>("127.0.0.1", port, clientCertificate));
    }

    void ExpectCommunication()
    {
        const auto peer = Connect();
        // A TLS record carries at most 16384 bytes, so this message needs at least seven of them
        // and has to be put together again at the other end.
        const std::string longest(100000, 'x');
        client->SendAsync(longest);
        server->SendAsync(peer->Guid, "secret");
        EXPECT_EQ(atServer.Received.Take(), longest);
        EXPECT_EQ(atClient.Received.Take(), "secret");
        client->Disconnect();
        EXPECT_EQ(atServer.Disconnected.Take(), DisconnectReason::Normal);
    }
    void ExpectFailedConnect()
    {
        server->Start();
        EXPECT_THROW(client->Connect(), std::runtime_error);
        // No waiting here: the error must have been reported by the time `Connect()` throws.
        EXPECT_TRUE(atClient.Errors.Take(0ms));
        EXPECT_FALSE(client->Connected());
    }
    /// Expects that the TLS handshake succeeds but the server closes the connection afterwards.
    void ExpectDisconnection()
    {
        server->Start();
        client->Connect();
        EXPECT_TRUE(atClient.Disconnected.Take());
        ExpectNoClients();
    }
    void ExpectNoClients()
    {
        // The server notices the end of a connection in its own time, so the count is polled.
        // After that the inboxes are read without waiting: a client that was turned away must have
        // caused neither a connected nor a disconnected event.
        EXPECT_TRUE(Eventually([&] { return server->Connections() == 0; }));
        EXPECT_TRUE(server->ListClients().empty());
        EXPECT_FALSE(atServer.Connected.Take(0ms) || atServer.Disconnected.Take(0ms));
    }

    const CertificateAuthority authority;
};
} // namespace

TEST_F(Tls, AcceptsAServerWithATrustedCertificate)
{
    UseTls(authority.Issue(LocalAddress));
    ExpectCommunication();
    // Revoking one certificate must leave the others of the same authority valid. The second round
    // also checks a host name instead of an IP address.
    authority.Revoke(authority.Issue("DNS:somebody.else"));
    UseTls(authority.Issue("DNS:localhost"), "localhost");
    ExpectCommunication();
}

TEST_F(Tls, RejectsServersWithInvalidCertificates)
{
    const auto revoked = authority.Issue(LocalAddress);
    authority.Revoke(revoked);
    // Each row pairs a certificate with the host that the client asks for. The two with foreign
    // names come from the trusted authority, so that nothing but the name can be the reason for
    // the refusal.
    const std::pair<Certificate, std::string> cases[] = {
        {CertificateAuthority::SelfSigned(LocalAddress), "127.0.0.1"},
        {authority.Issue("IP:10.0.0.1"), "127.0.0.1"},
        {authority.Issue("DNS:somebody.else"), "localhost"},
        {authority.Issue(LocalAddress, -1), "127.0.0.1"},
        {revoked, "127.0.0.1"},
    };
    for (const auto &[certificate, host] : cases) {
        UseTls(certificate, host);
        server->Start();
        EXPECT_THROW(client->Connect(), AuthenticationError) << certificate.Subject();
        // The refusal happens at the client, but the server has to report the broken handshake
        // too.
        EXPECT_TRUE(atServer.Errors.Take());
        ExpectNoClients();
    }
}

TEST_F(Tls, LetsTheCallbackAcceptAnInvalidServer)
{
    UseTls(CertificateAuthority::SelfSigned(LocalAddress));
    client->Settings.AcceptInvalidCertificates = true;
    ExpectCommunication();

    std::string validated;
    // The callback has the last word: it returns false, and the connection fails although
    // `AcceptInvalidCertificates` is still set from above. The chain has one element because a
    // self-signed certificate has no other issuer.
    client->SslConfiguration.ServerCertificateValidationCallback = [&](auto &shown, auto &chain,
                                                                       auto &errors) {
        validated = shown.Subject() + ' ' + std::to_string(chain.size()) + ' ' + errors;
        return false;
    };
    EXPECT_THROW(client->Connect(), AuthenticationError);
    EXPECT_EQ(validated, "CN=127.0.0.1 1 self-signed certificate");
}

TEST_F(Tls, RequiresValidClientCertificates)
{
    // A missing certificate and one from an unknown issuer must fail alike, already during the
    // handshake.
    for (const auto &certificate : {Certificate(), CertificateAuthority::SelfSigned("DNS:ada")}) {
        UseTlsWithClientCertificate(certificate);
        ExpectFailedConnect();
        EXPECT_TRUE(atServer.Errors.Take());
        ExpectNoClients();
    }
    UseTlsWithClientCertificate(authority.Issue("DNS:ada"));
    client->Settings.MutuallyAuthenticate = server->Settings.MutuallyAuthenticate = true;
    ExpectCommunication();
}

TEST_F(Tls, LetsTheCallbackAcceptAnInvalidClient)
{
    const auto onlyAda = [](auto &shown, auto &, auto &) { return shown.Subject() == "CN=ada"; };
    UseTlsWithClientCertificate({});
    // On the server this setting also admits a client that shows no certificate at all.
    server->Settings.AcceptInvalidCertificates = true;
    ExpectCommunication();

    UseTlsWithClientCertificate(CertificateAuthority::SelfSigned("DNS:eve"));
    server->Settings.AcceptInvalidCertificates = true;
    // Narrows the setting above: eve is turned away although invalid certificates are accepted in
    // general.
    server->SslConfiguration.ClientCertificateValidationCallback = onlyAda;
    ExpectDisconnection();
    client->Settings.AcceptInvalidCertificates = true;
    // The certificate chosen here takes the place of eve's, which the client was created with, and
    // so passes `onlyAda`.
    client->SslConfiguration.ClientCertificateSelectionCallback = [](auto &, auto &) {
        return CertificateAuthority::SelfSigned("DNS:ada");
    };
    ExpectCommunication();
}

TEST_F(Tls, RequiresBothCertificatesForMutualAuthentication)
{
    UseTlsWithClientCertificate(authority.Issue("DNS:ada"));
    server->SslConfiguration.ClientCertificateRequired = false; // so the client does not send its certificate
    // The handshake succeeds because no certificate was requested; the server then misses the
    // client's and closes the connection.
    server->Settings.MutuallyAuthenticate = true;
    ExpectDisconnection();
    // Now the client checks for itself, so `Connect()` throws instead of returning and being cut
    // off later.
    client->Settings.MutuallyAuthenticate = true;
    EXPECT_ERROR(client->Connect(), AuthenticationError, "Mutual authentication failed");
}

TEST_F(Tls, ReadsCertificatesWithTheirIssuersFromFiles)
{
    // The client trusts the authority but not the issuer in between, so the file has to bring that
    // issuer's certificate along for the connection below to succeed.
    const auto serverCertificate = authority.Save(authority.IssueIndirectly(LocalAddress), "password");
    EXPECT_THROW(FramedTcpServer("", port, serverCertificate, "wrong"), IoError);
    EXPECT_THROW(FramedTcpServer("", port, serverCertificate + ".missing", ""), IoError);
    // A server cannot do without a certificate file, whereas for a client an empty file name means
    // that it has none.
    EXPECT_THROW(FramedTcpServer("", port, "", ""), std::invalid_argument);
    EXPECT_THROW(FramedTcpClient("host", port, Certificate()), std::invalid_argument);

    Use(std::make_shared<FramedTcpServer>("127.0.0.1", port, serverCertificate, "password"));
    Use(std::make_shared<FramedTcpClient>("127.0.0.1", port, authority.Save(authority.Issue("DNS:ada"), ""),
                                          ""));
    ExpectCommunication();
}

TEST_F(Tls, SupportsOnlyTls12)
{
    UseTls(authority.Issue(LocalAddress));
    server->Start();
    const auto plain = RemoteSocket::ConnectTo(port);
    plain.Write(Frame{.Payload = "in the clear"});
    EXPECT_TRUE(plain.WaitForEnd());
    ExpectNoClients();

    // Creating the client with this version works; it is `Connect()` that refuses it.
    Use(std::make_shared<FramedTcpClient>("127.0.0.1", port, "", "", TlsVersion::Tls13));
    EXPECT_ERROR(client->Connect(), std::out_of_range, "Unsupported TLS version Tls13.");
}

TEST_F(Tls, SendsNothingUnencryptedBeforeTheHandshake)
{
    UseTls(authority.Issue(LocalAddress));
    server->Start();
    // This peer connects but does not begin the handshake, so the server has no keys to encrypt
    // with.
    const auto stalling = RemoteSocket::ConnectTo(port);
    // The server lists a client before its handshake is done. This is an assertion because `at(0)`
    // below needs an entry.
    ASSERT_TRUE(Eventually([&] { return !server->ListClients().empty(); }));
    const auto sent = server->SendAsync(server->ListClients().at(0)->Guid, "secret");
    server->DisconnectClients();
    // The message was held back, and its future yields false once the client is dropped. The empty
    // read then shows that the line ended without a single byte of it.
    EXPECT_FALSE(sent.get());
    EXPECT_EQ(stalling.Read(1), "");
    ExpectNoClients();
}
