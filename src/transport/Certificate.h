#pragma once

#include <memory>
#include <string>
#include <vector>

#include <openssl/types.h>

/// An X.509 certificate, with its private key when it is our own. Copies share it.
class Certificate
{
public:
    Certificate() = default;
    /// Takes both over.
    explicit Certificate(X509 *certificate, EVP_PKEY *privateKey = nullptr);
    /// Reads a PKCS#12 file. Throws IoError when it cannot be read with that password.
    static Certificate FromPkcs12(const std::string &file, const std::string &password);

    /// Throws std::invalid_argument when it is empty.
    const Certificate &Required() const;

    /// Those between it and an authority, which the other side needs to follow the chain.
    std::vector<Certificate> Issuers;

    explicit operator bool() const { return certificate != nullptr; }
    X509 *Native() const { return certificate.get(); }
    EVP_PKEY *PrivateKey() const { return privateKey.get(); }
    /// Whom it names, on one line: `CN=example.org`.
    std::string Subject() const;

private:
    std::shared_ptr<X509> certificate;
    std::shared_ptr<EVP_PKEY> privateKey;
};
