#pragma once

#include <functional>

#include "transport/Certificate.h"

enum class Mode { Tcp, Ssl };
enum class TlsVersion { Tls12, Tls13 };

inline std::string ToString(TlsVersion version)
{
    return version == TlsVersion::Tls12 ? "Tls12" : "Tls13";
}

/// Whether to trust the other side. The certificate is empty when it has shown none; the errors are empty
/// when the usual test has found nothing wrong.
using CertificateValidation = std::function<bool(
    const Certificate &certificate, const std::vector<Certificate> &chain, const std::string &errors)>;

/// How a client proves who it is, and whom it trusts, when it accepts invalid certificates.
struct FramedTcpClientSslConfiguration {
    /// Picks one of our certificates for that host.
    std::function<Certificate(const std::string &host, const std::vector<Certificate> &offered)>
        ClientCertificateSelectionCallback = [](const auto &, const auto &offered) {
            return offered.empty() ? Certificate() : offered.front();
        };
    CertificateValidation ServerCertificateValidationCallback = [](auto &&...) { return true; };
};

/// What a server asks of its clients' certificates. Set it before starting.
struct FramedTcpServerSslConfiguration {
    bool ClientCertificateRequired = true;
    /// Decides when the server accepts invalid certificates.
    CertificateValidation ClientCertificateValidationCallback = [](auto &&...) { return true; };
};
