#pragma once

#include "transport/SslConfiguration.h"

namespace TlsExtensions
{
/// OpenSSL's number for the version. Throws std::out_of_range for all but TLS 1.2.
int ToSslProtocols(TlsVersion version);
} // namespace TlsExtensions

/// The encryption of one link: what its handshake demands, and afterwards who the other side is.
///
/// The handshake fails for a certificate that no authority of this system vouches for, that names another
/// host, or that a list at hand revokes. A session that accepts invalid ones leaves that to `Judge`.
class TlsSession
{
public:
    /// A client may have no certificate of its own.
    static TlsSession ForClient(TlsVersion version, const Certificate &own, const std::string &host,
                                bool acceptsInvalid);
    static TlsSession ForServer(TlsVersion version, const Certificate &own, bool demandsCertificate,
                                bool acceptsInvalid);

    SSL *Native() const { return ssl.get(); }
    bool IsServer() const;

    /// After the handshake. Throws AuthenticationError when it is left to the callback, and that does not
    /// trust what the other side has shown.
    void Judge(const CertificateValidation &trusts) const;
    bool IsMutuallyAuthenticated() const;

private:
    enum class Side { Client, Server };

    TlsSession(Side side, TlsVersion version, const Certificate &own);
    void CheckOtherSide(bool acceptsInvalid);

    std::shared_ptr<SSL> ssl;
    bool isLeftToJudge = false;
};
