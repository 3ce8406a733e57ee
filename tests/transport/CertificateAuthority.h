#pragma once

#include <filesystem>

#include "transport/Certificate.h"

/// A certificate authority for tests. This program trusts it as long as the object exists.
class CertificateAuthority
{
public:
    CertificateAuthority();
    ~CertificateAuthority();

    /// Issues a certificate for a host, given as `DNS:localhost` or `IP:127.0.0.1`.
    Certificate Issue(const std::string &name, int daysLeft = 1) const;
    /// Issues a certificate through an intermediate authority. The intermediate certificate is included in
    /// the result's `Issuers`.
    Certificate IssueIndirectly(const std::string &name) const;
    /// Creates a certificate that no authority has signed.
    static Certificate SelfSigned(const std::string &name);
    /// Installs a revocation list that contains the certificate.
    void Revoke(const Certificate &certificate) const;
    /// Writes a PKCS#12 file and returns its path.
    std::string Save(const Certificate &certificate, const std::string &password) const;

private:
    const Certificate root;
    const std::filesystem::path folder;
};
