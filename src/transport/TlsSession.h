#pragma once

#include "transport/SslConfiguration.h"

namespace TlsExtensions
{
/// Returns OpenSSL's constant for the version. Throws std::out_of_range for any version except TLS 1.2.
int ToSslProtocols(TlsVersion version);
} // namespace TlsExtensions

/// The TLS state of one connection: configures the handshake, and then checks the remote side's certificate.
///
/// By default the handshake fails if the remote side's certificate is not signed by a trusted authority,
/// belongs to another host or has been revoked. If invalid certificates are accepted, `ValidateCertificate`
/// decides after the handshake instead.
class TlsSession
{
public:
    /// `ownCertificate` may be empty, since clients do not need a certificate.
    static TlsSession ForClient(TlsVersion version, const Certificate &ownCertificate,
                                const std::string &host, bool acceptsInvalid);
    static TlsSession ForServer(TlsVersion version, const Certificate &ownCertificate,
                                bool requiresCertificate, bool acceptsInvalid);

    SSL *Native() const { return ssl.get(); }
    bool IsServer() const;

    /// If invalid certificates are accepted, lets the callback check the remote side's certificate after the
    /// handshake, and throws AuthenticationError if the callback does not trust it. Otherwise does nothing,
    /// because the handshake has already checked the certificate.
    void ValidateCertificate(const CertificateValidation &isTrusted) const;
    bool IsMutuallyAuthenticated() const;

private:
    enum class Side { Client, Server };

    TlsSession(Side side, TlsVersion version, const Certificate &ownCertificate);
    void RequestRemoteCertificate(bool acceptsInvalid);

    std::shared_ptr<SSL> ssl;
    bool isValidatedByCallback = false;
};
