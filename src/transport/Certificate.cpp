#include "transport/Certificate.h"

#include <openssl/err.h>
#include <openssl/pkcs12.h>

#include "transport/Errors.h"

using Bio = std::unique_ptr<BIO, decltype(&BIO_free_all)>;

Certificate::Certificate(X509 *certificate, EVP_PKEY *privateKey)
    : certificate(certificate, X509_free), privateKey(privateKey, EVP_PKEY_free)
{
}

Certificate Certificate::FromPkcs12(const std::string &file, const std::string &password)
{
    if (file.empty())
        throw std::invalid_argument("pfxCertFile is missing.");
    const Bio bytes(BIO_new_file(file.c_str(), "rb"), BIO_free_all);
    const std::unique_ptr<PKCS12, decltype(&PKCS12_free)> archive(
        bytes ? d2i_PKCS12_bio(bytes.get(), nullptr) : nullptr, PKCS12_free);
    X509 *own = nullptr;
    EVP_PKEY *key = nullptr;
    STACK_OF(X509) *issuers = nullptr;
    if (archive)
        PKCS12_parse(archive.get(), password.c_str(), &key, &own, &issuers);
    ERR_clear_error();

    Certificate certificate(own, key);
    while (auto *issuer = sk_X509_shift(issuers))
        certificate.Issuers.emplace_back(issuer);
    sk_X509_free(issuers);
    if (!own || !key)
        throw IoError("Cannot read a certificate and its key from " + file);
    return certificate;
}

const Certificate &Certificate::Required() const
{
    if (!certificate)
        throw std::invalid_argument("cert is missing.");
    return *this;
}

std::string Certificate::Subject() const
{
    if (!certificate)
        return {};
    const Bio text(BIO_new(BIO_s_mem()), BIO_free_all);
    X509_NAME_print_ex(text.get(), X509_get_subject_name(Native()), 0, XN_FLAG_RFC2253);
    char *begin = nullptr;
    const auto length = BIO_get_mem_data(text.get(), &begin);
    return {begin, size_t(length)};
}
