#pragma once

#include <functional>

#include "transport/Certificate.h"

enum class Mode { Tcp, Ssl };
enum class TlsVersion { Tls12, Tls13 };

inline std::string ToString(TlsVersion version)
{
    return version == TlsVersion::Tls12 ? "Tls12" : "Tls13";
}

/// Returns whether to trust the remote side. `certificate` is empty if the remote side has not sent one.
/// `errors` is empty if the default validation succeeded.
using CertificateValidation = std::function<bool(
    const Certificate &certificate, const std::vector<Certificate> &chain, const std::string &errors)>;

/// The client's certificate callbacks. By default, the system's certificate authorities decide whether to
/// trust a server. If the setting AcceptInvalidCertificates is on, the validation callback decides instead.
struct FramedTcpClientSslConfiguration {
    /// Selects which of the client's own certificates to send to the given host.
    std::function<Certificate(const std::string &host, const std::vector<Certificate> &offered)>
        ClientCertificateSelectionCallback = [](const auto &, const auto &offered) {
            return offered.empty() ? Certificate() : offered.front();
        };
    CertificateValidation ServerCertificateValidationCallback = [](auto &&...) { return true; };
};

/// The server's requirements for client certificates. Must be set before the server is started.
struct FramedTcpServerSslConfiguration {
    bool ClientCertificateRequired = true;
    /// Called only if the setting AcceptInvalidCertificates is on. Can still reject a client.
    CertificateValidation ClientCertificateValidationCallback = [](auto &&...) { return true; };
};
