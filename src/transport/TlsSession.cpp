/*
 * Sets up one OpenSSL session per connection and settles who judges the remote certificate.
 * ForClient and ForServer build the session, then RequestRemoteCertificate picks either OpenSSL's
 * verdict during the handshake or a later callback, and records the choice in
 * isValidatedByCallback. ValidateCertificate reads that flag and must run after the handshake,
 * when the remote certificate and the verification result exist.
 */
#include "transport/TlsSession.h"

#include <openssl/err.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>

#include "transport/Errors.h"

namespace
{
void ThrowUnlessSuccessful(bool succeeded)
{
    if (succeeded)
        return;
    // The newest entry in OpenSSL's error queue gives the reason. An empty queue yields null and
    // thus "unknown reason".
    const char *reason = ERR_reason_error_string(ERR_peek_last_error());
    // The queue belongs to the thread, so a leftover entry could make a later TLS operation there
    // look failed.
    ERR_clear_error();
    throw AuthenticationError(std::string("Cannot set up TLS: ") + (reason ? reason : "unknown reason"));
}

/// Ignores missing certificate revocation lists, because most systems do not have them. Returns the
/// validation result for all other errors.
int IgnoreMissingRevocationList(int isValid, X509_STORE_CTX *check)
{
    if (X509_STORE_CTX_get_error(check) != X509_V_ERR_UNABLE_TO_GET_CRL)
        return isValid;
    X509_STORE_CTX_set_error(check, X509_V_OK);
    return 1;
}

// Lets the handshake continue past a verification error. The error stays recorded, so
// ValidateCertificate can still read it with SSL_get_verify_result.
int AcceptAnyCertificate(int, X509_STORE_CTX *)
{
    return 1;
}

Certificate ShareCertificate(X509 *certificate)
{
    // The callers hold borrowed pointers, so the new Certificate needs a reference of its own.
    X509_up_ref(certificate);
    return Certificate(certificate);
}
} // namespace

int TlsExtensions::ToSslProtocols(TlsVersion version)
{
    if (version != TlsVersion::Tls12)
        throw std::out_of_range("Unsupported TLS version " + ToString(version) + '.');
    return TLS1_2_VERSION;
}

TlsSession::TlsSession(Side side, TlsVersion version, const Certificate &ownCertificate)
{
    const int protocol = TlsExtensions::ToSslProtocols(version);
    // SSL_new takes its own reference to the context, so this one can be released when the
    // constructor ends.
    const std::unique_ptr<SSL_CTX, decltype(&SSL_CTX_free)> context(
        SSL_CTX_new(side == Side::Server ? TLS_server_method() : TLS_client_method()), SSL_CTX_free);
    ThrowUnlessSuccessful(context != nullptr);
    ssl.reset(SSL_new(context.get()), SSL_free);
    // Equal minimum and maximum pin the handshake to exactly this version. `ssl` is tested first,
    // because Native() is null if SSL_new failed.
    ThrowUnlessSuccessful(ssl && SSL_set_min_proto_version(Native(), protocol) &&
                          SSL_set_max_proto_version(Native(), protocol));
    // Disables session tickets, because sessions are never resumed: each connection has its own context.
    // Disables renegotiation, so that the certificates cannot change during a connection.
    SSL_set_options(Native(), SSL_OP_NO_TICKET | SSL_OP_NO_RENEGOTIATION);
    if (!ownCertificate)
        return;
    // The certificate goes first, because OpenSSL then rejects a private key that does not match
    // it.
    ThrowUnlessSuccessful(SSL_use_certificate(Native(), ownCertificate.Native()) &&
                          SSL_use_PrivateKey(Native(), ownCertificate.PrivateKey()));
    for (const auto &issuer : ownCertificate.Issuers)
        ThrowUnlessSuccessful(SSL_add1_chain_cert(Native(), issuer.Native()));
}

TlsSession TlsSession::ForClient(TlsVersion version, const Certificate &ownCertificate,
                                 const std::string &host, bool acceptsInvalid)
{
    TlsSession session(Side::Client, version, ownCertificate);
    session.RequestRemoteCertificate(acceptsInvalid);
    auto *ssl = session.Native();
    // Succeeds only for an IP literal, which is then matched against the addresses in the
    // certificate. Other hosts are matched by name and also sent as SNI, which does not allow IP
    // literals.
    const bool isAddress = X509_VERIFY_PARAM_set1_ip_asc(SSL_get0_param(ssl), host.c_str());
    if (!isAddress)
        ThrowUnlessSuccessful(SSL_set1_host(ssl, host.c_str()) &&
                              SSL_set_tlsext_host_name(ssl, host.c_str()));
    return session;
}

TlsSession TlsSession::ForServer(TlsVersion version, const Certificate &ownCertificate,
                                 bool requiresCertificate, bool acceptsInvalid)
{
    TlsSession session(Side::Server, version, ownCertificate);
    if (requiresCertificate)
        session.RequestRemoteCertificate(acceptsInvalid);
    return session;
}

void TlsSession::RequestRemoteCertificate(bool acceptsInvalid)
{
    ThrowUnlessSuccessful(SSL_CTX_set_default_verify_paths(SSL_get_SSL_CTX(Native())));
    isValidatedByCallback = acceptsInvalid;
    // Without SSL_VERIFY_FAIL_IF_NO_PEER_CERT, a client that sends no certificate can still
    // complete the handshake. The callback then gets "no certificate".
    if (isValidatedByCallback)
        return SSL_set_verify(Native(), SSL_VERIFY_PEER, AcceptAnyCertificate);
    X509_VERIFY_PARAM_set_flags(SSL_get0_param(Native()), X509_V_FLAG_CRL_CHECK);
    SSL_set_verify(Native(), SSL_VERIFY_PEER | SSL_VERIFY_FAIL_IF_NO_PEER_CERT, IgnoreMissingRevocationList);
}

bool TlsSession::IsServer() const
{
    return SSL_is_server(Native());
}

void TlsSession::ValidateCertificate(const CertificateValidation &isTrusted) const
{
    if (!isValidatedByCallback || !isTrusted)
        return;
    auto *remoteCertificate = SSL_get0_peer_certificate(Native());
    std::vector<Certificate> chain;
    // On a server, OpenSSL leaves the client's own certificate out of this chain; on a client, the
    // server's is included. Without a chain, sk_X509_num returns -1 and the loop is skipped.
    const auto *certificates = SSL_get_peer_cert_chain(Native());
    for (int i = 0; i < sk_X509_num(certificates); ++i)
        chain.push_back(ShareCertificate(sk_X509_value(certificates, i)));
    const long result = SSL_get_verify_result(Native());
    const std::string errors = !remoteCertificate    ? "no certificate"
                               : result != X509_V_OK ? X509_verify_cert_error_string(result)
                                                     : "";
    if (!isTrusted(remoteCertificate ? ShareCertificate(remoteCertificate) : Certificate(), chain, errors))
        throw AuthenticationError("The remote side's certificate was rejected.");
}

bool TlsSession::IsMutuallyAuthenticated() const
{
    // A server has always sent its own certificate. A client has sent one if it has signed the handshake.
    int signatureType = 0;
    return SSL_get0_peer_certificate(Native()) &&
           (IsServer() || SSL_get_signature_nid(Native(), &signatureType));
}
