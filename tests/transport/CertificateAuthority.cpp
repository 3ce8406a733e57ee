#include "tests/transport/CertificateAuthority.h"

#include <openssl/pem.h>
#include <openssl/pkcs12.h>
#include <openssl/x509v3.h>

#include "base/Guid.h"

namespace
{
constexpr long Day = 24 * 3600;

template<class T>
auto Own(T *object, void (*free)(T *))
{
    return std::unique_ptr<T, void (*)(T *)>(object, free);
}

auto File(const std::filesystem::path &path, const char *mode)
{
    return Own(BIO_new_file(path.c_str(), mode), BIO_free_all);
}

/// Creates a certificate. An empty `name` creates a certificate authority, an empty `issuer` a self-signed
/// certificate.
Certificate CreateCertificate(const std::string &name, const Certificate &issuer, int daysLeft = 1)
{
    static long serial = 0;
    const Certificate certificate(X509_new(), EVP_EC_gen("P-256"));
    auto *native = certificate.Native();
    const auto &signer = issuer ? issuer : certificate;
    const auto subject =
        name.empty() ? "Authority " + std::to_string(serial) : name.substr(name.find(':') + 1);
    X509_set_version(native, X509_VERSION_3);
    ASN1_INTEGER_set(X509_get_serialNumber(native), ++serial);
    X509_gmtime_adj(X509_getm_notBefore(native), -2 * Day);
    X509_gmtime_adj(X509_getm_notAfter(native), daysLeft * Day);
    X509_NAME_add_entry_by_txt(X509_get_subject_name(native), "CN", MBSTRING_ASC,
                               reinterpret_cast<const unsigned char *>(subject.c_str()), -1, -1, 0);
    X509_set_issuer_name(native, X509_get_subject_name(signer.Native()));
    X509_set_pubkey(native, certificate.PrivateKey());
    const auto extension =
        Own(name.empty() ? X509V3_EXT_conf_nid(nullptr, nullptr, NID_basic_constraints, "critical,CA:TRUE")
                         : X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, name.c_str()),
            X509_EXTENSION_free);
    X509_add_ext(native, extension.get(), -1);
    X509_sign(native, signer.PrivateKey(), EVP_sha256());
    return certificate;
}
} // namespace

CertificateAuthority::CertificateAuthority()
    : root(CreateCertificate("", {})), folder(std::filesystem::temp_directory_path() / Guid::New().ToText())
{
    create_directory(folder);
    PEM_write_bio_X509(File(folder / "trusted.pem", "w").get(), root.Native());
    setenv("SSL_CERT_FILE", (folder / "trusted.pem").c_str(), true);
}

CertificateAuthority::~CertificateAuthority()
{
    remove_all(folder);
}

Certificate CertificateAuthority::Issue(const std::string &name, int daysLeft) const
{
    return CreateCertificate(name, root, daysLeft);
}

Certificate CertificateAuthority::IssueIndirectly(const std::string &name) const
{
    const auto between = CreateCertificate("", root);
    auto certificate = CreateCertificate(name, between);
    certificate.Issuers = {between};
    return certificate;
}

Certificate CertificateAuthority::SelfSigned(const std::string &name)
{
    return CreateCertificate(name, {});
}

void CertificateAuthority::Revoke(const Certificate &certificate) const
{
    const auto list = Own(X509_CRL_new(), X509_CRL_free);
    const auto yesterday = Own(X509_gmtime_adj(nullptr, -Day), ASN1_TIME_free);
    X509_CRL_set_issuer_name(list.get(), X509_get_subject_name(root.Native()));
    X509_CRL_set1_lastUpdate(list.get(), yesterday.get());
    auto *entry = X509_REVOKED_new();
    X509_REVOKED_set_serialNumber(entry, X509_get_serialNumber(certificate.Native()));
    X509_REVOKED_set_revocationDate(entry, yesterday.get());
    X509_CRL_add0_revoked(list.get(), entry);
    X509_CRL_sign(list.get(), root.PrivateKey(), EVP_sha256());
    PEM_write_bio_X509_CRL(File(folder / "trusted.pem", "a").get(), list.get());
}

std::string CertificateAuthority::Save(const Certificate &certificate, const std::string &password) const
{
    auto *issuers = sk_X509_new_null();
    for (const auto &issuer : certificate.Issuers)
        sk_X509_push(issuers, issuer.Native());
    const auto archive = Own(PKCS12_create(password.c_str(), nullptr, certificate.PrivateKey(),
                                           certificate.Native(), issuers, 0, 0, 0, 0, 0),
                             PKCS12_free);
    sk_X509_free(issuers);
    const auto path = folder / (Guid::New().ToText() + ".pfx");
    i2d_PKCS12_bio(File(path, "wb").get(), archive.get());
    return path;
}
