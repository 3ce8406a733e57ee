#pragma once

#include <memory>
#include <string>
#include <vector>

#include <openssl/types.h>

/// An X.509 certificate, with its private key if it belongs to this program. Copies share the same OpenSSL
/// objects.
class Certificate
{
public:
    Certificate() = default;
    /// Takes ownership of both arguments.
    explicit Certificate(X509 *certificate, EVP_PKEY *privateKey = nullptr);
    /// Reads a PKCS#12 file. Throws IoError if the file cannot be read or the password is wrong.
    static Certificate FromPkcs12(const std::string &file, const std::string &password);

    /// Returns this certificate. Throws std::invalid_argument if it is empty.
    const Certificate &Required() const;

    /// The intermediate certificates up to a certificate authority. The remote side needs them to verify this
    /// certificate.
    std::vector<Certificate> Issuers;

    explicit operator bool() const { return certificate != nullptr; }
    X509 *Native() const { return certificate.get(); }
    EVP_PKEY *PrivateKey() const { return privateKey.get(); }
    /// Returns the subject's distinguished name, such as `CN=example.org`.
    std::string Subject() const;

private:
    std::shared_ptr<X509> certificate;
    std::shared_ptr<EVP_PKEY> privateKey;
};
