#pragma once

#include <filesystem>

#include "transport/Certificate.h"

/// Issues certificates for tests. As long as it lives, this program trusts it.
class Authority
{
public:
    Authority();
    ~Authority();

    /// For `DNS:localhost` or `IP:127.0.0.1`.
    Certificate Issue(const std::string &name, int daysLeft = 1) const;
    /// The same through an authority in between, of which only the certificate itself tells.
    Certificate IssueIndirectly(const std::string &name) const;
    /// One that nobody vouches for.
    static Certificate SelfSigned(const std::string &name);
    /// Puts a list at hand that names this one.
    void Revoke(const Certificate &certificate) const;
    /// Answers the path of the PKCS#12 file.
    std::string Save(const Certificate &certificate, const std::string &password) const;

private:
    const Certificate root;
    const std::filesystem::path folder;
};
